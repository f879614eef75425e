/*
 * Works out how far an agent has come with the launch guide, from its knowledge sources, its
 * `enabled` flag and the connected channels. `useLaunchGuideSteps` calls the knowledge hook, adds
 * the other two signals and gathers them in one record of booleans by step, from which it filters
 * the completed steps. The caller says which steps were completed before, and that alone tells a
 * regressed step from one still to do. `useStepOrder` takes the same record and turns it into an
 * order.
 */
import { useState } from "react";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { isSourceUsable } from "@/services/ai-agents/agents/ai-agent-sources";
import { useOperationalChannels } from "@/services/ai-agents/readiness/use-operational-channels";
import { isSourceLearning } from "@/services/knowledge/knowledge.types";
import { useAiAgentSources } from "@/services/knowledge/use-ai-agent-sources";
import { LAUNCH_GUIDE_STEPS, type LaunchGuideStepId } from "@/services/onboarding/launch-guide-history";

export type StepState = "todo" | "processing" | "completed" | "regressed";

const getState = (isComplete: boolean, wasCompleted: boolean): StepState => {
  if (isComplete) return "completed";
  return wasCompleted ? "regressed" : "todo";
};

/** What the agent has learned, with the one source that the guide presents. */
export function useKnowledgeLaunchGuideStep({ agentId, wasCompleted }: { agentId: string; wasCompleted: boolean }) {
  const { sources, fileSources, hasAtLeastOneUsableSource, isAnySourceLearning, attachedSourceCount, isFetching } =
    useAiAgentSources({ agentId, withRefetch: true });
  // The first learning source wins over a usable one for `source` below. With an empty list,
  // `source` is undefined.
  const learning = sources.find(({ status }) => isSourceLearning(status));
  // One usable source is enough to be completed, even while another is still learning.
  const state: StepState =
    !hasAtLeastOneUsableSource && isAnySourceLearning
      ? "processing"
      : getState(hasAtLeastOneUsableSource, wasCompleted);
  return {
    sourceCounts: { totalSourceCount: sources.length, fileSourceCount: fileSources.length },
    source: learning ?? sources.find(isSourceUsable) ?? sources[0],
    state,
    isComplete: hasAtLeastOneUsableSource,
    /** A source that was just added isn't known yet. */
    isUpdating: isFetching && attachedSourceCount > sources.length,
  };
}
export type KnowledgeStep = ReturnType<typeof useKnowledgeLaunchGuideStep>;

/** The state of every step that the guide waits for. `isSettled` is false until all of them are known. */
export function useLaunchGuideSteps(agentId: string, wasCompletedByStep: Record<LaunchGuideStepId, boolean>) {
  const { enabled } = aiAgentQuery.useSuspenseQuery(agentId).data;
  const knowledge = useKnowledgeLaunchGuideStep({ agentId, wasCompleted: wasCompletedByStep.knowledge });
  const { operationalChannelIds, isSettled } = useOperationalChannels();
  const connectedChannels = [...operationalChannelIds];
  const isConnected = connectedChannels.length > 0;
  const isCompleteByStep: Record<LaunchGuideStepId, boolean> = {
    knowledge: knowledge.isComplete,
    "accepting-chats": enabled,
    channels: isConnected,
  };
  return {
    knowledge,
    channels: {
      connectedChannels,
      state: getState(isConnected, wasCompletedByStep.channels),
      isComplete: isConnected,
    },
    isCompleteByStep,
    completedSteps: LAUNCH_GUIDE_STEPS.filter((step) => isCompleteByStep[step]),
    isSettled,
  };
}

/** Completed steps first. A step that is completed later keeps its place. */
export function useStepOrder(isCompleteByStep: Record<LaunchGuideStepId, boolean>): LaunchGuideStepId[] {
  // The initialiser runs on the first render only, so the order is that of the record at mount. If
  // just the channels are complete then, they come first and the other steps follow as in
  // `LAUNCH_GUIDE_STEPS`.
  const [order] = useState(() => [
    ...LAUNCH_GUIDE_STEPS.filter((step) => isCompleteByStep[step]),
    ...LAUNCH_GUIDE_STEPS.filter((step) => !isCompleteByStep[step]),
  ]);
  return order;
}
