import type { WebContents, WindowOpenHandlerResponse } from "electron";
import { DesktopIpcEvent } from "../contract";
import { detectUrlScope } from "./detect-url-scope";
import { getMainWindow } from "./main-window-reference";
import { openExternal } from "./open-external";
import { sendWindowEvent } from "./send-window-event";

/** Options for a third-party page's window, which gets no access to the host. */
const CHILD_WINDOW: WindowOpenHandlerResponse = {
  action: "allow",
  overrideBrowserWindowOptions: {
    webPreferences: { preload: undefined, sandbox: true, contextIsolation: true, nodeIntegration: false },
  },
};

/** Handles a page's requests to open windows. */
export function handleWindowRequests(page: WebContents): void {
  page.setWindowOpenHandler(({ url, frameName, disposition }) => {
    const { isInternal, path } = detectUrlScope(url);
    if (isInternal) {
      console.info("Prevented opening new window for internal URL:", url);
      sendWindowEvent(getMainWindow(), DesktopIpcEvent.NavigateTo, { path });
      return { action: "deny" };
    }
    if (frameName && disposition === "new-window") return CHILD_WINDOW;
    openExternal(url).catch((error) => console.error("Failed to open an address outside:", error));
    return { action: "deny" };
  });
  // Windows opened by a child window get no more access than the child.
  page.on("did-create-window", ({ webContents }) => handleWindowRequests(webContents));
}
