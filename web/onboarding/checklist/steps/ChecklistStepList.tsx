/*
 * Shows the user's steps for which the config has an entry, and keeps the key of the open one, or
 * null. Each card gets its state and callbacks through the context, so a toggle or a skip inside a
 * card ends up here, and the preview follows the same key.
 */
import { useState } from "react";
import type { ChecklistStepKey } from "@/services/onboarding/checklist-step-keys";
import {
  type ChecklistStep,
  isChecklistStepCompleted,
  isTrackedChecklistStep,
  useOwnChecklistSteps,
} from "../model/checklist-steps";
import styles from "./ChecklistStepList.module.css";
import type { ChecklistConfig } from "./checklist-config";
import { StepCardContext } from "./step-card-state";

interface ChecklistStepListProps {
  config: ChecklistConfig;
  "aria-label"?: string;
  "aria-labelledby"?: string;
  /** Decides whether a step counts as done; by default its status does. */
  isStepDone?: (step: ChecklistStep) => boolean;
}

const isCompleted = ({ status }: ChecklistStep) => isChecklistStepCompleted(status);

/** The steps of a checklist, one of them open, with a preview of that one beside them. */
export function ChecklistStepList({ config, isStepDone = isCompleted, ...label }: ChecklistStepListProps) {
  const steps = useOwnChecklistSteps().filter(({ key }) => config.steps[key]);
  // A mocked step counts as done, whatever isStepDone says.
  const isDone = (step: ChecklistStep) => step.mocked || isStepDone(step);
  // Searches from the top. `after` leaves out the step just skipped, whose status may still be the
  // old one here: with the first step done and the second just skipped, the third opens.
  const findNext = (after?: ChecklistStepKey) =>
    steps.find((step) => step.key !== after && !isDone(step) && step.status !== "skipped")?.key ?? null;
  // Runs at the first render only, so a step that gets done later stays open.
  const [openStep, setOpenStep] = useState(findNext);
  const Preview = openStep ? config.steps[openStep]?.Preview : undefined;

  return (
    <div className={styles.layout}>
      <ol {...label} className={styles.steps}>
        {steps.map((step) => {
          const { key, status } = step;
          const Card = config.steps[key]?.Card;
          const isExpanded = key === openStep;
          return (
            Card && (
              <StepCardContext
                key={key}
                value={{
                  stepKey: key,
                  isDone: isDone(step),
                  isSkipped: status === "skipped",
                  isExpanded,
                  // Clicking the open step closes it and leaves none open; an untracked step
                  // doesn't react.
                  toggle: () => isTrackedChecklistStep(step) && setOpenStep(isExpanded ? null : key),
                  // The user may have opened another step in the meantime.
                  onSkip: () => isExpanded && setOpenStep(findNext(key)),
                }}
              >
                <Card status={status} />
              </StepCardContext>
            )
          );
        })}
      </ol>
      <div className={styles.preview}>{Preview && <Preview key={openStep} />}</div>
    </div>
  );
}
