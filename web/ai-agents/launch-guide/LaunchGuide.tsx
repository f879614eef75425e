/*
 * Joins the state of the guide's steps, their recorded history and a chat preview on one page for
 * the agent in the URL. Recorded events become a map of steps that were completed before, and
 * useLaunchGuideSteps combines that with the agent's id into the current steps. These then go to
 * the progress reports, the history sync, the list of steps and the preview, so the parts of the
 * page work from one result.
 */
import { useParams } from "react-router";
import { showToast } from "@/design-system/toast/toasts";
import { KnowledgeModals } from "@/knowledge/sources/KnowledgeModals";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import {
  useLaunchGuideCompletionHistory,
  useSyncLaunchGuideHistory,
} from "@/services/ai-agents/readiness/launch-guide-history";
import { botQuery } from "@/services/configuration/agents/bots.get";
import { GroupAgentPriority } from "@/services/configuration/configuration.types";
import {
  LAUNCH_GUIDE_STEP_EVENTS,
  LAUNCH_GUIDE_STEPS,
  LaunchGuideCompletionEvent,
  type LaunchGuideStepId,
} from "@/services/onboarding/launch-guide-history";
import type { ActivationStrategy } from "../activation/use-ai-agent-activation";
import styles from "./LaunchGuide.module.css";
import { LaunchGuideIntroBanner } from "./LaunchGuideIntroBanner";
import { LaunchGuidePreview } from "./LaunchGuidePreview";
import { LaunchGuideSteps } from "./LaunchGuideSteps";
import { useLaunchGuideProgress } from "./use-launch-guide-progress";
import { useLaunchGuideSteps } from "./use-launch-guide-steps";

/** Whether the agent answers before its team or after it: null if unclear, and undefined until it is known. */
function useActivationStrategy(agentId: string): ActivationStrategy | null | undefined {
  const { platform_bot_id: botId } = aiAgentQuery.useSuspenseQuery(agentId).data;
  const { data: bot, isPending } = botQuery.useQuery(botId);
  // Undefined holds back useLaunchGuideProgress, while null lets it start. A bot without groups
  // therefore ends as null and doesn't block the reports.
  if (isPending) return undefined;
  const priorities = (bot?.groups ?? []).map(({ priority }) => priority);
  // One group with First is enough, whatever the others have: priorities of Last and First give
  // "primary", Last alone gives "backup".
  if (priorities.includes(GroupAgentPriority.First)) return "primary";
  return priorities.includes(GroupAgentPriority.Last) ? "backup" : null;
}

/** Leads an administrator through what a new agent needs to go live, beside a chat with it. */
function Guide({ agentId }: { agentId: string }) {
  const { name } = aiAgentQuery.useSuspenseQuery(agentId).data;
  const { events, isReady, hasShownGuideSuccess } = useLaunchGuideCompletionHistory(agentId);
  // A step counts here once its completed event was recorded, even if it has been reopened since.
  // The current state comes from the steps below.
  const wasCompletedByStep = Object.fromEntries(
    LAUNCH_GUIDE_STEPS.map((step) => [step, events.includes(LAUNCH_GUIDE_STEP_EVENTS[step].completed)]),
  ) as Record<LaunchGuideStepId, boolean>;
  const steps = useLaunchGuideSteps(agentId, wasCompletedByStep);
  const canRecord = useCanManageAiAgents();
  const isComplete = steps.completedSteps.length === LAUNCH_GUIDE_STEPS.length;
  // Someone who can't manage AI agents sees the guide but triggers no completion reports and no
  // success toast.
  useLaunchGuideProgress({
    steps,
    events,
    isReady: isReady && canRecord,
    priority: useActivationStrategy(agentId),
    onComplete() {
      if (!hasShownGuideSuccess) showToast({ kind: "success", content: `${name} is live and answers customers.` });
    },
  });
  // The success event is handed over once all steps are complete. On a later visit
  // useLaunchGuideProgress finds it among the events and doesn't announce the completion again.
  useSyncLaunchGuideHistory(agentId, {
    completedSteps: steps.completedSteps,
    isSettled: steps.isSettled,
    otherEvents: isComplete ? [LaunchGuideCompletionEvent.GuideSuccessShown] : [],
  });
  return (
    <div className={styles.guide}>
      <div className={styles.guide__steps}>
        <LaunchGuideIntroBanner agentId={agentId} />
        <LaunchGuideSteps agentId={agentId} steps={steps} wasCompletedByStep={wasCompletedByStep} />
      </div>
      <LaunchGuidePreview agentId={agentId} knowledge={steps.knowledge} />
      <KnowledgeModals from="ai-agent" />
    </div>
  );
}

export function LaunchGuide() {
  const { agentId = "" } = useParams();
  // The key remounts the guide when the agent changes. Otherwise the open step, the asked
  // questions and the steps already reported would carry over from one agent to the next.
  return <Guide key={agentId} agentId={agentId} />;
}
