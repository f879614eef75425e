/*
 * Turns a channel's error code and metadata into the texts and the action shown in the alerts bar
 * and in a chat's footer. buildChannelErrorConfig picks the channel's describer, which returns a
 * compact description with pairs of texts, and unfolds that into the config the interface uses.
 * buildPostMigrationSetupConfig produces the same shape for a channel that still needs its setup,
 * marked by its own type and kind. Both return undefined when there is nothing to show.
 */
import type { ReactNode } from "react";
import { ExternalLink } from "@/design-system/link/ExternalLink";
import { getConfig } from "@/foundation/config/config.instance";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import type { ClientType } from "../configuration/properties/client-types";
import { getIntegratedChatChannelName } from "../configuration/properties/integrated-chat-channel";
import { InstagramErrorCode } from "../instagram/instagram.types";
import { MessengerErrorCode } from "../messenger/messenger.types";
import { TelegramErrorCode } from "../telegram/telegram.types";
import { TwilioErrorCode } from "../twilio/twilio.types";
import { WhatsAppErrorCode } from "../whatsapp/whatsapp.types";
import { botFatherLink } from "./channel-links";
import type { ChannelErrorMeta } from "./use-chat-channel-license-properties";

/**
 * The type decides which fields exist: a route within the app, an address outside it, or a click
 * handler with its loading state.
 */
export type ChannelErrorAction = { label: string } & (
  | { type: "internal-link"; to: string }
  | { type: "external-link"; href: string }
  | ({ type: "external-redirect" } & Reauthorization)
);

/** Starts a new authorization with the channel's platform. */
interface Reauthorization {
  onClick: () => void;
  isLoading: boolean;
}

interface ChannelErrorTexts {
  /**
   * A node rather than a string, because Telegram's text for admins contains a link.
   */
  adminText: ReactNode;
  agentText: string;
  action: ChannelErrorAction;
}

export interface ChannelErrorConfig {
  /** The error code; see `isPostMigrationSetupConfig` for the only other value. */
  type: string;
  /**
   * The builders below use "error" for a channel's error code and "warning" for the setup notice.
   */
  kind: "error" | "warning";
  /** For the alerts bar. */
  global: ChannelErrorTexts & { agentAlertKind?: "warning" };
  /** For the footer that replaces a chat's message box; null leaves the message box. */
  inbox: ChannelErrorTexts | null;
}

/**
 * The builder and isPostMigrationSetupConfig both use this value, so the check keeps recognizing
 * the notice if the text changes.
 */
const POST_MIGRATION_SETUP = "post_migration_setup";

/** Whether this is the notice of a channel that waits for its setup after the move from the legacy products. */
export const isPostMigrationSetupConfig = (config: ChannelErrorConfig | null): config is ChannelErrorConfig =>
  config?.kind === "warning" && config.type === POST_MIGRATION_SETUP;

/** The channels that have to be connected once more after the move from the legacy products. */
export const POST_MIGRATION_CHANNELS = ["whatsapp", "instagram", "sms", "telegram"] as const;
export type PostMigrationChannel = (typeof POST_MIGRATION_CHANNELS)[number];

/** Each pair is the text for admins, then the one for agents. */
interface Description {
  global: [ReactNode, string];
  /**
   * Leave this out for an error that still lets agents reply; the config then gets null and the
   * message box stays.
   */
  inbox?: [ReactNode, string];
  /**
   * The alerts bar and the footer share this one action.
   */
  action: ChannelErrorAction;
  agentAlertKind?: "warning";
}

/**
 * A describer returns undefined for a code it doesn't know. The switches have no default branch,
 * so such a code simply falls through to the end.
 */
type Describe = (code: string, meta: ChannelErrorMeta, reauthorization: Reauthorization) => Description | undefined;

/**
 * Metadata values have no known type, so only a non-empty string is used: "Shop" stays, while 42,
 * "" and a missing value give the fallback.
 */
const nameOf = (value: unknown, fallback: string) => (typeof value === "string" && value) || fallback;

const toSettings = (label: string, channel: ClientType): ChannelErrorAction => ({
  type: "internal-link",
  label,
  to: SettingsPaths.CHANNEL(channel),
});

const toProvider = (label: string, href: string): ChannelErrorAction => ({ type: "external-link", label, href });

