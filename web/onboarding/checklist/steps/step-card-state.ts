import { createContext, use } from "react";
import type { ChecklistStepKey } from "@/services/onboarding/checklist-step-keys";

interface StepCardState {
  stepKey: ChecklistStepKey;
  isDone: boolean;
  isSkipped: boolean;
  isExpanded: boolean;
  toggle: () => void;
  /** Called after the user has skipped the step. */
  onSkip: () => void;
}

export const StepCardContext = createContext<StepCardState | null>(null);

/** The state that the list gives to the card of each step. */
export function useStepCardState(): StepCardState {
  const state = use(StepCardContext);
  if (!state) throw new Error("A checklist step must be inside a ChecklistStepList");
  return state;
}
