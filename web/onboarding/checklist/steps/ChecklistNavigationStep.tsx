import type { ComponentProps, ReactNode } from "react";
import { useNavigate } from "react-router";
import { onboardingChecklistReferrer } from "@/foundation/paths/onboarding-paths";
import { ChecklistStepCard } from "./ChecklistStepCard";
import { StepButton } from "./StepButton";

interface ChecklistNavigationStepProps extends Omit<ComponentProps<typeof ChecklistStepCard>, "action"> {
  actionLabel: string;
  path: string;
  /** Added to the location state of the navigation. */
  state?: Record<string, unknown>;
  /** Beside the button. */
  children?: ReactNode;
}

/** A step whose button leads to the screen where it is done. */
export function ChecklistNavigationStep({ actionLabel, path, state, children, ...card }: ChecklistNavigationStepProps) {
  const navigate = useNavigate();
  return (
    <ChecklistStepCard
      {...card}
      action={
        <>
          <StepButton onClick={() => void navigate(path, { state: { ...onboardingChecklistReferrer, ...state } })}>
            {actionLabel}
          </StepButton>
          {children}
        </>
      }
    />
  );
}
