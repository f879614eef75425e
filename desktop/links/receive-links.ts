import { resolve } from "node:path";
import { app } from "electron";
import { getLastingProgram } from "../launch/installed-program";
import { openMainWindow } from "../window/main-window";
import { DEEP_LINK_PROTOCOL, handleDeepLink } from "./deep-links";
import { handleUniversalLink } from "./universal-links";

const BROWSING = "NSUserActivityTypeBrowsingWeb";

const isDeepLink = (url: string) => url.startsWith(`${DEEP_LINK_PROTOCOL}:`);
const isLink = (argument: string) => isDeepLink(argument) || /^https?:\/\//i.test(argument);

function registerProtocol(): void {
  const entry = process.argv[1];
  // When unpackaged, the protocol handler must pass Electron the application's entry point.
  if (app.isPackaged || !entry) app.setAsDefaultProtocolClient(DEEP_LINK_PROTOCOL, getLastingProgram());
  else app.setAsDefaultProtocolClient(DEEP_LINK_PROTOCOL, process.execPath, [resolve(entry)]);
}

/** Links come as events on macOS, elsewhere as arguments of this launch or of a second one. */
export function receiveLinks(started: Promise<void>): void {
  function open(url: string): void {
    if (!isDeepLink(url)) {
      handleUniversalLink(url);
      return;
    }
    // The link may be what started the application: its window comes first.
    started.then(() => handleDeepLink(url)).catch((error) => console.error("Failed to follow a link:", error));
  }
  registerProtocol();
  app.on("open-url", (event, url) => {
    event.preventDefault();
    open(url);
  });
  app.on("continue-activity", (event, type, _info, { webpageURL }) => {
    if (type !== BROWSING || !webpageURL) return;
    event.preventDefault();
    open(webpageURL);
  });
  app.on("second-instance", (_event, args) => {
    const links = args.filter(isLink);
    if (links.length === 0) openMainWindow();
    links.forEach(open);
  });
  process.argv.slice(1).filter(isLink).forEach(open);
}
