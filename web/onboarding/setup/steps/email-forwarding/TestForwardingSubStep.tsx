/*
 * Draws the sub-step in which the owner tests e-mail forwarding. useForwardingTestControls
 * supplies the test's state and decides which buttons there are; the component maps them onto the
 * step layout and hands state and failureReason to the status display. onFinish and onSkip go into
 * the hook, so the ways out of the step run through its buttons.
 */
import {
  FORWARDING_TEST_DESCRIPTION,
  ForwardingTestStatus,
} from "@/channels/email/forwarding/forwarding-test/ForwardingTestStatus";
import { useForwardingTestControls } from "@/channels/email/forwarding/forwarding-test/use-forwarding-test-controls";
import type { EmailProvider } from "@/services/fernholt/mailboxes/forwarding-emails.instance";
import { SetupStepLayout } from "../../layout/SetupStepLayout";
import { ForwardingStepper } from "./ForwardingStepper";

interface TestForwardingSubStepProps {
  email: string;
  provider: EmailProvider;
  isCompleting: boolean;
  onFinish: () => void;
  onSkip: () => void;
}

export function TestForwardingSubStep({ email, provider, isCompleting, onFinish, onSkip }: TestForwardingSubStepProps) {
  const { state, failureReason, primaryButton, secondaryButton } = useForwardingTestControls({
    targetID: `onboarding:${email}`,
    email,
    expectedMailboxID: null,
    provider,
    placement: "onboarding",
    flowSource: "onboarding",
    onFinish,
    onSkip,
  });
  // While the step completes, the spinner sits on the button that leads out. A lone primary button
  // spins itself; with two buttons the secondary one spins and the primary is disabled, so it
  // can't be clicked meanwhile.
  return (
    <SetupStepLayout
      banner={<ForwardingStepper activeStep={3} />}
      title="Test your forwarding setup"
      description={FORWARDING_TEST_DESCRIPTION}
      // With two buttons, only the second one leaves the step.
      primaryButton={{
        children: primaryButton.label,
        kind: primaryButton.kind,
        autoFocus: true,
        loading: isCompleting && !secondaryButton,
        disabled: isCompleting && secondaryButton !== undefined,
        onClick: primaryButton.onClick,
      }}
      secondaryButton={
        secondaryButton && {
          children: secondaryButton.label,
          loading: isCompleting,
          onClick: secondaryButton.onClick,
        }
      }
    >
      <ForwardingTestStatus email={email} state={state} failureReason={failureReason} />
    </SetupStepLayout>
  );
}
