import { queuePendingEvent } from "../analytics/pending-events";
import { DesktopEvent } from "../analytics/tracking-plan";
import { openMainWindow } from "../window/main-window";
import { getMainWindow } from "../window/main-window-reference";
import { WEB_APP_BASE } from "../window/page-urls";

export const DEEP_LINK_PROTOCOL = "ruxo-app";
const PREFIX = `${DEEP_LINK_PROTOCOL}://`;
const SIGNED_IN_PATH = "/auth/app-callback";

/** Loads a URL of the application's custom protocol in the window. */
export function handleDeepLink(url: string): void {
  if (!url.startsWith(PREFIX)) throw new Error(`Invalid protocol: ${url}`);
  const target = WEB_APP_BASE + url.slice(PREFIX.length);
  const window = getMainWindow();
  if (!window) {
    // Without its query, which can hold a sign-in code.
    console.warn("Main window not found, cannot handle protocol:", url.split("?")[0]);
    return;
  }
  window.loadURL(target).catch((error) => console.error("Failed to load a deep link:", error));
  if (!new URL(target).pathname.endsWith(SIGNED_IN_PATH)) return;
  // The user comes from their browser, which covers the window.
  openMainWindow();
  // The page identifies the user only after sign-in.
  queuePendingEvent({ event_type: DesktopEvent.loggedIn });
  console.info("[Analytics] Tracked logged_in event from auth deeplink");
}
