/*
 * Leads the owner through email forwarding: enter the address, follow the provider's instructions,
 * then test. No step number is stored; the view follows from the address, the provider and whether
 * testing has begun. Saving the address starts the provider lookup, whose result can be overruled
 * by hand. Finishing and skipping both end in `leave`, which tracks the outcome and completes the
 * step.
 */
import { useEffect, useState } from "react";
import { trackInstructionsOpened } from "@/channels/email/email-analytics";
import { useProviderDetection } from "@/channels/email/forwarding/instructions/use-provider-detection";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { useEffectiveTheme } from "@/foundation/theme/use-effective-theme";
import { track } from "@/services/analytics/analytics.instance";
import type { EmailProvider } from "@/services/fernholt/mailboxes/forwarding-emails.instance";
import { GoogleForwardingVerificationModal } from "../../../modals/forwarding-verification/GoogleForwardingVerificationModal";
import { useCompleteStep } from "../../flow/use-complete-step";
import { SetupPreview } from "../../preview/SetupPreview";
import { getSetupAsset } from "../../preview/setup-asset";
import { EmailEntrySubStep } from "./EmailEntrySubStep";
import { ProviderInstructionsSubStep } from "./ProviderInstructionsSubStep";
import { TestForwardingSubStep } from "./TestForwardingSubStep";

/**
 * The preview stays outside `SubSteps`, so state changes there don't render it again.
 */
export function EmailForwardingStep() {
  const theme = useEffectiveTheme();
  return (
    <>
      <SetupPreview
        type="asset"
        element="image"
        src={getSetupAsset("email-forwarding")[theme]}
        anchorBottom
        variant="inset"
      />
      <SubSteps />
    </>
  );
}

function SubSteps() {
  /** The support address, once it has been entered. */
  const [email, setEmail] = useState("");
  /** The provider chosen by hand, or null to choose again. */
  const [choice, setChoice] = useState<EmailProvider | null>();
  const [isTesting, setIsTesting] = useState(false);
  const { detectedProvider, isDetectingProvider } = useProviderDetection(email, "onboarding");
  // Undefined means that nothing was chosen by hand, so the detected provider applies. Null has to
  // win over it, which is why this isn't `??`: otherwise "Choose a different one" would lead
  // straight back to the detected provider.
  const provider = choice === undefined ? detectedProvider : choice;
  const { completeStep, isCompleting } = useCompleteStep();

  // Tracks only detected providers; a choice by hand is tracked where it is made.
  useEffect(() => {
    if (detectedProvider) trackInstructionsOpened("onboarding", "auto_detected");
  }, [detectedProvider]);

  // Without a provider, as when the owner skips at the picker, analytics gets `not_found`.
  function leave(isSkipped: boolean): void {
    track().setupFlowProviderStepCompleted({ is_skipped: isSkipped, email_provider: provider ?? "not_found" });
    completeStep(isSkipped ? { skipped: true } : undefined);
  }
  const exit = { isCompleting, onSkip: () => leave(true) };

  // The address form also covers the lookup, so the picker doesn't flash up before a provider is
  // found.
  if (!email || isDetectingProvider)
    return <EmailEntrySubStep {...exit} isDetecting={isDetectingProvider} onSubmit={setEmail} />;
  const startTesting = () => setIsTesting(true);
  // Testing needs a provider, so both are checked. The modal is mounted during the instructions
  // and the test alike, and its continue button starts the test just as the one in the
  // instructions does.
  return (
    <>
      {provider && isTesting ? (
        <TestForwardingSubStep {...exit} email={email} provider={provider} onFinish={() => leave(false)} />
      ) : (
        <ProviderInstructionsSubStep
          {...exit}
          provider={provider}
          onProviderChange={setChoice}
          onContinue={startTesting}
        />
      )}
      {/* The modals that open by themselves wait for the end of the wizard, but this one belongs to the instructions. */}
      {provider && (
        <ModalPortal>
          <GoogleForwardingVerificationModal onContinue={startTesting} />
        </ModalPortal>
      )}
    </>
  );
}
