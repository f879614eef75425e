/*
 * Shows a form one step at a time, with progress, fading and a draft that lets the customer carry
 * on later. StepForm watches the draft and remounts StepFormFields when it disappears.
 * StepFormFields starts from the draft, saves it on each change and either moves on or finishes
 * when the current step is submitted. Steps change after a delay in which the old questions fade
 * out, so timers and the phase have to stay in agreement.
 */
import { keyframes } from "@emotion/react";
import styled from "@emotion/styled";
import { useEffect, useRef, useState } from "react";
import { FormProvider } from "react-hook-form";
import { useUpdateEffect } from "../../elements/behavior/effects";
import { focusFirstField } from "../../forms/FormContainer";
import { useAnswers, useWidgetForm } from "../../forms/form-state";
import { getFormDraft, saveFormDraft } from "../../store/drafts";
import { useWidgetSelector, useWidgetStore } from "../../store/store-context";
import type { Localize } from "../../store/texts";
import { ViewHeading } from "../view-parts";
import { QuestionInput } from "./QuestionInput";
import { StepFormNavigation } from "./StepFormNavigation";
import { StepsProgress } from "./StepsProgress";
import {
  type Answers,
  FADE_MS,
  FADE_STAGGER_MS,
  type FormStep,
  initialStepAnswers,
  stepChangeDelay,
  validateStep,
} from "./step-form-model";

const FINAL_SUBMIT_DELAY_MS = 300;

const Form = styled.form({ display: "flex", flex: 1, flexDirection: "column", minHeight: 0, margin: 0 });

const Scroller = styled.div({
  display: "flex",
  flex: 1,
  flexDirection: "column",
  gap: 18,
  padding: "4px 20px 8px",
  overflowY: "auto",
});

/**
 * There is no end frame, so the animation runs towards the element's own style.
 */
const fadeIn = keyframes({ from: { opacity: 0, transform: "translateY(6px)" } });

/**
 * Questions appear one after another: position 2 waits for 2 × FADE_STAGGER_MS. The "backwards"
 * fill applies the first frame during that wait; without it a question would be visible, vanish
 * and then fade in. The transition takes care of fading out when isShown turns false.
 */
const Fading = styled.div<{ position: number; isShown: boolean }>(({ position, isShown }) => ({
  opacity: isShown ? 1 : 0,
  transition: `opacity ${FADE_MS}ms ${position * FADE_STAGGER_MS}ms`,
  animation: `${fadeIn} ${FADE_MS}ms ease-out ${position * FADE_STAGGER_MS}ms backwards`,
}));

/**
 * Reads the live answers in a component of its own, rendered inside FormProvider, so that the
 * progress can follow the typing.
 */
function LiveProgress(props: { currentStepIndex: number; steps: FormStep[]; isAnimating: boolean }) {
  return <StepsProgress {...props} values={useAnswers<Answers>()} />;
}

interface StepFormProps {
  /** Names the draft of its answers. */
  name: string;
  steps: FormStep[];
  localize: Localize;
  onSubmit: (answers: Answers) => void;
  initialValues?: Answers;
  isViewWithTabs?: boolean;
}

/** Begins anew once its draft is gone, as when the customer has sent the form from another tab. */
export function StepForm(props: StepFormProps) {
  const hasDraft = useWidgetSelector((store) => getFormDraft(store, props.name) !== undefined);
  const [round, setRound] = useState(0);
  useUpdateEffect(() => {
    // Reacts to a draft that has gone; the first save of a new one passes through here without
    // effect.
    if (!hasDraft) setRound(round + 1);
  }, [hasDraft]);
  // A new key makes React discard the old step, phase and answers and mount the fields afresh.
  return <StepFormFields key={round} {...props} />;
}

