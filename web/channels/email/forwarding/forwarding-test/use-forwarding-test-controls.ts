import {
  type ForwardingTest,
  type ForwardingTestRequest,
  useForwardingTestRuntime,
} from "./use-forwarding-test-runtime";

interface ControlsOptions extends ForwardingTestRequest {
  /** Leaves after a passed test. */
  onFinish: () => void;
  /** Leaves without one. */
  onSkip: () => void;
}

interface ControlButton {
  label: string;
  kind: "primary" | "secondary";
  onClick: () => void;
}

/** The state of one target's test, and the buttons that go with it. */
export function useForwardingTestControls({ onFinish, onSkip, ...request }: ControlsOptions) {
  const { test, startTest, retryTest } = useForwardingTestRuntime();
  const ownTest = test?.targetID === request.targetID ? test : undefined;
  const state: ForwardingTest["state"] | "idle" = ownTest?.state ?? "idle";
  const isInModal = request.placement === "setup_modal";
  const finishLabel = isInModal ? "Finish" : "Finish setup";
  const quietKind = isInModal ? "primary" : "secondary";
  const start = () => startTest(request);
  const retry = () => retryTest(request);

  const waitingButton: ControlButton = { label: finishLabel, kind: quietKind, onClick: onSkip };
  const primaryButtons: Record<typeof state, ControlButton> = {
    idle: { label: "Test forwarding", kind: "primary", onClick: start },
    waiting: waitingButton,
    waiting_long: waitingButton,
    passed: { label: finishLabel, kind: "primary", onClick: onFinish },
    failed: { label: "Retry test", kind: quietKind, onClick: retry },
  };
  const skipLabels: Partial<Record<typeof state, string>> = { idle: "Skip for now", failed: "Finish setup" };
  const skipLabel = isInModal ? undefined : skipLabels[state];

  return {
    state,
    failureReason: ownTest?.failureReason,
    start,
    retry,
    primaryButton: primaryButtons[state],
    secondaryButton: skipLabel ? { label: skipLabel, onClick: onSkip } : undefined,
  };
}
