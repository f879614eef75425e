import { app } from "./app";
import { type Chromium, chromium } from "./chromium";
import { createEvent } from "./preventable-event";
import { openTab, startTab } from "./tabs";

const OWN_PROTOCOL = "ruxo-app:";

/** URLs that were handed to other programs. */
export const openedUrls: string[] = [];

/** Hands a link to the application, as the system does when it is clicked in another program. */
export function deliverLink(address: string): void {
  if (process.platform !== "darwin") {
    app.emit("second-instance", createEvent({}), [process.execPath, address], process.cwd());
  } else if (address.startsWith(OWN_PROTOCOL)) app.emit("open-url", createEvent({}), address);
  else {
    app.emit("continue-activity", createEvent({}), "NSUserActivityTypeBrowsingWeb", {}, { webpageURL: address });
  }
}

/** Simulates the system browser, which returns to the application through its custom protocol. */
async function openInBrowser(engine: Chromium, address: string): Promise<void> {
  const tab = await openTab();
  engine.notices.on("notice", ({ method, params, sessionId }) => {
    const url = String(params.url);
    const isLink = method === "Page.frameRequestedNavigation" && url.startsWith(OWN_PROTOCOL);
    if (isLink && sessionId === tab.sessionId) deliverLink(url);
  });
  const enabled = engine.send("Page.enable", {}, tab.sessionId);
  await startTab(engine, tab);
  await enabled;
  await engine.send("Page.navigate", { url: address }, tab.sessionId);
}

export const shell = {
  async openExternal(address: string): Promise<void> {
    openedUrls.push(address);
    if (address.startsWith("http")) await openInBrowser(await chromium(), address);
  },
} satisfies Pick<Electron.Shell, "openExternal">;
