/*
 * Tracks the click before it starts the login, so attempts that are cancelled or fail count too.
 * The login isn't awaited: `isLoggingIn` drives the button's loading state, and `placement` tells
 * the two positions apart in analytics.
 */
import { Button } from "@/design-system/button/Button";
import { useMessengerAnalytics } from "../analytics/use-omnichannel-analytics";
import { useMessengerAuth } from "./use-messenger-auth";

/** Opens Facebook's login, where the user chooses the pages that we may connect. */
export function ManageAccessButton({ placement }: { placement: "empty_state" | "top_bar" }) {
  const { login, isLoggingIn } = useMessengerAuth();
  const analytics = useMessengerAnalytics();

  function manageAccess() {
    analytics.trackChannelManageAccessButtonClicked("settings", placement);
    void login();
  }

  return (
    <Button kind="primary" size="sm" loading={isLoggingIn} onClick={manageAccess}>
      Manage access
    </Button>
  );
}
