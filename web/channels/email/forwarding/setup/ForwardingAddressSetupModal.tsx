/*
 * Shows the dialog in which a forwarding address is set up or edited. The settings store holds the
 * current step and closes the dialog, while `SetupSteps` turns that step and the row into the
 * address form, the instructions or the test. The address form reports its state up to the modal,
 * which uses it to ask before unsaved input is lost. Provider detection and the user's own choice
 * live above the individual steps, so both survive moving back and forth.
 */
import { Suspense, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { useGuardedClose } from "@/design-system/discard-changes-modal/use-guarded-close";
import { Modal } from "@/design-system/modal/Modal";
import { ModalPortal } from "@/design-system/modal/ModalPortal";
import { AnimatedHeight } from "@/design-system/motion/AnimatedHeight";
import { Text } from "@/design-system/text/Text";
import type { EmailProvider } from "@/services/fernholt/mailboxes/forwarding-emails.instance";
import { FORWARDING_ADDRESS_SETUP_STEP as STEP } from "@/stores/settings/settings-modals";
import { useSettingsStore } from "@/stores/settings/use-settings-store";
import { RowsSkeleton } from "../../RowsSkeleton";
import { ForwardingTestStep } from "../forwarding-test/ForwardingTestStep";
import { ForwardingInstructions } from "../instructions/ForwardingInstructions";
import { useProviderDetection } from "../instructions/use-provider-detection";
import type { ForwardingAddressRow } from "../use-forwarding-addresses";
import { type AddressState, AddressStep, UNTOUCHED } from "./AddressStep";
import styles from "./Setup.module.css";
import { SetupFooter } from "./SetupFooter";

interface SetupModalProps {
  /** Absent for an address that hasn't been created yet. */
  row: ForwardingAddressRow | undefined;
  /** Leads through all three steps; otherwise only the address is edited. */
  isSetupFlow: boolean;
}

export function ForwardingAddressSetupModal({ row, isSetupFlow }: SetupModalProps) {
  const closeModal = useSettingsStore((state) => state.forwardingAddresses.closeModal);
  // Starts as untouched and is filled by `AddressStep`. It is kept here because the modal's close
  // handler sits outside the steps.
  const [{ isSaving, isDirty }, setAddressState] = useState(UNTOUCHED);
  const { close, question } = useGuardedClose({ hasChanges: isDirty, isSaving, onClose: closeModal });
  const title = isSetupFlow ? (
    <>
      Set up email forwarding
      <Text size="sm" className={styles.subtitle}>
        Your emails stay untouched. We'll turn copies of your emails into tickets.
      </Text>
    </>
  ) : (
    `Edit ${row?.isDefault ? "default" : "forwarding"} address`
  );
  // The `Suspense` boundary is inside the modal, so the title and the close button stay in place
  // while the steps load their data. A press on the overlay doesn't close the dialog; closing from
  // the modal itself goes through the guarded `close`.
  return (
    <ModalPortal>
      <Modal title={title} size="medium" closeOnOverlayPress={false} onClose={close}>
        <AnimatedHeight>
          <Suspense fallback={<RowsSkeleton rows={3} />}>
            <SetupSteps row={row} isSetupFlow={isSetupFlow} onStateChange={setAddressState} />
          </Suspense>
        </AnimatedHeight>
        {question}
      </Modal>
    </ModalPortal>
  );
}

interface SetupStepsProps extends SetupModalProps {
  onStateChange: (state: AddressState) => void;
}

/**
 * Keeps its hooks above the early returns, so they run in the same order whichever step is shown.
 */
function SetupSteps({ row, isSetupFlow, onStateChange }: SetupStepsProps) {
  const { setupFlowStep, setupFlowSource, setSetupFlowStep, closeModal } = useSettingsStore(
    (state) => state.forwardingAddresses,
  );
  // Empty until the support address is saved. With a requested test step and no saved address, the
  // set-up therefore still shows the address step.
  const email = row?.address.description ?? "";
  // The later steps need the support address, whichever step another screen has asked for.
  const step = isSetupFlow && email ? setupFlowStep : STEP.ADDRESS;
  // A plain edit passes an empty address, so it starts no lookup.
  const { detectedProvider, isDetectingProvider } = useProviderDetection(isSetupFlow ? email : "", setupFlowSource);
  // Stores the address together with the choice, so the choice counts only for the address it was
  // made for.
  const [chosen, setChosen] = useState<{ email: string; provider: EmailProvider | null }>();
  // The user's choice wins over detection, even when it is `null`. If the user picks Outlook and
  // then goes back and saves another support address, the stored address no longer matches and the
  // detected provider applies again.
  const provider = chosen?.email === email ? chosen.provider : detectedProvider;

  // The check for `row` also guarantees to the code below that there is an address to show and to
  // test.
  if (!row || step === STEP.ADDRESS)
    return <AddressStep row={row} isSetupFlow={isSetupFlow} onStateChange={onStateChange} onCancel={closeModal} />;
  if (step === STEP.TEST) {
    return (
      <ForwardingTestStep
        addressID={row.addressID}
        email={email}
        provider={provider}
        flowSource={setupFlowSource}
        onBack={() => setSetupFlowStep(STEP.INSTRUCTIONS)}
        onClose={closeModal}
      />
    );
  }
  // Step 2 of 3. Its buttons only move the step in the store, since there is nothing to save here.
  return (
    <>
      <ForwardingInstructions
        forwardingAddress={row.address.email}
        usage="setup_modal"
        focusedProvider={provider}
        isDetectingProvider={isDetectingProvider}
        showProviderPicker
        onProviderChange={(provider) => setChosen({ email, provider })}
      />
      <SetupFooter step={2}>
        <Button onClick={() => setSetupFlowStep(STEP.ADDRESS)}>Back</Button>
        <Button kind="primary" onClick={() => setSetupFlowStep(STEP.TEST)}>
          Continue
        </Button>
      </SetupFooter>
    </>
  );
}
