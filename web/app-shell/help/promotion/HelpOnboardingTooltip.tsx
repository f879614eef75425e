/*
 * Shows the tooltip that introduces the help menu, once useHelpOnboardingTooltip says so, and
 * passes its state up through two callbacks. Closing and the button are left to the parent:
 * neither hides the tooltip from in here.
 */
import { useEffect } from "react";
import { Button } from "@/design-system/button/Button";
import { FloatingPortal } from "@/design-system/floating/FloatingPortal";
import { TooltipCopilot } from "@/design-system/tooltip-copilot/TooltipCopilot";
import { useHelpOnboardingTooltip } from "./use-help-onboarding-tooltip";

interface HelpOnboardingTooltipProps {
  referenceElement: HTMLElement;
  onClose: () => void;
  onCtaClick: () => void;
  /** Also true while the tooltip is still to come. */
  onActiveChange: (isActive: boolean) => void;
  onShownChange: (isShown: boolean) => void;
}

export function HelpOnboardingTooltip(props: HelpOnboardingTooltipProps) {
  const { referenceElement, onClose, onCtaClick, onActiveChange, onShownChange } = props;
  const { isShown, isActive } = useHelpOnboardingTooltip();
  // The cleanup reports false on unmounting, so the parent doesn't stay stuck on true. Callbacks
  // should keep their identity between renders, or each render would report false and then the
  // value again.
  useEffect(() => {
    onActiveChange(isActive);
    return () => onActiveChange(false);
  }, [isActive, onActiveChange]);
  useEffect(() => {
    onShownChange(isShown);
    return () => onShownChange(false);
  }, [isShown, onShownChange]);

  // This comes after the effects, since hooks must run on every render.
  if (!isShown) return null;
  return (
    <FloatingPortal>
      <TooltipCopilot
        isVisible
        placement="right-end"
        floatingStrategy="fixed"
        referenceElement={referenceElement}
        title="Help is here now"
        text="Chat with us, find answers and see what's new in one place."
        onClose={onClose}
        footer={
          <Button kind="primary" size="sm" onClick={onCtaClick}>
            Take a look
          </Button>
        }
      />
    </FloatingPortal>
  );
}
