/*
 * Walks the user through the two steps of Gmail forwarding in a single modal. The hook supplies
 * the step, the visibility and the handlers, and the component only picks the matching text and
 * button. Confirming opens Google's page in another window and moves the step to `finish`, while
 * the progress display follows once the user is back to see it.
 */
import { type ReactNode, useId } from "react";
import { Button } from "@/design-system/button/Button";
import { Heading } from "@/design-system/heading/Heading";
import { Modal } from "@/design-system/modal/Modal";
import { ModalCloseButton } from "@/design-system/modal/ModalCloseButton";
import { Stepper } from "@/design-system/steps/Stepper";
import { Text } from "@/design-system/text/Text";
import { buildFernholtMailboxAddress } from "@/services/fernholt/licenses/build-fernholt-mailbox-address";
import styles from "./GoogleForwardingVerificationModal.module.css";
import { useAdvanceInView } from "./use-advance-in-view";
import { useGoogleForwardingVerification, type VerificationOptions } from "./use-google-forwarding-verification";

interface StepContent {
  title: string;
  body: ReactNode;
  button: ReactNode;
}

/** Shows itself while a request of Gmail's is waiting. */
export function GoogleForwardingVerificationModal(options: VerificationOptions) {
  const titleId = useId();
  const { isVisible, step, licenseID, isSaving, dismiss, confirmAddress, continueToTesting } =
    useGoogleForwardingVerification(options);
  // Text and button change at once with the step, but the stepper stays at 1 until this window has
  // been in view for a moment. A modal that mounts on `finish` shows 2 from the start.
  const hasAdvanced = useAdvanceInView(step === "finish");
  // Has to stay below the hooks, which must run in the same order whether or not the modal shows.
  if (!isVisible) return null;

  // Keyed by the step type, so a further step doesn't compile without its content.
  const contents: Record<typeof step, StepContent> = {
    verify: {
      title: "Confirm your forwarding address",
      body: "This verifies the address was added to Gmail. You'll still need to turn on forwarding in Gmail's settings.",
      button: (
        <Button kind="primary" className={styles.button} onClick={confirmAddress}>
          Confirm address
        </Button>
      ),
    },
    finish: {
      title: "Turn on forwarding in Gmail",
      body: (
        <>
          Refresh Gmail's forwarding settings, select <strong>Forward a copy of incoming mail to,</strong> choose or
          paste <strong>{licenseID === undefined ? "" : buildFernholtMailboxAddress(String(licenseID))}</strong>, and
          save.
        </>
      ),
      button: (
        <Button kind="primary" className={styles.button} loading={isSaving} onClick={continueToTesting}>
          Continue to testing
        </Button>
      ),
    },
  };
  const { title, body, button } = contents[step];
  // The built-in close button is hidden because the header places its own beside the stepper. Both
  // that button and the overlay call `dismiss`, so either way the request is put aside.
  return (
    <Modal
      variant="fullSpaceContent"
      size="small"
      hideCloseButton
      closeOnOverlayPress
      aria-labelledby={titleId}
      onClose={dismiss}
    >
      <div className={styles.header}>
        <Stepper aria-label="Gmail forwarding setup progress" steps={2} activeStep={hasAdvanced ? 2 : 1} />
        <ModalCloseButton onClick={dismiss} />
      </div>
      <div className={styles.content}>
        <Heading as="h2" size="md" id={titleId}>
          {title}
        </Heading>
        <Text as="div">{body}</Text>
        {button}
      </div>
    </Modal>
  );
}
