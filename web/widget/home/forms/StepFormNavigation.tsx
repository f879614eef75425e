/*
 * Draws the button row of a step form. Going back calls the handler from the props, whereas going
 * forward has no handler here: that button is a submit button, so the form around the row decides
 * whether to advance or send.
 */
import styled from "@emotion/styled";
import { Send } from "@/icons/lib/Send";
import { WidgetActionButton } from "../../elements/buttons";
import { keepFocus } from "../../forms/fields/field-parts";
import { BackArrow, ForwardArrow } from "../../forms/steps/arrows";
import type { Localize } from "../../store/texts";

/**
 * The automatic margin pushes the submit button to the far end even on the first step, where no
 * back button stands before it.
 */
const Bar = styled.div<{ isViewWithTabs: boolean }>(({ isViewWithTabs, theme }) => ({
  display: "flex",
  gap: 8,
  padding: `8px 20px ${isViewWithTabs ? 12 : 20}px`,
  "> button": { width: "auto" },
  "> [data-quiet]": { background: theme.colors.surfaceDecorative },
  "> [type=submit]": { marginInlineStart: "auto" },
}));

interface StepFormNavigationProps {
  currentStepIndex: number;
  isLastStep: boolean;
  onMoveToPreviousStep: () => void;
  isViewWithTabs: boolean;
  localize: Localize;
}

export function StepFormNavigation({
  currentStepIndex,
  isLastStep,
  onMoveToPreviousStep,
  isViewWithTabs,
  localize,
}: StepFormNavigationProps) {
  // `undefined` drops the `data-quiet` attribute on the last step, so the decorative background
  // gives way to the primary variant.
  return (
    <Bar isViewWithTabs={isViewWithTabs} onMouseDown={keepFocus}>
      {currentStepIndex > 0 && (
        <WidgetActionButton variant="default" data-quiet onClick={onMoveToPreviousStep}>
          <BackArrow />
          {localize("previous")}
        </WidgetActionButton>
      )}
      <WidgetActionButton
        type="submit"
        data-quiet={isLastStep ? undefined : true}
        variant={isLastStep ? "primary" : "default"}
      >
        {localize(isLastStep ? "send" : "next")}
        {isLastStep ? <Send width={18} height={18} aria-hidden /> : <ForwardArrow />}
      </WidgetActionButton>
    </Bar>
  );
}
