import { showToast } from "@/design-system/toast/toasts";
import { getConfig } from "@/foundation/config/config.instance";
import { desktopBridge } from "@/foundation/desktop/desktop-bridge.instance";
import { joinUrl } from "@/foundation/http/join-url";
import { toPublicAppUrl } from "@/foundation/links/normalize-url";
import { logError } from "@/foundation/observability/log-error";
import { authService } from "@/services/auth/auth.instance";

export const CHOSEN_METHOD_PARAM = "chosenLoginMethod";

/** Leaves for the provider's consent page, which returns to this page with the method chosen. */
export async function linkAccount(method: "google" | "microsoft", onLeave: () => void): Promise<void> {
  try {
    const returnUrl = new URL(`?${CHOSEN_METHOD_PARAM}=${method}`, location.href).href;
    // The desktop host doesn't let its window go to the accounts service, so the link is made in the browser.
    if (desktopBridge().isEnabled()) return void (await desktopBridge().openBrowserWindow(toPublicAppUrl(returnUrl)));
    const code = await authService().getAccessToken();
    if (!code) throw new Error("Missing auth token");
    const { serverUrl, clientId } = getConfig().auth;
    const query = new URLSearchParams({ client_id: clientId, response_type: "token", code, redirect_url: returnUrl });
    onLeave();
    // The URL holds the access token, so it must not stay in the history.
    location.replace(`${joinUrl(`oauth/${method}/link_account`, serverUrl)}?${query}`);
  } catch (error) {
    logError("Failed to link the account:", error);
    showToast({ kind: "error", content: "Unable to authenticate. Please try again." });
  }
}
