/*
 * Derives a skill's switch state, need for setup and run count from its workflow, and runs the
 * switching with a pending state and messages. Cards and rows share it, and with it the same
 * guards.
 */
import { useAsyncAction } from "@/design-system/toast/use-async-action";
import { toggleWorkflowActivation } from "@/services/workflows/workflows.update";
import type { Workflow } from "@/services/workflows/workflows-api.types";
import { describeSwitch } from "../skill-texts";

interface CustomSkillToggleOptions {
  workflow: Workflow;
  /** The viewer may only read. */
  disabled: boolean;
}

export function useCustomSkillToggle({ workflow, disabled }: CustomSkillToggleOptions) {
  const { id, active, draft, related_workflow_id, executions } = workflow;
  const { run, isPending } = useAsyncAction();
  // A draft of a published skill needs no setup: the skill runs without it.
  const setupRequired = draft && !related_workflow_id;
  // Completed and failed runs are added up, so 7 and 2 give 9; missing executions give 0.
  return {
    enabled: active,
    setupRequired,
    runs: (executions?.completed ?? 0) + (executions?.failed ?? 0),
    isPending,
    onEnabledChange(next: boolean) {
      // Setup blocks only turning on; an active skill can still be turned off.
      if (disabled || next === active || (next && setupRequired)) return;
      void run(() => toggleWorkflowActivation({ id, active: next }, { awaitInvalidation: false }), {
        successMessage: describeSwitch(next),
        errorMessage: "Couldn't update skill.",
      });
    },
  };
}
