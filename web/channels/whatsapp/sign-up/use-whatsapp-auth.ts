/*
 * Runs Meta's login and hands the code it returns to the mutation that links the account.
 * `isLoggingIn` covers both steps, so a button that uses it keeps loading until the linking has
 * ended.
 */
import { showToast } from "@/design-system/toast/toasts";
import { getConfig } from "@/foundation/config/config.instance";
import { logError } from "@/foundation/observability/log-error";
import { type FacebookAuthOptions, type LoginOptions, useFacebookAuth } from "@/services/facebook/use-facebook-auth";
import { useConnectWhatsAppAccount } from "@/services/whatsapp/phone-numbers.update";
import { settingsStore } from "@/stores/settings/use-settings-store";

export const showSignupFailure = () =>
  void showToast({ kind: "error", content: "Couldn't connect your WhatsApp account. Try again." });

/** Meta's embedded sign-up. Its `login` also links the chosen business account, and never rejects. */
export function useWhatsAppAuth(options?: FacebookAuthOptions) {
  const { whatsappMetaConfigId: config_id } = getConfig().omnichannels;
  const params = { config_id, response_type: "code", override_default_response_type: true } as const;
  const auth = useFacebookAuth("whatsapp", params, options);
  const connect = useConnectWhatsAppAccount({
    onError() {
      // While the sign-up listener waits for this connection, it reports the failure.
      if (!settingsStore.getState().whatsAppConnectingWaba) showSignupFailure();
    },
  });

  async function login({ onSuccess, onError }: LoginOptions = {}): Promise<void> {
    // If the login rejects, the catch leaves the response undefined, and the check for a code
    // below ends the call, as it does for a response without a code.
    const response = await auth.login({ onError }).catch((error) => {
      logError("Failed to open the WhatsApp sign-up:", error);
      showSignupFailure();
    });
    const code = response?.authResponse?.code;
    if (!code) return;
    // The callbacks hang on the promise, so they run even if the calling component has unmounted,
    // as the promo does once the loader takes its place.
    await connect.mutateAsync({ code }).then(onSuccess, (error) => {
      logError("Failed to connect the WhatsApp account:", error);
      onError?.();
    });
  }

  return { ...auth, login, isLoggingIn: auth.isLoggingIn || connect.isPending };
}
