import { DesktopIpcEvent } from "../contract";
import { detectUrlScope } from "../window/detect-url-scope";
import { openMainWindow } from "../window/main-window";
import { getMainWindow } from "../window/main-window-reference";
import { sendWindowEvent } from "../window/send-window-event";

let pendingPath: string | null = null;

/** Returns and clears the pending path. */
export function takePendingUniversalLink(): string | null {
  const path = pendingPath;
  pendingPath = null;
  return path;
}

/** Handles a web application URL that the system opens here. The page navigates without a reload. */
export function handleUniversalLink(url: string): void {
  const { isInternal, path } = detectUrlScope(url);
  if (!isInternal) {
    console.warn("Received universal link URL that is not internal:", url);
    return;
  }
  // Kept until the page asks for it, since a page that is still starting misses events.
  pendingPath = path;
  const window = getMainWindow();
  if (!window) {
    console.info("Main window not ready, queuing universal link:", url);
    return;
  }
  openMainWindow();
  console.info("Handling universal link:", url);
  sendWindowEvent(window, DesktopIpcEvent.NavigateTo, { path }, { serviceName: "UniversalLink" });
}
