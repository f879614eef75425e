import type { WebContents, WindowOpenHandlerResponse } from "electron";
import { DesktopIpcEvent } from "../contract";
import { detectUrlScope } from "./detect-url-scope";
import { getMainWindow } from "./main-window-reference";
import { openExternal } from "./open-external";
import { sendWindowEvent } from "./send-window-event";

/** A window of somebody else's page: it gets nothing of the host. */
const CHILD_WINDOW: WindowOpenHandlerResponse = {
  action: "allow",
  overrideBrowserWindowOptions: {
    webPreferences: { preload: undefined, sandbox: true, contextIsolation: true, nodeIntegration: false },
  },
};

/** What becomes of the windows that a page wants to open. */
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
  // A window that a child opens in its turn is no closer to the host.
  page.on("did-create-window", ({ webContents }) => handleWindowRequests(webContents));
}
