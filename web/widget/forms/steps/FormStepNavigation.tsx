/*
 * Draws the bar below a form step, with the progress ring first and the buttons at the end. It
 * holds no state: the caller passes the position, and the submitting flag comes from
 * react-hook-form's context, so the bar must be rendered inside the form. The forward button is a
 * submit button on middle steps as well as on the last one, which lets the form validate before
 * its submit handler moves on or sends.
 */
import styled from "@emotion/styled";
import { useFormState } from "react-hook-form";
import { WidgetActionButton } from "../../elements/buttons";
import type { Localize } from "../../store/texts";
import { keepFocus } from "../fields/field-parts";
import { BackArrow, ForwardArrow } from "./arrows";
import { StepProgressRing } from "./StepProgressRing";

const Bar = styled.div({ display: "flex", alignItems: "center", gap: 12 });

/**
 * Next to the ring, buttons keep their own width; without it they stretch. The icon-only selector
 * is more specific, so arrows stay 44px wide either way.
 */
const Buttons = styled.div<{ isAtEnd: boolean }>(({ isAtEnd }) => ({
  display: "flex",
  flex: 1,
  justifyContent: "flex-end",
  gap: 8,
  minWidth: 0,
  "> button": isAtEnd ? { width: "auto" } : { flex: 1 },
  "> [data-icon-only]": { flex: "none", width: 44, padding: 0 },
}));

interface FormStepNavigationProps {
  stepIndex: number;
  totalSteps: number;
  isLastStep: boolean;
  onMoveToPreviousStep: () => void;
  localize: Localize;
  submitLabel: string;
}

export function FormStepNavigation({
  stepIndex,
  totalSteps,
  isLastStep,
  onMoveToPreviousStep,
  localize,
  submitLabel,
}: FormStepNavigationProps) {
  const { isSubmitting } = useFormState();
  // On an earlier step a submit only leads to the next step, so no pending state is shown there.
  const isSending = isLastStep && isSubmitting;
  const hasSteps = totalSteps > 1;
  return (
    <Bar>
      {hasSteps && <StepProgressRing stepNumber={stepIndex + 1} totalSteps={totalSteps} />}
      <Buttons isAtEnd={hasSteps} onMouseDown={keepFocus}>
        {hasSteps && stepIndex > 0 && (
          <WidgetActionButton
            variant="default"
            data-icon-only
            aria-label={localize("previous")}
            disabled={isSending}
            onClick={onMoveToPreviousStep}
          >
            <BackArrow />
          </WidgetActionButton>
        )}
        <WidgetActionButton
          type="submit"
          data-icon-only={isLastStep ? undefined : true}
          aria-label={isLastStep ? submitLabel : localize("next")}
          pending={isSending}
        >
          {isLastStep ? submitLabel : <ForwardArrow />}
        </WidgetActionButton>
      </Buttons>
    </Bar>
  );
}