function StepFormFields({ name, steps, localize, onSubmit, initialValues, isViewWithTabs = false }: StepFormProps) {
  const store = useWidgetStore();
  const [stepIndex, setStepIndex] = useState(() => getFormDraft(store, name)?.stepIndex ?? 0);
  const [phase, setPhase] = useState<"shown" | "changing" | "submitted">("shown");
  const stepChange = useRef<number>(undefined);
  const scroller = useRef<HTMLDivElement>(null);
  // A saved index may lie beyond the steps, for instance if the form now has fewer. The empty step
  // avoids a crash, and the >= below still counts it as the last one.
  const step = steps[stepIndex] ?? { questions: [] };
  const isLastStep = stepIndex >= steps.length - 1;

  const { form, handleSubmit, getAnswers } = useWidgetForm<Answers>({
    initialValues: initialStepAnswers(steps, getFormDraft(store, name)?.answers, initialValues),
    // Checks just the step on show, so questions further on don't block moving forward.
    validate: (answers) => validateStep(step, answers, localize),
    onChange: (answers) => saveFormDraft(store, name, { stepIndex, answers }),
    // The same submit event means "next" on earlier steps and "send" on the last.
    onSubmit: (answers) => (isLastStep ? finish(answers) : changeStep(1)),
  });

  // Going back calls this directly and so skips validation; going forward comes through the form's
  // submit.
  function changeStep(direction: 1 | -1) {
    // A second press during the fade replaces the first timer. Both count from the same stepIndex,
    // so two quick presses on step 0 lead to step 1 and not to step 2.
    clearTimeout(stepChange.current);
    setPhase("changing");
    stepChange.current = window.setTimeout(() => {
      // Keeps the index within the steps: with 3 steps, going on from 2 stays at 2, and going back
      // from 0 stays at 0.
      const nextIndex = Math.max(0, Math.min(stepIndex + direction, steps.length - 1));
      // Reads the answers when the delay is over, so anything typed during the fade is saved as
      // well.
      saveFormDraft(store, name, { stepIndex: nextIndex, answers: getAnswers() });
      setStepIndex(nextIndex);
      setPhase("shown");
    }, stepChangeDelay(step));
  }

  function finish(answers: Answers) {
    // Stops a second press of Enter from sending the form twice during the delay.
    if (phase === "submitted") return;
    // A step change still waiting would otherwise set the phase back to "shown" after the form was
    // submitted.
    clearTimeout(stepChange.current);
    setPhase("submitted");
    // Not cancelled on unmount: the customer has pressed "Send".
    setTimeout(() => onSubmit(answers), FINAL_SUBMIT_DELAY_MS);
  }

  // Unlike the final submit, a pending step change is dropped on unmount, so it can't write to the
  // draft afterwards.
  useEffect(() => () => clearTimeout(stepChange.current), []);
  // The fields of the previous step are gone after a change, and the focus with them, so it is
  // placed in the new step.
  useUpdateEffect(() => focusFirstField(scroller.current), [stepIndex]);

  const isShown = phase === "shown";
  return (
    <FormProvider {...form}>
      <Form noValidate onSubmit={handleSubmit}>
        <Scroller ref={scroller}>
          <LiveProgress currentStepIndex={stepIndex} steps={steps} isAnimating={phase === "submitted"} />
          {step.heading && (
            <Fading key={stepIndex} position={0} isShown={isShown}>
              <ViewHeading>{step.heading}</ViewHeading>
            </Fading>
          )}
          {step.questions.map((question, index) => (
            <Fading key={`${stepIndex}-${question.name}`} position={index + (step.heading ? 1 : 0)} isShown={isShown}>
              <QuestionInput {...question} localize={localize} />
            </Fading>
          ))}
        </Scroller>
        {phase !== "submitted" && (
          <StepFormNavigation
            currentStepIndex={stepIndex}
            isLastStep={isLastStep}
            onMoveToPreviousStep={() => changeStep(-1)}
            isViewWithTabs={isViewWithTabs}
            localize={localize}
          />
        )}
      </Form>
    </FormProvider>
  );
}
