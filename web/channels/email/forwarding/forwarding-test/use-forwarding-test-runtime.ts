import { create } from "zustand";
import { showToast } from "@/design-system/toast/toasts";
import { unwrap } from "@/foundation/http/api-client";
import { logError } from "@/foundation/observability/log-error";
import { track } from "@/services/analytics/analytics.instance";
import type { ForwardingEmail } from "@/services/fernholt/help-desk.types";
import { licensesQuery } from "@/services/fernholt/licenses/licenses.list";
import { type EmailProvider, forwardingEmailsClient } from "@/services/fernholt/mailboxes/forwarding-emails.instance";
import { mailboxes, subscribeToMailboxPushes } from "@/services/fernholt/mailboxes/mailboxes.list";
import { onTicketPush } from "@/services/fernholt/socket/ticket-pushes";
import type { ForwardingFlowSource } from "@/stores/settings/settings-modals";
import { FORWARDING_ADDRESS_SETUP_STEP } from "@/stores/settings/settings-modals";
import { settingsStore } from "@/stores/settings/use-settings-store";

const LONG_WAIT = 15_000;
const TIME_LIMIT = 60_000;

export type ForwardingFailureReason = NonNullable<ForwardingEmail["reason"]> | "notSent" | "timeout";

export interface ForwardingTest {
  targetID: string;
  state: "waiting" | "waiting_long" | "passed" | "failed";
  failureReason?: ForwardingFailureReason;
}

export interface ForwardingTestRequest {
  targetID: string;
  /** The support address that the test e-mail is sent to. */
  email: string;
  /** Null for the default inbox address. */
  expectedMailboxID: string | null;
  provider: EmailProvider | null;
  placement: "setup_modal" | "onboarding";
  flowSource: ForwardingFlowSource;
}

interface ForwardingTestRuntime {
  test?: ForwardingTest;
  /** Replaces the current test. */
  startTest: (request: ForwardingTestRequest) => void;
  retryTest: (request: ForwardingTestRequest) => void;
  clearForwardingTest: (targetID: string) => void;
}

let onOutcome: ((email: ForwardingEmail) => void) | undefined;

onTicketPush("forwardingEmails", ({ payload }) => {
  if (payload?.doc) onOutcome?.(payload.doc as ForwardingEmail);
});

type Report = (progress: Omit<ForwardingTest, "targetID">) => void;

/** Sends the test e-mail and reports its progress. Returns a function that stops the reports. */
function runTest({ email, expectedMailboxID }: ForwardingTestRequest, report: Report): () => void {
  let isStopped = false;
  // A push for a mailbox that was active before proves nothing: somebody may only have edited it.
  const wasActive = expectedMailboxID !== null && mailboxes.record.read(expectedMailboxID)?.isActive === true;
  const unsubscribe = subscribeToMailboxPushes(({ ID, isActive }) => {
    if (ID === expectedMailboxID && isActive && !wasActive) finish({ state: "passed" });
  });
  const timers = [
    setTimeout(() => report({ state: "waiting_long" }), LONG_WAIT),
    setTimeout(() => finish({ state: "failed", failureReason: "timeout" }), TIME_LIMIT),
  ];

  function stop(): void {
    isStopped = true;
    unsubscribe();
    timers.forEach(clearTimeout);
  }

  function finish(outcome: Parameters<Report>[0]): void {
    if (isStopped) return;
    stop();
    report(outcome);
    // Also after a failure: the push that the e-mail has arrived may have been missed.
    void mailboxes.list.invalidate();
    void licensesQuery.invalidate();
  }

  // Matched by mailbox rather than by id, because the push may overtake the response that names the id.
  onOutcome = ({ mailboxID, state, reason }) => {
    if (state && mailboxID === expectedMailboxID) finish({ state, failureReason: reason });
  };
  report({ state: "waiting" });
  unwrap(forwardingEmailsClient().create({ email, mailboxID: expectedMailboxID })).catch((error: unknown) => {
    logError("Failed to send the forwarding test e-mail:", error);
    finish({ state: "failed", failureReason: "notSent" });
  });
  return stop;
}

/** The dialog promises to keep checking after it has closed, so the outcome then comes as a toast. */
function announceOutcome({ email, placement }: ForwardingTestRequest, state: ForwardingTest["state"]): void {
  const { setupFlowStep } = settingsStore.getState().forwardingAddresses;
  if (placement !== "setup_modal" || setupFlowStep === FORWARDING_ADDRESS_SETUP_STEP.TEST) return;
  if (state === "passed") showToast({ kind: "success", content: `Forwarding from ${email} works.` });
  if (state === "failed") showToast({ kind: "error", content: `The forwarding test for ${email} failed.` });
}

/** The page's one forwarding test. It outlives the dialog that started it. */
export const useForwardingTestRuntime = create<ForwardingTestRuntime>()((set, get) => {
  let stop: (() => void) | undefined;
  const startAs = (action: string) => (request: ForwardingTestRequest) => {
    const { targetID, placement, flowSource, provider } = request;
    track().buttonClicked({ action, placement, email_forwarding_flow_source: flowSource, email_provider: provider });
    stop?.();
    stop = runTest(request, (progress) => {
      set({ test: { targetID, ...progress } });
      announceOutcome(request, progress.state);
    });
  };
  return {
    test: undefined,
    startTest: startAs("TEST_FORWARDING"),
    retryTest: startAs("RETRY_FORWARDING_TEST"),
    clearForwardingTest(targetID) {
      if (get().test?.targetID !== targetID) return;
      stop?.();
      set({ test: undefined });
    },
  };
});
