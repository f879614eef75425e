import type { Event, WebContents } from "electron";
import type { HostConfig } from "../launch/host-config";
import { WEB_APP_BASE } from "./page-urls";

type Sign = Pick<HostConfig, "accountsUrl" | "authClientId">;

/** Whether a URL asks the accounts service to sign this application in. */
function isDesktopSignIn(url: string, { accountsUrl, authClientId }: Sign): boolean {
  const target = new URL(url);
  return target.host === new URL(accountsUrl).host && target.searchParams.get("client_id") === authClientId;
}

/** Signing in happens in the system browser: the window shows the page that leads there. */
export function guardNavigation(page: WebContents, config: Sign): void {
  const guard =
    (kind: "navigation" | "redirect") =>
    (event: Event<{ url: string; isMainFrame: boolean }>): void => {
      try {
        if (!event.isMainFrame || !isDesktopSignIn(event.url, config)) return;
        event.preventDefault();
        console.info(`Prevented ${kind} to the accounts service`);
        page.loadURL(`${WEB_APP_BASE}auth/app-signin`).catch((error) => {
          console.error("Failed to load the sign-in page:", error);
        });
      } catch (error) {
        console.error(`Error handling ${kind}:`, error);
      }
    };
  page.on("will-navigate", guard("navigation"));
  page.on("will-redirect", guard("redirect"));
}
