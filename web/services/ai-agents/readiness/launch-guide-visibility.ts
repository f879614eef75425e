import { hasConnectedChatChannel, useHasConnectedChatChannel } from "../../channels/chat-channel-connection";
import { hubSourcesQuery } from "../../knowledge/hub/hub-sources.list";
import { skillsQuery } from "../../knowledge/skills.list";
import { useAiAgentSources } from "../../knowledge/use-ai-agent-sources";
import { storeQuery } from "../../user-configuration/store.get";
import { aiAgentQuery } from "../agents/agents.get";
import { aiAgentSourceSummaries, hasUsableSource } from "../agents/ai-agent-sources";
import { readAgentEvents, useLaunchGuideCompletionHistory, wasLaunchGuideCompleted } from "./launch-guide-history";

interface LaunchGuideFacts {
  hasActiveMessagingChannel: boolean;
  hasKnowledge: boolean;
  isAgentEnabled: boolean;
  /** All steps were complete once, or the record of it can't be read. */
  wasCompleted: boolean;
}

/** The guide ends for good when every step has been completed, even if one becomes incomplete again. */
const isLaunchGuideComplete = (facts: LaunchGuideFacts): boolean =>
  facts.wasCompleted || (facts.hasActiveMessagingChannel && facts.hasKnowledge && facts.isAgentEnabled);

async function resolveHasKnowledge(agentId: string): Promise<boolean> {
  const [{ sources }] = await Promise.all([
    aiAgentQuery.ensure(agentId),
    skillsQuery.ensure(),
    hubSourcesQuery.ensure(),
  ]);
  return hasUsableSource(aiAgentSourceSummaries(sources));
}

async function resolveWasCompleted(agentId: string): Promise<boolean> {
  try {
    return wasLaunchGuideCompleted(readAgentEvents(await storeQuery.ensure(), agentId));
  } catch {
    return true;
  }
}

/** Whether an agent's launch guide is still shown, for loaders. Caches everything that the guide reads. */
export async function resolveLaunchGuideVisibility(agentId: string): Promise<boolean> {
  const [{ enabled }, hasKnowledge, hasActiveMessagingChannel, wasCompleted] = await Promise.all([
    aiAgentQuery.ensure(agentId),
    resolveHasKnowledge(agentId),
    hasConnectedChatChannel(),
    resolveWasCompleted(agentId),
  ]);
  return !isLaunchGuideComplete({ hasActiveMessagingChannel, hasKnowledge, isAgentEnabled: enabled, wasCompleted });
}

/** As `resolveLaunchGuideVisibility`, which the section's loader has awaited, so nothing here flickers. */
export function useLaunchGuideVisibility(agentId: string): { isComplete: boolean; shouldShow: boolean } {
  const hasActiveMessagingChannel = useHasConnectedChatChannel();
  const { hasAtLeastOneUsableSource: hasKnowledge } = useAiAgentSources({ agentId });
  const { enabled: isAgentEnabled } = aiAgentQuery.useSuspenseQuery(agentId).data;
  const { events, isError } = useLaunchGuideCompletionHistory(agentId);
  const wasCompleted = isError || wasLaunchGuideCompleted(events);
  const isComplete = isLaunchGuideComplete({ hasActiveMessagingChannel, hasKnowledge, isAgentEnabled, wasCompleted });
  return { isComplete, shouldShow: !isComplete };
}
