/*
 * Connects the shared set-up screen to each channel's own status and way of connecting. Twilio and
 * SMS send the user to the settings page, Telegram opens a dialog, Instagram starts its connect
 * flow, and WhatsApp and Messenger share a login hook. Because the screen redirects as soon as it
 * is told that the channel is connected, the flows that end in the settings hold that flag back
 * while they run.
 */
import { useState } from "react";
import { useNavigate } from "react-router";
import { Page } from "@/design-system/page/Page";
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { useRefreshOnFocus } from "@/foundation/react/use-refresh-on-focus";
import { useIsLeaving } from "@/routing/use-is-leaving";
import { refreshChannel } from "@/services/channels/mark-channel";
import { useIsChatChannelConfigured } from "@/services/channels/use-is-chat-channel-configured";
import type { LoginOptions, MetaChannel } from "@/services/facebook/use-facebook-auth";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { connectedFanpagesQuery } from "@/services/messenger/connected-fanpages.list";
import { useMessengerChannelStatus } from "@/services/messenger/use-messenger-channel-status";
import { useTwilioChannelStatus } from "@/services/twilio/use-twilio-channel-status";
import { useOmnichannelAnalytics } from "../analytics/use-omnichannel-analytics";
import { useInstagramConnect } from "../instagram/use-instagram-connect";
import { useMessengerAuth } from "../messenger/use-messenger-auth";
import { SmsComingSoon } from "../sms/SmsPromo";
import { ConnectBotModal } from "../telegram/ConnectBotModal";
import { useWhatsAppAuth } from "../whatsapp/sign-up/use-whatsapp-auth";
import { ChannelSetUpScreen } from "./ChannelSetUpScreen";

export function InstagramSetUp() {
  const { isConnected, isLoading } = useIsChatChannelConfigured("instagram");
  // The button below wraps connect in an arrow function, so the click event isn't passed to it as
  // an argument.
  const { connect, isConnecting } = useInstagramConnect({ action: "connect", tracking: { location: "inbox" } });
  return (
    <ChannelSetUpScreen
      channel="instagram"
      {...{ isConnected, isLoading }}
      button={{ onClick: () => connect(), loading: isConnecting }}
    />
  );
}

/** Returns the button's handler for a channel that is set up on its settings page. */
function useOpenSettings(channel: "twilio" | "sms"): () => void {
  const analytics = useOmnichannelAnalytics(channel);
  const navigate = useNavigate();
  return () => {
    // Tracked before the navigation starts, while this screen is still mounted.
    analytics.trackChannelSetupButtonClicked("inbox");
    void navigate(SettingsPaths.CHANNEL(channel));
  };
}

export function TwilioSetUp() {
  const { accountConnected, isLoading } = useTwilioChannelStatus();
  const onClick = useOpenSettings("twilio");
  return (
    <ChannelSetUpScreen channel="twilio" isConnected={accountConnected} isLoading={isLoading} button={{ onClick }} />
  );
}

export function TelegramSetUp() {
  const { isConnected, isLoading } = useIsChatChannelConfigured("telegram");
  // An open dialog suppresses the connected state below. Otherwise the redirect could remove the
  // dialog as soon as the bot is connected, before onConnected leads to the settings. Closing the
  // dialog lifts this, so a channel connected by then redirects to its chats.
  const [isOpen, setIsOpen] = useState(false);
  const navigate = useNavigate();
  return (
    <ChannelSetUpScreen
      channel="telegram"
      isConnected={isConnected && !isOpen}
      isLoading={isLoading}
      button={{ onClick: () => setIsOpen(true) }}
    >
      {isOpen && (
        <ConnectBotModal
          location="inbox"
          placement="empty_state"
          onClose={() => setIsOpen(false)}
          onConnected={() => navigate(SettingsPaths.CHANNEL("telegram"))}
        />
      )}
    </ChannelSetUpScreen>
  );
}

interface MetaAuth {
  isLoggedIn: boolean;
  login: (options: LoginOptions) => Promise<unknown>;
}

/** A login makes the channel count as connected, but it ends in the settings, so the screen stays while it runs. */
function useLoginSetUp(channel: MetaChannel, { isLoggedIn, login }: MetaAuth) {
  const { isOnboarded } = useIsChatChannelConfigured(channel);
  const analytics = useOmnichannelAnalytics(channel);
  const navigate = useNavigate();
  const isLeaving = useIsLeaving();
  const { run, isPending } = useAsyncAction();
  // The desktop application hands the login over to the browser.
  useRefreshOnFocus(() => refreshChannel(channel));

  async function onClick() {
    // Stays undefined when no login was needed or when the login ended without calling either
    // callback.
    let status: "success" | "failed" | undefined;
    const logIn = () => login({ onSuccess: () => (status = "success"), onError: () => (status = "failed") });
    // Being logged in isn't enough: a channel that isn't onboarded yet goes through the login
    // again.
    const needsLogin = !isLoggedIn || !isOnboarded;
    // The run stays pending until the navigation settles, and that pending state is what the
    // screens use to hold back their redirect. If the login rejects, neither the tracking nor the
    // navigation takes place.
    await run(async () => {
      if (needsLogin) await logIn();
      analytics.trackChannelSetupButtonClicked("inbox", status);
      // Needs either no login or a successful one, so a failed or abandoned login stays on this
      // screen. The leaving check runs after the wait, because the user may have gone elsewhere
      // during the login and shouldn't be pulled back to the settings.
      if ((!needsLogin || status === "success") && !isLeaving()) await navigate(SettingsPaths.CHANNEL(channel));
    });
  }

  return { onClick, loading: isPending };
}

export function WhatsAppSetUp() {
  const { isConnected, isLoading } = useIsChatChannelConfigured("whatsapp");
  const button = useLoginSetUp("whatsapp", useWhatsAppAuth());
  return (
    <ChannelSetUpScreen channel="whatsapp" isConnected={isConnected && !button.loading} {...{ isLoading, button }} />
  );
}

export function MessengerSetUp() {
  const { accountConnected, hasConnectedFanpage, hasIntegrationError, isLoading } = useMessengerChannelStatus();
  // Pages can be connected in another window, so their list is refreshed on focus, in addition to
  // the channel refresh inside useLoginSetUp.
  useRefreshOnFocus(connectedFanpagesQuery.invalidate);
  const button = useLoginSetUp("messenger", useMessengerAuth());
  // An integration error counts as connected here, so such a channel goes on to its chats instead
  // of being offered for set-up again.
  const isConnected = accountConnected || hasConnectedFanpage || hasIntegrationError;
  return (
    <ChannelSetUpScreen channel="messenger" isConnected={isConnected && !button.loading} {...{ isLoading, button }} />
  );
}

export function SmsSetUp() {
  // The flag outranks the connection state: while it is off, even a connected channel gets the
  // coming-soon page. The other hooks still run before that return, as React requires the same
  // hooks on each render.
  const isAvailable = useEnvironmentFlag(EnvironmentFlag.SmsNative);
  const { isConnected, isLoading } = useIsChatChannelConfigured("sms");
  const onClick = useOpenSettings("sms");
  if (!isAvailable)
    return (
      <Page title="SMS">
        <SmsComingSoon />
      </Page>
    );
  return <ChannelSetUpScreen channel="sms" {...{ isConnected, isLoading }} button={{ onClick }} />;
}
