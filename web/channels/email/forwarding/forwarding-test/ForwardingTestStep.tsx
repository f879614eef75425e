import { Button } from "@/design-system/button/Button";
import { Text } from "@/design-system/text/Text";
import { useUnmountEffect } from "@/foundation/react/use-unmount-effect";
import styles from "../setup/Setup.module.css";
import { SetupFooter } from "../setup/SetupFooter";
import { DEFAULT_ADDRESS_ID } from "../use-forwarding-addresses";
import { FORWARDING_TEST_DESCRIPTION, ForwardingTestStatus } from "./ForwardingTestStatus";
import { useForwardingTestControls } from "./use-forwarding-test-controls";
import { type ForwardingTestRequest, useForwardingTestRuntime } from "./use-forwarding-test-runtime";

interface ForwardingTestStepProps extends Pick<ForwardingTestRequest, "email" | "provider" | "flowSource"> {
  addressID: string;
  onBack: () => void;
  onClose: () => void;
}

export function ForwardingTestStep({ addressID, onBack, onClose, ...request }: ForwardingTestStepProps) {
  const { state, failureReason, primaryButton } = useForwardingTestControls({
    ...request,
    targetID: addressID,
    expectedMailboxID: addressID === DEFAULT_ADDRESS_ID ? null : addressID,
    placement: "setup_modal",
    onFinish: onClose,
    onSkip: onClose,
  });

  // A waiting test is left to run; the table shows it.
  useUnmountEffect(() => {
    const { test, clearForwardingTest } = useForwardingTestRuntime.getState();
    if (test?.state === "passed" || test?.state === "failed") clearForwardingTest(addressID);
  });

  return (
    <>
      <div className={styles.fields}>
        <Text>{FORWARDING_TEST_DESCRIPTION}</Text>
        <ForwardingTestStatus email={request.email} state={state} failureReason={failureReason} />
      </div>
      <SetupFooter step={3}>
        {state !== "passed" && <Button onClick={onBack}>Back</Button>}
        <Button kind={primaryButton.kind} autoFocus onClick={primaryButton.onClick}>
          {primaryButton.label}
        </Button>
      </SetupFooter>
    </>
  );
}
