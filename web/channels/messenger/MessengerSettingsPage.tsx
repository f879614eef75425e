/*
 * Chooses what the Messenger settings show: an error, a skeleton, a first step for a user without
 * pages, or the table of pages. The first step depends on the login: without one the user is asked
 * to continue with Facebook, and with one to grant access to a page. When the window gets the
 * focus back, the connected pages and the channel's state are refreshed together, since both may
 * have changed meanwhile.
 */
import { useState } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { useRefreshOnFocus } from "@/foundation/react/use-refresh-on-focus";
import { MessengerColored } from "@/icons/lib/MessengerColored";
import { refreshChannel } from "@/services/channels/mark-channel";
import { useIsChatChannelConfigured } from "@/services/channels/use-is-chat-channel-configured";
import { connectedFanpagesQuery } from "@/services/messenger/connected-fanpages.list";
import { settingsStore } from "@/stores/settings/use-settings-store";
import { useMessengerAnalytics } from "../analytics/use-omnichannel-analytics";
import { ChannelEmptyState, ChannelPromo } from "../kit/ChannelPromo";
import { ChannelTableSkeleton } from "../kit/ChannelTable";
import { FacebookDataError } from "../kit/FacebookDataError";
import { FacebookPagesTable } from "./FacebookPagesTable";
import { ManageAccessButton } from "./ManageAccessButton";
import { useMessengerAuth } from "./use-messenger-auth";
import { useMessengerPages } from "./use-messenger-pages";

export function MessengerSettingsPage() {
  const { rows, isLoggedIn, isLoading, error } = useMessengerPages();
  const { isOnboarded } = useIsChatChannelConfigured("messenger");
  // Read once, so that the alert doesn't jump in when the guide is dismissed.
  const [wasGuideDisplayed] = useState(() => settingsStore.getState().messengerUserGuideDisplayed);
  useRefreshOnFocus(() => Promise.all([connectedFanpagesQuery.invalidate(), refreshChannel("messenger")]));

  // The order counts: if the check for empty rows came first, a failed load that left no rows
  // would look like an account without pages.
  if (error) return <FacebookDataError channel="messenger" error={error} />;
  if (isLoading) return <ChannelTableSkeleton />;
  if (rows.length === 0) return isLoggedIn ? <NoPages /> : <MessengerPromo />;
  // A single connected page is enough to drop the alert. A user who is neither onboarded nor had
  // seen the guide when the page was mounted doesn't get the alert, even with no page connected.
  const needsPage = !rows.some(({ status }) => status === "connected") && (wasGuideDisplayed || isOnboarded);
  return (
    <>
      {needsPage && (
        <Alert kind="warning" variant="full" title="Connect your Facebook pages">
          Finish the setup to start receiving and replying to text messages right from your Inbox.
        </Alert>
      )}
      <FacebookPagesTable rows={rows} />
    </>
  );
}

function MessengerPromo() {
  const { login, isLoggingIn } = useMessengerAuth();
  const analytics = useMessengerAnalytics();
  // Returns a handler instead of tracking at once: `track("success")` is evaluated on the click,
  // but the event is sent only when the login calls it back.
  const track = (status: string) => () => analytics.trackChannelSetupButtonClicked("settings", status);
  return (
    <ChannelPromo
      channel="messenger"
      title="Bring Messenger chats into your inbox"
      description={"Facebook page messages will appear as chats in Ruxo.\nStart by connecting your Facebook account"}
      actions={
        <Button
          kind="primary"
          loading={isLoggingIn}
          onClick={() => login({ onSuccess: track("success"), onError: track("failed") })}
        >
          Continue with Facebook
        </Button>
      }
    />
  );
}

const NoPages = () => (
  <ChannelEmptyState
    icon={<Icon source={MessengerColored} />}
    title="Connect your first Facebook Page"
    description="Link your Facebook page to handle Messenger conversations in Ruxo"
    actions={<ManageAccessButton placement="empty_state" />}
  />
);
