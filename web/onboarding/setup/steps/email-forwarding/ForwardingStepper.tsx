/*
 * Marks the current one of the three stages of email forwarding.
 */
import { Stepper } from "@/design-system/steps/Stepper";

export const ForwardingStepper = ({ activeStep }: { activeStep: 1 | 2 | 3 }) => (
  <Stepper activeStep={activeStep} steps={3} aria-label="Fernholt onboarding setup progress" />
);
