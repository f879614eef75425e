/*
 * Shows how far the visitor has come through a step form, as an ordered list of round badges
 * joined by short lines. `StepsProgress` turns the current index and the answers into a fill share
 * and a finished flag for each step, and `StepBadge` draws a check mark or a numbered ring from
 * them.
 */
import styled from "@emotion/styled";
import { Check } from "@/icons/lib/Check";
import { ProgressRing } from "../../forms/steps/StepProgressRing";
import { type Answers, type FormStep, stepFillPart } from "./step-form-model";

const Steps = styled.ol(({ theme }) => ({
  display: "flex",
  justifyContent: "center",
  margin: 0,
  padding: 0,
  listStyle: "none",
  li: { display: "flex", alignItems: "center" },
  "li + li::before": {
    content: '""',
    width: 32,
    height: 2,
    margin: "0 6px",
    borderRadius: 1,
    background: theme.colors.borderSubtle,
  },
}));

/**
 * Children share one grid cell, which lays the step number over the middle of its ring.
 */
const Badge = styled.span<{ isFinished: boolean }>(({ isFinished, theme }) => ({
  display: "grid",
  placeItems: "center",
  width: 30,
  height: 30,
  borderRadius: "50%",
  background: isFinished ? theme.colors.success : "transparent",
  color: isFinished ? theme.colors.successContrast : theme.colors.primaryTextColor,
  fontSize: 13,
  fontWeight: 600,
  transition: "background 200ms",
  "> *": { gridArea: "1 / 1" },
}));

export function StepBadge({
  fillPart,
  isFinished,
  stepIndex,
}: {
  fillPart: number;
  isFinished: boolean;
  stepIndex: number;
}) {
  return (
    <Badge isFinished={isFinished}>
      {isFinished ? (
        <Check width={18} height={18} aria-label={String(stepIndex + 1)} />
      ) : (
        <>
          <ProgressRing size={30} fraction={fillPart} />
          <span>{stepIndex + 1}</span>
        </>
      )}
    </Badge>
  );
}

interface StepsProgressProps {
  currentStepIndex: number;
  steps: FormStep[];
  values: Answers;
  /** The last step was submitted and the form is fading out. */
  isAnimating: boolean;
}

/**
 * With three steps and `currentStepIndex` 1, the first badge is a check and the other two are
 * rings filled by their own answers. `isAnimating` finishes the last badge too, although the index
 * still points at it.
 */
export function StepsProgress({ currentStepIndex, steps, values, isAnimating }: StepsProgressProps) {
  return (
    <Steps>
      {[...steps.entries()].map(([index, step]) => (
        <li key={index} aria-current={index === currentStepIndex ? "step" : undefined}>
          <StepBadge
            stepIndex={index}
            fillPart={stepFillPart(step, index, currentStepIndex, values)}
            isFinished={isAnimating || index < currentStepIndex}
          />
        </li>
      ))}
    </Steps>
  );
}
