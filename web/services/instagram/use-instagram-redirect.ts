import { useMutation } from "@tanstack/react-query";
import { showToast } from "@/design-system/toast/toasts";
import { unwrap } from "@/foundation/http/api-client";
import { leaveForConsent } from "@/foundation/links/leave-for-consent";
import { toShareableLink } from "@/foundation/links/normalize-url";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { instagramInfoQuery } from "./info.get";
import { instagramClient } from "./instagram.instance";

/** Opens Instagram's consent page, which returns to the channel's settings. Pass an account's id to reconnect it. */
export const useInstagramRedirect = () =>
  useMutation({
    async mutationFn(accountId: string | undefined) {
      const redirect_uri = toShareableLink(SettingsPaths.CHANNEL("instagram"));
      const { url } = await unwrap(instagramClient().connect({ redirect_uri, account_id: accountId }));
      leaveForConsent(url);
      // The desktop application stays open, and learns the outcome when the user comes back to it.
      window.addEventListener("focus", () => void instagramInfoQuery.invalidate(), { once: true });
    },
    onError: () => showToast({ kind: "error", content: "Couldn't connect to Instagram. Try again." }),
  });
