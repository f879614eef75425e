/*
 * Holds the simpler steps of the get-started tab. Those that lead to a settings page give their
 * texts and path to ChecklistNavigationStep, while the invitation starts from its own button. The
 * steps for e-mail and channels read the onboarding configuration, so that what the owner has
 * asked for can't be skipped.
 */
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { INVITE_TEAMMATES, inviteTeammates } from "@/routing/team/invite-teammates";
import type { ChatChannel } from "@/services/agent-chat/chats/chat-channel";
import { CHAT_CHANNELS } from "@/services/channels/chat-channels";
import { getIntegratedChatChannelName } from "@/services/configuration/properties/integrated-chat-channel";
import { useSuspenseOnboardingConfiguration } from "@/services/onboarding/configuration.get";
import { InvitationSource } from "@/stores/admin";
import { ChecklistNavigationStep } from "../steps/ChecklistNavigationStep";
import { ChecklistStepCard } from "../steps/ChecklistStepCard";
import { StepButton } from "../steps/StepButton";

/**
 * Leaves one name as it is, joins two with "and", and writes three as "A, B, and C".
 */
const NAMES = new Intl.ListFormat("en", { type: "conjunction" });

export const CreateAccountStep = () => <ChecklistStepCard title="Create Ruxo account" />;

export function ForwardEmailsStep() {
  // Suspends while the configuration loads and throws if that fails, both of which
  // ChecklistBoundary handles. The channels in it may still be missing, and then the step can be
  // skipped.
  const { channels } = useSuspenseOnboardingConfiguration().data;
  return (
    <ChecklistNavigationStep
      title="Forward emails as tickets"
      description="Bring all customer emails into your shared inbox in Ruxo."
      actionLabel="Set up email forwarding"
      path={SettingsPaths.EMAIL_FORWARDING}
      state={{ openDefaultForwardingSetup: true }}
      isSkippable={!channels?.email}
    />
  );
}

/** Names the channels that the owner has asked for. */
function describeChannels(selected: readonly ChatChannel[]) {
  const names = selected.map(getIntegratedChatChannelName);
  if (names.length === 0) {
    return {
      title: "Connect more channels",
      description: "Bring WhatsApp, Messenger, and other conversations into one inbox.",
      actionLabel: "Explore channels",
    };
  }
  // A single name, say Messenger, goes into the title and the button as "Connect Messenger". With
  // two or more both stay general, and only the description lists the names.
  return {
    title: names.length === 1 ? `Connect ${names[0]}` : "Connect your channels",
    description: `Answer messages from ${NAMES.format(names)} in your inbox.`,
    actionLabel: names.length === 1 ? `Connect ${names[0]}` : "Connect channels",
  };
}

export function ConnectChannelsStep() {
  const { channels } = useSuspenseOnboardingConfiguration().data;
  // Filters the known chat channels instead of reading the configuration's keys, which keeps the
  // names in a fixed order and leaves out entries that aren't in that list.
  const selected = CHAT_CHANNELS.filter((channel) => channels?.[channel]);
  return (
    <ChecklistNavigationStep
      {...describeChannels(selected)}
      path={SettingsPaths.CHANNELS}
      isSkippable={selected.length === 0}
    />
  );
}

/**
 * Can be skipped whatever the configuration says, so it doesn't read it.
 */
export const ConnectDomainStep = () => (
  <ChecklistNavigationStep
    title="Connect your domain"
    description="Reply to tickets from your business domain."
    actionLabel="Connect domain"
    path={SettingsPaths.EMAIL_DOMAINS}
    isSkippable
  />
);

/**
 * Uses the card directly, as it has no settings page to go to: the button starts the invitation
 * and names the checklist as its source.
 */
export function InviteTeamStep() {
  return (
    <ChecklistStepCard
      title="Invite your team"
      description="Get your team on board to respond to every customer, faster."
      isSkippable
      action={
        <StepButton onClick={() => inviteTeammates({ source: InvitationSource.OnboardingChecklist })}>
          {INVITE_TEAMMATES.name}
        </StepButton>
      }
    />
  );
}
