import { track } from "@/services/analytics/analytics.instance";
import { useChecklistEventProperties } from "../model/use-checklist-event-properties";
import { useStepCardState } from "./step-card-state";

/** Reports a press on a button of the step's card, by default under the step's own name. */
export function useReportStepAction() {
  const properties = useChecklistEventProperties();
  const { stepKey, isDone } = useStepCardState();
  return (name: string = stepKey) =>
    track().onboardingChecklistStepActionPerformed({ ...properties, step_name: name, is_step_completed: isDone });
}
