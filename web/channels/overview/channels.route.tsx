/*
 * Builds the overview of channels, where each card tells the state of a channel and leads to its
 * settings. The status hooks feed `describeStatus` or, for the messaging channels, `getState`,
 * which choose an entry of `CARD_STATES` to spread into a `ChannelCard`. Permissions decide
 * separately whether a card is there at all and whether it can be opened. For those who manage
 * channels, a banner may come first, and a hero may take the place of the website widget's card.
 */
import { Page } from "@/design-system/page/Page";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { ChatModernWindow } from "@/icons/lib/ChatModernWindow";
import { EmailLetter } from "@/icons/lib/EmailLetter";
import { Link } from "@/icons/lib/Link";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { type ChatChannel, getChannelIcon } from "@/services/agent-chat/chats/chat-channel";
import { useIsAppInstalled } from "@/services/applications/use-installed-apps";
import { CHAT_CHANNELS } from "@/services/channels/chat-channels";
import { useChannelStatus } from "@/services/channels/use-channel-statuses";
import { useChatChannelErrorState } from "@/services/channels/use-chat-channel-error-state";
import { useIsChatChannelConfigured } from "@/services/channels/use-is-chat-channel-configured";
import {
  getIntegratedChatChannelAppId,
  getIntegratedChatChannelName,
} from "@/services/configuration/properties/integrated-chat-channel";
import { EnvironmentFlag, useEnvironmentFlag } from "@/services/flags/environment-flags.instance";
import { Permission } from "@/services/permissions/permissions";
import { usePermission } from "@/services/permissions/use-permission";
import { trackChannelButtonClicked } from "../analytics/channel-events";
import { requestEarlyAccess } from "../sms/request-early-access";
import { ChannelCard, type ChannelCardProps } from "./ChannelCard";
import styles from "./Overview.module.css";
import { PostMigrationBanner } from "./PostMigrationBanner";
import { WebsiteWidgetHero } from "./WebsiteWidgetHero";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Channels | Settings", description: "See and connect the channels that customers reach you on." },
};

/**
 * Keyed by the channel type, so a new channel doesn't compile until it has a text here.
 */
const DESCRIPTIONS: Record<ChatChannel, string> = {
  whatsapp: "Answer messages to your WhatsApp Business numbers as chats.",
  messenger: "Turn messages to your Facebook pages into chats.",
  twilio: "Bring text messages from your Twilio numbers into your inbox.",
  instagram: "Reply to Instagram direct messages from your inbox.",
  telegram: "Talk to customers through your Telegram bots.",
  sms: "Get a number or bring your own, and text with customers.",
};

/**
 * The props that depend on the connection. Title, icon and target depend on the channel alone and
 * are passed separately.
 */
type CardState = Pick<ChannelCardProps, "status" | "ctaLabel" | "ctaKind" | "onCtaClick">;

/**
 * `unused` and `unknown` have no status, so those cards differ only in the label of their button.
 */
const CARD_STATES = {
  connected: { status: "connected", ctaLabel: "Manage" },
  disconnected: { status: "disconnected", ctaLabel: "Reconnect" },
  failing: { status: "action-required", ctaLabel: "Fix connection", ctaKind: "primary" },
  comingSoon: {
    status: "coming-soon",
    ctaLabel: "Request early access",
    // Because this is an action of its own, the button runs it instead of opening the channel's
    // page. A click elsewhere on the card still navigates.
    onCtaClick: () => requestEarlyAccess("channels_overview"),
  },
  unused: { ctaLabel: "Connect" },
  /** The status could not be read. */
  unknown: { ctaLabel: "Open settings" },
} satisfies Record<string, CardState>;

/**
 * The default for the whole parameter accepts a status that is undefined, which gives `unused`. An
 * active channel stays `connected` even when `isError` is set too; an error alone gives `unknown`,
 * so that a failed read isn't shown as a channel that was never connected.
 */
function describeStatus({ isActive = false, isError = false } = {}): CardState {
  if (isActive) return CARD_STATES.connected;
  return isError ? CARD_STATES.unknown : CARD_STATES.unused;
}

/**
 * Called during rendering with the channel's name; the function that it returns reports the click
 * later.
 */
const trackOpening = (channel: string) => () =>
  trackChannelButtonClicked(channel, "setup", "settings", { placement: "channels_overview" });

