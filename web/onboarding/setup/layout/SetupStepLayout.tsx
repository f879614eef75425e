import type { ComponentProps } from "react";
import { useWindowResize } from "@/design-system/measurement/use-window-resize";
import { StepFrame } from "@/design-system/steps/StepFrame";
import { setupMobileBreakpoint } from "../flow/filter-setup-steps";
import { useSetupStep } from "../flow/SetupStepProvider";
import { useSetupLayout } from "./setup-layout-context";

/** The frame of every step of the wizard. Its buttons move to the bottom of a narrow window. */
export function SetupStepLayout(props: Omit<ComponentProps<typeof StepFrame>, "isLastStep" | "actionsContainer">) {
  const { isLastStep } = useSetupStep();
  const layout = useSetupLayout();
  const isNarrow = useWindowResize(setupMobileBreakpoint);
  return <StepFrame {...props} isLastStep={isLastStep} actionsContainer={isNarrow ? layout?.actionsBar : null} />;
}
