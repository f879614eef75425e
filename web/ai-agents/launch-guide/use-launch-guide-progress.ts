import { useEffect, useEffectEvent, useRef } from "react";
import { track } from "@/services/analytics/analytics.instance";
import {
  LAUNCH_GUIDE_STEP_EVENTS,
  LAUNCH_GUIDE_STEPS,
  LaunchGuideCompletionEvent,
  type LaunchGuideStepId,
} from "@/services/onboarding/launch-guide-history";
import type { ActivationStrategy } from "../activation/use-ai-agent-activation";
import type { useLaunchGuideSteps } from "./use-launch-guide-steps";

interface ProgressInput {
  steps: ReturnType<typeof useLaunchGuideSteps>;
  /** What has been recorded of this guide. */
  events: readonly LaunchGuideCompletionEvent[];
  isReady: boolean;
  /** The agent's place among its team; undefined until it is known. */
  priority: ActivationStrategy | null | undefined;
  /** All steps are complete, and weren't the last time that the guide was open. */
  onComplete: () => void;
}

/** Reports each step once, when it becomes complete or is found complete for the first time. */
export function useLaunchGuideProgress({ steps, events, isReady, priority, onComplete }: ProgressInput): void {
  const { completedSteps, isSettled } = steps;
  const known = useRef<readonly LaunchGuideStepId[]>(undefined);
  const completed = completedSteps.join();
  const canStart = isSettled && isReady && priority !== undefined;

  const report = useEffectEvent((completedIds: string[]) => {
    const connected = steps.channels.connectedChannels;
    const isFirst = known.current === undefined;
    const previous =
      known.current ??
      LAUNCH_GUIDE_STEPS.filter((step) => {
        const names = LAUNCH_GUIDE_STEP_EVENTS[step];
        return events.includes(names.completed) && !events.includes(names.reopened);
      });
    const current = LAUNCH_GUIDE_STEPS.filter((step) => completedIds.includes(step));
    known.current = current;
    for (const step of current.filter((candidate) => !previous.includes(candidate)))
      track().aiAgentLaunchGuideStepCompleted({
        auto_completed: isFirst,
        step_name: LAUNCH_GUIDE_STEP_EVENTS[step].completed,
        channel_count: connected.length,
        channels_connected: connected,
        ...(step === "accepting-chats" && priority && { priority }),
      });
    const wasShown = isFirst
      ? events.includes(LaunchGuideCompletionEvent.GuideSuccessShown)
      : previous.length === LAUNCH_GUIDE_STEPS.length;
    if (current.length < LAUNCH_GUIDE_STEPS.length || wasShown) return;
    track().aiAgentLaunchGuideCompleted();
    onComplete();
  });
  useEffect(() => {
    if (canStart) report(completed.split(","));
  }, [completed, canStart]);
}
