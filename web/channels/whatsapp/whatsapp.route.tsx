/*
 * Serves the WhatsApp settings route with its data loading, error screen and header button. The
 * loader starts the request for the number list before rendering, and the header button reads the
 * same query. With the native channel on, the layout shows the settings page. Otherwise it renders
 * the child route, while the redirect hook hands over to the channel app.
 */
import { Outlet } from "react-router";
import { Button } from "@/design-system/button/Button";
import { Add } from "@/icons/lib/Add";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { FacebookSDKError } from "@/services/facebook/facebook-sdk-error";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { whatsAppNumbersQuery } from "@/services/whatsapp/phone-numbers.get";
import { useIsNativeWhatsAppEnabled } from "@/services/whatsapp/use-is-native-whatsapp-enabled";
import { WhatsAppApiError } from "@/services/whatsapp/whatsapp.instance";
import { useWhatsAppAnalytics } from "../analytics/use-omnichannel-analytics";
import { ChannelPage } from "../kit/ChannelPage";
import { ChannelErrorBoundary } from "../kit/ChannelSyncError";
import { FacebookDataError } from "../kit/FacebookDataError";
import { loadMetaChannel } from "../kit/load-meta-channel";
import { useWhatsAppAuth } from "./sign-up/use-whatsapp-auth";
import { useNativeWhatsAppRedirect } from "./use-native-whatsapp-redirect";
import { WhatsAppSettingsPage } from "./WhatsAppSettingsPage";

export const handle: RouteHandle = {
  pageTitle: { title: "WhatsApp | Settings", description: "Answer WhatsApp messages from the inbox." },
};

export function loader() {
  // Comes before both requests, so nothing is loaded for a user without the permission.
  if (lacksPermission(Permission.ManageQuintaroApplications)) return null;
  // Not awaited, so the list loads alongside the channel data and doesn't hold up the navigation
  // by itself.
  void whatsAppNumbersQuery.prefetch();
  return loadMetaChannel("whatsapp");
}

export const ErrorBoundary = () => (
  <ChannelErrorBoundary
    channel="whatsapp"
    errorClasses={[WhatsAppApiError, FacebookSDKError]}
    renderError={(error) => <FacebookDataError channel="whatsapp" error={error} />}
  />
);

function AddNumberButton() {
  // A list that has failed isn't requested again just because this button mounts. Until there is
  // data, the empty default keeps the button hidden.
  const { data: ids = [] } = whatsAppNumbersQuery.useQuery({ retryOnMount: false });
  const { login, isLoggingIn } = useWhatsAppAuth();
  const analytics = useWhatsAppAnalytics();
  // Without numbers the page shows the promo, whose button starts the same login.
  if (ids.length === 0) return null;

  function addNumber() {
    analytics.trackAddNewNumberButtonClicked("settings", "top_bar");
    void login();
  }

  return (
    <Button kind="primary" size="sm" icon={Add} loading={isLoggingIn} onClick={addNumber}>
      New number
    </Button>
  );
}

export default function WhatsAppSettingsLayout() {
  const isNative = useIsNativeWhatsAppEnabled();
  // Called ahead of the early return, since hooks must run in the same order on each render.
  useNativeWhatsAppRedirect({ to: "whatsapp" });
  if (!isNative) return <Outlet />;
  return (
    <ChannelPage channel="whatsapp" actions={<AddNumberButton />}>
      <WhatsAppSettingsPage />
    </ChannelPage>
  );
}