/**
 * The problem must be a whole sentence with its full stop, since more sentences follow it: "Your
 * Twilio account is inactive. You can't reply."
 */
const describeStoppedAccount = (problem: string, action: ChannelErrorAction): Description => ({
  global: [`${problem} Messages can't be sent or received.`, `${problem} Admin was notified to take action.`],
  inbox: [`${problem} You can't reply.`, `${problem} Admin was notified.`],
  action,
});

/** `advice` is for those who can connect the account again. */
const describeLostAccount = (name: string, advice: string, action: ChannelErrorAction): Description => ({
  global: [advice, `${name} is disconnected. Admin was notified to reconnect it.`],
  inbox: [`${name} is disconnected. You can't reply.`, `${name} is disconnected. Admin was notified.`],
  action,
});

const describeMessenger: Describe = (code, meta) => {
  // The texts add the word "page" themselves, so the name "Shop" gives "Shop page is
  // disconnected." and the fallback gives "Your Facebook page is disconnected."
  const page = nameOf(meta.page_name, "Your Facebook");
  switch (code) {
    case MessengerErrorCode.FanpageAccessRemoved:
    case MessengerErrorCode.FanpageMissingPermissions:
      return {
        global: [
          `${page} page is disconnected. Reconnect to keep sending and receiving messages.`,
          `${page} page is disconnected. Page admin was notified to reconnect it.`,
        ],
        inbox: ["Page disconnected. You can't reply.", "Page is disconnected. Page admin was notified."],
        action: toSettings("Reconnect", "messenger"),
      };
    // A token problem is described for Messenger as a whole, without the page's name.
    case MessengerErrorCode.AccessTokenExpired:
    case MessengerErrorCode.CorruptedToken:
      return describeLostAccount(
        "Messenger",
        "Messenger is disconnected. Reconnect to keep sending and receiving messages.",
        toSettings("Reconnect", "messenger"),
      );
    // Reconnecting in the settings isn't offered here: the block is on Meta's side, so the action
    // leads there.
    case MessengerErrorCode.AccountDisconnected:
    case MessengerErrorCode.BusinessBlocked:
      return describeStoppedAccount(
        "Your Meta account is blocked.",
        toProvider("Go to Meta Business Suite", getConfig().channelProviders.metaBusinessSuite),
      );
  }
};

const describeTwilio: Describe = (code) => {
  switch (code) {
    // Credentials are replaced in the app's own settings, whereas the inactive account below is
    // dealt with in Twilio's console.
    case TwilioErrorCode.InvalidCredentials:
      return describeLostAccount(
        "Twilio",
        "Twilio no longer accepts your credentials. Disconnect the account and connect it again.",
        toSettings("Go to settings", "twilio"),
      );
    case TwilioErrorCode.InactiveAccount:
      return describeStoppedAccount(
        "Your Twilio account is inactive.",
        toProvider("Go to Twilio console", getConfig().channelProviders.twilioConsole),
      );
  }
};

const describeWhatsApp: Describe = (code, meta) => {
  // Only a disconnected number is described; any other WhatsApp code gives undefined and so no
  // alert.
  if (code !== WhatsAppErrorCode.PhoneNumberDisconnected) return undefined;
  const number = nameOf(meta.phone_number, "Your WhatsApp number");
  return {
    global: [
      `${number} is disconnected. Reconnect to continue messaging.`,
      `${number} is disconnected. Admin was notified to reconnect it.`,
    ],
    inbox: [
      "WhatsApp was disconnected. You can't reply.",
      "WhatsApp was disconnected. You can't reply. Admin notified.",
    ],
    action: toSettings("Go to settings", "whatsapp"),
  };
};

