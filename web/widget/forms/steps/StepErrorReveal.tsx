/*
 * Renders nothing and only acts when the step index changes: it waits one animation frame, then
 * asks the form to reveal errors for the step's filled-in fields and lets the browser report the
 * first invalid input.
 */
import { useLatest } from "@/foundation/react/use-latest";
import { useUpdateEffect } from "../../elements/behavior/effects";
import type { FormAnswers, WidgetFormField } from "../../store/records.types";
import { isEmptyAnswer } from "../form-answers";
import { useAnswers, useRevealError } from "../form-state";

interface StepErrorRevealProps {
  stepIndex: number;
  stepFields: WidgetFormField[];
  getStepNode: (stepIndex: number) => Element | null;
}

/** On arriving at a step, shows what is wrong with the answers that it already has. Empty fields stay quiet. */
export function StepErrorReveal(props: StepErrorRevealProps) {
  // The frame callback reads the newest props and answers through this ref, so the effect can
  // depend on the step alone and typing does not trigger it.
  const latest = useLatest({ ...props, answers: useAnswers<FormAnswers>(), revealError: useRevealError() });

  useUpdateEffect(() => {
    const frame = requestAnimationFrame(() => {
      const { stepIndex, stepFields, getStepNode, answers, revealError } = latest.current;
      for (const { name } of stepFields) if (!isEmptyAnswer(answers[name])) revealError(name);
      getStepNode(stepIndex)?.querySelector<HTMLInputElement>("input:invalid")?.reportValidity();
    });
    // Leaving the step before the frame runs cancels the check.
    return () => cancelAnimationFrame(frame);
  }, [props.stepIndex]);

  return null;
}
