/*
 * Answers for each step whether the workspace has really done it, from the data of the services
 * or, for the visit to the AI agent, from the current route. The step watcher looks a rule up by
 * its key and calls it as a hook in each render, so a rule must call its own hooks
 * unconditionally. Rules that read a suspense query suspend the watcher until the data is there.
 */
import { useCachedEntities } from "@/foundation/query/hooks";
import { useIsAtOrBelow } from "@/routing/use-is-at-or-below";
import { useSuspenseAccounts } from "@/services/accounts/accounts.list";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useChatChannelsStatus } from "@/services/channels/use-chat-channels-status";
import { agentsKeys } from "@/services/configuration/agents/agents.keys";
import { agentsQuery, getRequestedRoles } from "@/services/configuration/agents/agents.list";
import type { ConfigurationAgent } from "@/services/configuration/configuration.types";
import { emailDomains } from "@/services/fernholt/domains/domains.list";
import { EmailDomainStatus } from "@/services/fernholt/help-desk.types";
import { isDefaultInboxUsed } from "@/services/fernholt/licenses/license-mailboxes";
import { useOrganizationLicense } from "@/services/fernholt/licenses/licenses.list";
import { mailboxes } from "@/services/fernholt/mailboxes/mailboxes.list";
import type { ChecklistStepKey } from "@/services/onboarding/checklist-step-keys";
import { inactiveWebsitesQuery } from "@/services/websites/inactive-websites.get";
import { useKnowledgeLearningState } from "../../model/use-knowledge-learning-state";

const useHasTrainedAiAgent = () => useKnowledgeLearningState().hasAnyCompletedSource;

/**
 * Either the default inbox is in use or at least one mailbox is active. Both sources are read
 * before they are combined, so no hook is skipped.
 */
function useHasForwardedEmails(): boolean {
  const { flags } = useOrganizationLicense();
  const others = mailboxes.useSuspenseAll();
  return isDefaultInboxUsed(flags) || others.some(({ isActive }) => isActive);
}

const useHasWidget = () => inactiveWebsitesQuery.useSuspenseQuery().data.channel.active;

/**
 * One connected channel is enough, whichever it is.
 */
const useHasMessagingChannel = () => Object.values(useChatChannelsStatus().connected).includes(true);

const useHasDomain = () => emailDomains.useSuspenseAll().some(({ status }) => status === EmailDomainStatus.Active);

function useHasTeammates(): boolean {
  const agentIds = agentsQuery.useSuspenseQuery().data;
  const requesters = getRequestedRoles(useCachedEntities<ConfigurationAgent>(agentIds, agentsKeys.get));
  // Requesters don't count as teammates: three accounts with two requesters leave one, which is
  // not done, while three with one leave two, which is.
  return useSuspenseAccounts().length - requesters.size > 1;
}

function useVisitsAiAgent(): boolean {
  const { base, copilot } = getAiAgentPaths();
  const isInSection = useIsAtOrBelow(base);
  const isAtCopilot = useIsAtOrBelow(copilot);
  // The copilot screens don't count as a visit, even where they lie within the section.
  return isInSection && !isAtCopilot;
}

/** Hooks that tell whether a step is done in the workspace. A step without one never completes by itself. */
export const stepCompletionRules: Partial<Record<ChecklistStepKey, () => boolean>> = {
  configure_ai_agent: useHasTrainedAiAgent,
  forward_emails: useHasForwardedEmails,
  connect_widget: useHasWidget,
  connect_channels: useHasMessagingChannel,
  connect_domain: useHasDomain,
  invite_team: useHasTeammates,
  migrated_visit_ai_agent: useVisitsAiAgent,
};
