/*
 * Turns the status of Instagram, Messenger or Twilio into a title, an explanation and, where there
 * is one, an action. Each builder tests the faults first and the missing page or number after
 * them, and returns undefined when there is nothing to report. The functions are plain and hold no
 * state, so the components can call them on every render.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import type { ChannelErrorAction, ChannelErrorConfig } from "@/services/channels/channel-error-configs";
import { InstagramErrorCode } from "@/services/instagram/instagram.types";
import { TwilioErrorCode } from "@/services/twilio/twilio.types";

/** Why a channel's view has no chats, and what fixes that. */
export interface IssueState {
  title: string;
  description: string;
  action?: ChannelErrorAction;
}

const UNAVAILABLE = "Messages aren't available";
const AGAIN = "to start sending and receiving messages again.";

/**
 * For example, the subject "Twilio setup" gives "Check your Twilio setup to start sending and
 * receiving messages again."
 */
const toCheck = (subject: string, action: ChannelErrorAction): IssueState => ({
  title: UNAVAILABLE,
  description: `Check your ${subject} ${AGAIN}`,
  action,
});

const toSettings = (slug: string): ChannelErrorAction => ({
  type: "internal-link",
  label: "Go to settings",
  to: SettingsPaths.CHANNEL(slug),
});

export function buildInstagramIssueState(input: {
  errorConfig: ChannelErrorConfig | null;
  canManageChannel: boolean;
  hasMultipleAccounts: boolean;
}): IssueState | undefined {
  const { errorConfig, canManageChannel, hasMultipleAccounts } = input;
  const accounts = hasMultipleAccounts ? "accounts" : "account";
  // Doubles as the list of error types that are reported here. An error of another type, such as
  // missing permissions, gives no state. A new entry is the start of a sentence that `AGAIN`
  // completes.
  const advice: Record<string, string> = {
    [InstagramErrorCode.InvalidCredentials]: "Check your Instagram setup",
    [InstagramErrorCode.AccountActionRequired]: `Check your Instagram ${accounts}`,
    [InstagramErrorCode.AccountNotProfessional]: `Switch your Instagram ${accounts} to professional`,
  };
  if (!errorConfig || !advice[errorConfig.type]) return undefined;
  // Has no action on purpose: with one, `Issue` would replace this description with its general
  // hint for agents without the permission.
  if (!canManageChannel)
    return {
      title: UNAVAILABLE,
      description: "Instagram connection issue occurred. Admin was notified to reconnect it.",
    };
  return { title: UNAVAILABLE, description: `${advice[errorConfig.type]} ${AGAIN}`, action: errorConfig.global.action };
}

export function buildMessengerIssueState(
  status: Record<
    | "hasMetaBlockedAccountError"
    | "hasAccountDisconnectedError"
    | "hasPageDisconnected"
    | "accountConnected"
    | "hasConnectedFanpage"
    | "hasIntegrationError",
    boolean
  >,
): IssueState | undefined {
  // Tested before the disconnected page, as both can be true at once, and then the agent is sent
  // to Meta rather than to the settings.
  if (status.hasMetaBlockedAccountError) {
    const href = getConfig().channelProviders.metaBusinessSuite;
    return toCheck("Meta account", { type: "external-link", label: "Go to Meta Business Suite", href });
  }
  if (status.hasAccountDisconnectedError || status.hasPageDisconnected)
    return toCheck("Messenger setup", toSettings("messenger"));
  // What remains is a linked account without a page. With an integration error nothing is said
  // about the page.
  if (!status.accountConnected || status.hasConnectedFanpage || status.hasIntegrationError) return undefined;
  return {
    title: "No Facebook page connected",
    description: "Link your Facebook page to handle Messenger conversations in Inbox.",
    action: toSettings("messenger"),
  };
}

export function buildTwilioIssueState(
  status: { errorCode: string | null } & Record<
    "hasErrorConfig" | "accountConnected" | "hasEnabledNumber" | "isLoading",
    boolean
  >,
): IssueState | undefined {
  // An inactive account can come with `hasErrorConfig` set too. Tested second, it would send the
  // agent to the settings and not to Twilio's console.
  if (status.errorCode === TwilioErrorCode.InactiveAccount) {
    const href = getConfig().channelProviders.twilioConsole;
    return toCheck("Twilio account", { type: "external-link", label: "Go to Twilio console", href });
  }
  if (status.hasErrorConfig) return toCheck("Twilio setup", toSettings("twilio"));
  // While the status loads, a missing number may only be one that hasn't arrived, so it isn't
  // reported yet. The errors above are reported even then.
  if (!status.accountConnected || status.hasEnabledNumber || status.isLoading) return undefined;
  return {
    title: "No phone numbers connected",
    description: "Add phone numbers in Twilio to bring customer SMS messages into your inbox.",
    action: toSettings("twilio"),
  };
}