const describeInstagram: Describe = (code, meta, reauthorization) => {
  const account = nameOf(meta.username, "Your Instagram account");
  // The caller's click handler and loading state are spread into the action, so the button starts
  // the authorization itself instead of leading to the settings.
  const reconnect: ChannelErrorAction = { type: "external-redirect", label: "Reconnect", ...reauthorization };
  const { instagramRestrictedAccount, instagramProfessionalAccount } = getConfig().channelProviders;
  switch (code) {
    // The account's name takes the place of the channel's, as in "shop is disconnected. You can't
    // reply."
    case InstagramErrorCode.InvalidCredentials:
      return describeLostAccount(
        account,
        `${account} is disconnected. Reconnect to send and receive messages.`,
        reconnect,
      );
    // This case and the two after it have no inbox texts, so agents keep the message box and only
    // the alerts bar tells them.
    case InstagramErrorCode.AccountActionRequired:
      return {
        global: [
          `${account} is restricted. Take action in Instagram.`,
          `${account} is restricted. Admin was notified to take action.`,
        ],
        action: toProvider("Go to Instagram", instagramRestrictedAccount),
      };
    case InstagramErrorCode.MissingPermissions:
      return {
        global: [
          `${account} is missing permissions. Reconnect to restore full functionality.`,
          `${account} is missing permissions. Admin was notified to reconnect it.`,
        ],
        action: reconnect,
      };
    // A new authorization isn't offered, because the account type has to be switched on Instagram
    // first.
    case InstagramErrorCode.AccountNotProfessional:
      return {
        global: [
          `${account} is not a professional account. Switch it on Instagram.`,
          `${account} is not a professional account. Admin was notified to take action.`,
        ],
        action: toProvider("Go to Instagram", instagramProfessionalAccount),
      };
  }
};

/**
 * The alert is shown to agents as a warning through agentAlertKind, although the config's kind
 * stays "error".
 */
const describeTelegram: Describe = (code, meta) => {
  if (code !== TelegramErrorCode.WebhookSetupFailed) return undefined;
  // The name is used in the alerts bar only; the inbox texts speak of the Telegram bot in general.
  const bot = nameOf(meta.display_name, "Telegram bot");
  // Both texts for admins contain this link to BotFather, while the texts for agents are plain
  // strings without it.
  const link = <ExternalLink href={botFatherLink("/mybots")}>Refresh token</ExternalLink>;
  return {
    global: [
      <>
        {bot} is disconnected. {link} and reconnect it to resume messaging.
      </>,
      `${bot} disconnected. Your admin has been notified.`,
    ],
    inbox: [
      <>
        Telegram bot is disconnected. <br />
        {link} to reconnect and resume.
      </>,
      "Telegram bot disconnected. Your admin has been notified.",
    ],
    action: toSettings("Reconnect bot", "telegram"),
    agentAlertKind: "warning",
  };
};

/**
 * A client type without an entry, such as sms, has no describer, and its codes lead to no config.
 */
const DESCRIBERS: Partial<Record<ClientType, Describe>> = {
  messenger: describeMessenger,
  twilio: describeTwilio,
  whatsapp: describeWhatsApp,
  instagram: describeInstagram,
  telegram: describeTelegram,
};

/** Undefined for a code that nobody needs to be alerted to. */
export function buildChannelErrorConfig(
  channel: ClientType,
  code: string,
  meta: ChannelErrorMeta | null,
  reauthorization: Reauthorization,
): ChannelErrorConfig | undefined {
  // Missing metadata becomes an empty object, so describers can read any field and end up with
  // their fallback names: a WhatsApp error with null gives "Your WhatsApp number is disconnected."
  const description = DESCRIBERS[channel]?.(code, meta ?? {}, reauthorization);
  if (!description) return undefined;
  const { global, inbox, action, agentAlertKind } = description;
  return {
    type: code,
    kind: "error",
    global: { adminText: global[0], agentText: global[1], action, agentAlertKind },
    inbox: inbox ? { adminText: inbox[0], agentText: inbox[1], action } : null,
  };
}

/**
 * Gives the setup notice only to the channels listed in POST_MIGRATION_CHANNELS; Messenger, for
 * one, gets undefined. The notice has no inbox texts, so it never replaces the message box.
 */
export function buildPostMigrationSetupConfig(channel: ClientType): ChannelErrorConfig | undefined {
  // Compared with some() because includes() on this narrowly typed list wouldn't accept every
  // ClientType.
  if (!POST_MIGRATION_CHANNELS.some((migrated) => migrated === channel)) return undefined;
  const name = getIntegratedChatChannelName(channel);
  return {
    type: POST_MIGRATION_SETUP,
    kind: "warning",
    global: {
      adminText: `${name} isn't connected yet. It needs a one-time setup in Ruxo.`,
      agentText: `${name} isn't connected yet. Ask your admin to set it up in Ruxo.`,
      action: toSettings(`Set up ${name}`, channel),
    },
    inbox: null,
  };
}
