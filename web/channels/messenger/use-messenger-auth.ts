/*
 * Wraps the Facebook login for Messenger, so that one call logs in, connects the granted pages and
 * remembers one of them in the settings store. The token from the login response goes into the
 * connect-all mutation, whose results per page become sortable rows. A failure at either step ends
 * in a log entry and a toast.
 */
import { showToast } from "@/design-system/toast/toasts";
import { logError } from "@/foundation/observability/log-error";
import { fanpagesQuery } from "@/services/facebook/fanpages.get";
import { type FacebookAuthOptions, type LoginOptions, useFacebookAuth } from "@/services/facebook/use-facebook-auth";
import { useConnectAllFanpages } from "@/services/messenger/connected-fanpages.update";
import { settingsStore } from "@/stores/settings/use-settings-store";
import { compareMessengerPages, type MessengerPage } from "./messenger-pages";

const LOGIN_PARAMS = { scope: ["pages_messaging", "pages_read_engagement", "business_management"].join(",") };

/** The Facebook login of Messenger. Its `login` also connects every page that the user grants, and never rejects. */
export function useMessengerAuth(options?: FacebookAuthOptions) {
  const auth = useFacebookAuth("messenger", LOGIN_PARAMS, options);
  const connectAll = useConnectAllFanpages();

  async function login(loginOptions?: LoginOptions) {
    try {
      const response = await auth.login(loginOptions);
      const token = response?.authResponse?.accessToken;
      if (!token) return response;
      void fanpagesQuery.invalidate();
      const { results } = await connectAll.mutateAsync({ fb_access_token: token, group: 0 });
      // The sort puts connected pages first and then goes by name: with B ok, A refused and C ok,
      // `first` is B.
      const [first] = results
        .map(
          ({ page_id, page_name, status }): MessengerPage => ({
            pageId: page_id,
            pageName: page_name,
            status: status === "ok" ? "connected" : "not-connected",
          }),
        )
        .sort(compareMessengerPages);
      if (first?.pageId) settingsStore.getState().setFirstConnectedChannelAssetId("messenger")(first.pageId);
      return response;
    } catch (error) {
      logError("Failed to connect Facebook pages:", error);
      showToast({ kind: "error", content: "Couldn't automatically connect fanpages" });
      return undefined;
    }
  }

  // `login` comes after the spread, so it replaces the plain one of `auth`.
  return { ...auth, login };
}
