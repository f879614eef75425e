import type { ComponentType } from "react";
import type { ChecklistStepKey } from "@/services/onboarding/checklist-step-keys";
import type { ChecklistStepStatus } from "../model/checklist-steps";

interface ChecklistStepView {
  /** Composed of a `ChecklistStepCard`. */
  Card: ComponentType<{ status: ChecklistStepStatus }>;
  /** Shown beside the list while the step is open. */
  Preview?: ComponentType;
}

/** What a checklist shows of each step. Steps without an entry aren't shown. */
export interface ChecklistConfig {
  steps: Partial<Record<ChecklistStepKey, ChecklistStepView>>;
}
