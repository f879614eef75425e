/*
 * Serves the Messenger settings route. The loader starts reading the connected pages before the
 * screen renders, and the layout then puts the settings into the shared channel frame, with a
 * button in its header that depends on the same list. Errors of the two classes named in the
 * boundary get a Facebook-specific message.
 */
import type { RouteHandle } from "@/routing/titles/page-titles";
import { FacebookSDKError } from "@/services/facebook/facebook-sdk-error";
import { connectedFanpagesQuery } from "@/services/messenger/connected-fanpages.list";
import { MessengerApiError } from "@/services/messenger/messenger.instance";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { ChannelPage } from "../kit/ChannelPage";
import { ChannelErrorBoundary } from "../kit/ChannelSyncError";
import { FacebookDataError } from "../kit/FacebookDataError";
import { loadMetaChannel } from "../kit/load-meta-channel";
import { ManageAccessButton } from "./ManageAccessButton";
import { MessengerSettingsPage } from "./MessengerSettingsPage";
import { useMessengerPages } from "./use-messenger-pages";

export const handle: RouteHandle = {
  pageTitle: { title: "Messenger | Settings", description: "Answer your Facebook pages' messages from the inbox." },
};

export function loader() {
  if (lacksPermission(Permission.ManageQuintaroApplications)) return null;
  // Not awaited, so the navigation doesn't wait for the list. `useMessengerPages` picks up the
  // same query once the page renders.
  void connectedFanpagesQuery.prefetch();
  return loadMetaChannel("messenger");
}

export const ErrorBoundary = () => (
  <ChannelErrorBoundary
    channel="messenger"
    errorClasses={[MessengerApiError, FacebookSDKError]}
    renderError={(error) => <FacebookDataError channel="messenger" error={error} />}
  />
);

/** Also beside an error, which a new login may end. */
function HeaderActions() {
  const { rows, error } = useMessengerPages();
  // An empty list alone shows no button here: without rows it takes a `FacebookSDKError`.
  return (rows.length > 0 || error instanceof FacebookSDKError) && <ManageAccessButton placement="top_bar" />;
}

export default function MessengerSettingsLayout() {
  return (
    <ChannelPage channel="messenger" actions={<HeaderActions />}>
      <MessengerSettingsPage />
    </ChannelPage>
  );
}