function MessagingCard({ channel, adminOnly }: { channel: ChatChannel; adminOnly: boolean }) {
  // These hooks run before the early return below, so their order stays the same when the app's
  // installation changes.
  const { isConnected, isOnboarded, isLoading, isError } = useIsChatChannelConfigured(channel);
  const errorState = useChatChannelErrorState(channel);
  const hasSms = useEnvironmentFlag(EnvironmentFlag.SmsNative);
  const isInstalled = useIsAppInstalled({ id: getIntegratedChatChannelAppId(channel), optimistic: true });
  // The pages of these three are their marketplace application's.
  if (!isInstalled && ["whatsapp", "messenger", "twilio"].includes(channel)) return null;

  // The order settles cases in which several conditions hold, from the flag through the channel's
  // errors to its connection.
  function getState(): CardState {
    // Without the flag the SMS card offers early access, whatever the connection or error state
    // says.
    if (channel === "sms" && !hasSms) return CARD_STATES.comingSoon;
    // An error config of another kind leaves the card to the connection state below.
    if (errorState.errorConfig?.kind === "error") return CARD_STATES.failing;
    // Onboarded without a connection gives "Reconnect", even if the read has failed as well. A
    // channel that was neither onboarded nor connected gets "Open settings" after a failed read
    // and "Connect" otherwise.
    return isOnboarded && !isConnected ? CARD_STATES.disconnected : describeStatus({ isActive: isConnected, isError });
  }

  // Loading covers both reads, so a card doesn't offer "Manage" and then turn into "Fix
  // connection" once the error state arrives.
  return (
    <ChannelCard
      {...getState()}
      icon={getChannelIcon(channel)}
      title={getIntegratedChatChannelName(channel)}
      description={DESCRIPTIONS[channel]}
      target={SettingsPaths.CHANNEL(channel)}
      isLoading={isLoading || errorState.isLoading}
      adminOnly={adminOnly}
      onCardClick={trackOpening(channel)}
    />
  );
}

/**
 * The chat page's card has no condition, so the grid holds at least that one for every viewer.
 */
function ChannelsOverview() {
  // Governs the website widget and the messaging channels. Email has its own permission below, and
  // a viewer may hold one without the other.
  const canManage = usePermission(Permission.ManageQuintaroApplications);
  const canManageEmail = usePermission(Permission.ManageEmailSettings);
  // An admin who lacks one of the products can't set up its channels, and isn't told to ask an admin.
  const showsChatChannels = usePermission(Permission.MessagingModuleAccess) || !canManageEmail;
  // Hides the email card only from someone who manages the other channels but has no ticketing. A
  // viewer who manages neither still sees it, marked as admin only.
  const showsEmail = usePermission(Permission.TicketingModuleAccess) || !canManage;
  const widget = useChannelStatus("website-widget");
  const email = useChannelStatus("email");
  // The hero waits for a settled answer: a status that is undefined, loading or failed keeps it
  // away, as does an active widget. Otherwise a widget in use could be offered as new for a
  // moment.
  const showsHero = canManage && widget !== undefined && !widget.isActive && !widget.isLoading && !widget.isError;
  return (
    <>
      {canManage && <PostMigrationBanner />}
      {showsHero && <WebsiteWidgetHero target={SettingsPaths.WEBSITES} />}
      <div className={styles.grid}>
        {showsChatChannels && !showsHero && (
          <ChannelCard
            {...describeStatus(widget)}
            icon={ChatModernWindow}
            title="Website widget"
            description="Chat with visitors in real time while they browse your website."
            target={SettingsPaths.WEBSITES}
            isLoading={widget?.isLoading}
            adminOnly={!canManage}
            onCardClick={trackOpening("website")}
          />
        )}
        {showsEmail && (
          <ChannelCard
            {...describeStatus(email)}
            icon={EmailLetter}
            title="Email"
            description="Forward your support emails and answer them as tickets."
            target={SettingsPaths.EMAIL_FORWARDING}
            isLoading={email?.isLoading}
            adminOnly={!canManageEmail}
            onCardClick={trackOpening("email")}
          />
        )}
        <ChannelCard
          icon={Link}
          title="Chat page"
          description="Share a link on which customers chat with you without a website."
          status="ready-to-use"
          ctaLabel="Share"
          target={SettingsPaths.CHAT_PAGE}
          onCardClick={trackOpening("chat_page")}
        />
        {showsChatChannels &&
          CHAT_CHANNELS.map((channel) => <MessagingCard key={channel} channel={channel} adminOnly={!canManage} />)}
      </div>
    </>
  );
}

export default function ChannelsPage() {
  return (
    <Page title="Channels" description="Connect the places where your customers write to you.">
      <ChannelsOverview />
    </Page>
  );
}
