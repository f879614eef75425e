import { useState } from "react";
import { Alert } from "@/design-system/alert/Alert";
import { Button } from "@/design-system/button/Button";
import { Icon } from "@/design-system/icon/Icon";
import { getConfig } from "@/foundation/config/config.instance";
import { openExternalUrl } from "@/foundation/links/open-external-url";
import { useRefreshOnFocus } from "@/foundation/react/use-refresh-on-focus";
import { OpenInNew } from "@/icons/lib/OpenInNew";
import { TwilioColored } from "@/icons/lib/TwilioColored";
import { useIsChatChannelConfigured } from "@/services/channels/use-is-chat-channel-configured";
import { refreshTwilio } from "@/services/twilio/twilio.update";
import { useTwilioAccountNumbers } from "@/services/twilio/use-twilio-channel-status";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import { useTwilioAnalytics } from "../analytics/use-omnichannel-analytics";
import { ChannelEmptyState } from "../kit/ChannelPromo";
import { ChannelSyncError } from "../kit/ChannelSyncError";
import { ChannelTableSkeleton } from "../kit/ChannelTable";
import { TwilioAccountPromo } from "./TwilioAccountPromo";
import { TwilioNumbersTable } from "./TwilioNumbersTable";

export function TwilioSettingsPage() {
  const { account, list, numbers, isLoading } = useTwilioAccountNumbers({ retryOnMount: true });
  const channel = useIsChatChannelConfigured("twilio");
  const isGuideDisplayed = useSettingsStore((state) => state.twilioUserGuideDisplayed);
  const setGuideDisplayed = useSettingsStore((state) => state.setTwilioUserGuideDisplayed);
  // Read once, so that the alert doesn't jump in when the guide is dismissed.
  const [wasGuideDisplayed] = useState(isGuideDisplayed);
  const [isGuideDismissed, setIsGuideDismissed] = useState(false);
  useRefreshOnFocus(refreshTwilio);

  function dismissGuide() {
    setIsGuideDismissed(true);
    setGuideDisplayed(true);
  }

  // A refresh that fails leaves the page, and a form that is open on it, as they are.
  const failed = [account, list].find(({ isLoadingError }) => isLoadingError);
  if (isLoading || channel.isLoading) return <ChannelTableSkeleton />;
  if (account.data === null) return <TwilioAccountPromo />;
  if (failed) {
    return (
      <ChannelSyncError
        channel="twilio"
        error={failed.error}
        title="Couldn't load your phone numbers"
        problem="There was a problem syncing phone numbers from your Twilio account."
      />
    );
  }
  if (numbers.length === 0) return <NoNumbers />;
  const isIdle = !numbers.some(({ enabled }) => enabled);
  return (
    <>
      {isIdle && (wasGuideDisplayed || channel.isOnboarded) && (
        <Alert kind="warning" variant="full" title="Connect your phone numbers">
          Finish the setup to start receiving and replying to text messages right from your inbox.
        </Alert>
      )}
      <TwilioNumbersTable
        phoneNumbers={numbers}
        showUserGuide={isIdle && !isGuideDismissed && !isGuideDisplayed && !channel.isOnboarded}
        onDismissUserGuide={dismissGuide}
        onConnectStarted={dismissGuide}
      />
    </>
  );
}

function NoNumbers() {
  const analytics = useTwilioAnalytics();

  function openConsole() {
    analytics.trackChannelManageAccessButtonClicked("settings", "empty_state");
    openExternalUrl(getConfig().channelProviders.twilioConsole);
  }

  return (
    <ChannelEmptyState
      icon={<Icon source={TwilioColored} />}
      title="Add your phone numbers"
      description={"Add phone numbers in Twilio to bring\ncustomer SMS messages into your inbox."}
      actions={
        <Button kind="primary" icon={OpenInNew} iconPosition="right" onClick={openConsole}>
          Go to Twilio
        </Button>
      }
    />
  );
}
