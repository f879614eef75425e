import { Alert } from "@/design-system/alert/Alert";
import { Flex } from "@/design-system/flex/Flex";
import { Input } from "@/design-system/input/Input";
import { Loader } from "@/design-system/loader/Loader";
import { Text } from "@/design-system/text/Text";
import type { ForwardingFailureReason, ForwardingTest } from "./use-forwarding-test-runtime";

const FAILURES: Record<ForwardingFailureReason, string> = {
  notSent: "We couldn't send the test email. Check your connection and try again.",
  timeout: "The test email didn't come back. Check that forwarding is turned on and goes to the right address.",
  bounced: "Your support address refused the test email. Check that it's spelled correctly.",
  wrongMailbox:
    "The test email arrived through another forwarding address. Check where your support address forwards to.",
};

/** What the test does, for the screens that offer it. */
export const FORWARDING_TEST_DESCRIPTION =
  "We'll send a test email to your support email address. If forwarding is set up correctly, a ticket will appear in your Ruxo inbox.";

interface ForwardingTestStatusProps extends Pick<ForwardingTest, "failureReason"> {
  email: string;
  state: ForwardingTest["state"] | "idle";
}

export function ForwardingTestStatus({ email, state, failureReason = "timeout" }: ForwardingTestStatusProps) {
  if (state === "idle") return <Input labelText="Your support email" value={email} readOnly />;
  if (state === "passed") {
    return (
      <Alert kind="success" title="Forwarding works">
        Emails sent to <b>{email}</b> now appear as tickets.
      </Alert>
    );
  }
  if (state === "failed") {
    return (
      <Alert kind="error" title="Forwarding test failed">
        {FAILURES[failureReason]}
      </Alert>
    );
  }
  return (
    <Flex role="status" alignItems="center" gap="var(--spacing-3)">
      <Loader size="sm" aria-hidden />
      <Text>
        Waiting for the test email sent to <b>{email}</b>…
        {state === "waiting_long" && " It's taking longer than usual. You can finish now; we'll keep checking."}
      </Text>
    </Flex>
  );
}
