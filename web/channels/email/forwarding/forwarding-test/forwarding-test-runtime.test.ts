import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { dispatchTicketPush } from "@/services/fernholt/socket/ticket-pushes";
import { partOf } from "@/testing/part-of";
import { useForwardingTestRuntime } from "./use-forwarding-test-runtime";

vi.mock(import("@/services/fernholt/mailboxes/forwarding-emails.instance"), () => ({
  forwardingEmailsClient: () =>
    partOf({ create: async () => ({ result: { ID: "e1" }, error: null, response: new Response() }) }),
}));

const getTest = () => useForwardingTestRuntime.getState().test;
const start = (mailboxID: string) =>
  useForwardingTestRuntime.getState().startTest({
    targetID: mailboxID,
    expectedMailboxID: mailboxID,
    email: "help@shop.example",
    provider: null,
    placement: "setup_modal",
    flowSource: "settings",
  });
const pushMailbox = (ID: string, isActive: boolean) =>
  dispatchTicketPush({ type: "push", target: "mailboxes", action: "update", payload: { doc: { ID, isActive } } });

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("a test without a response takes long after 15 seconds and fails after 60", () => {
  start("a");
  vi.advanceTimersByTime(15_000);
  expect(getTest()?.state).toBe("waiting_long");
  vi.advanceTimersByTime(45_000);
  expect(getTest()).toMatchObject({ state: "failed", failureReason: "timeout" });
});

test("a new test ignores the timers and pushes of the one it replaced", () => {
  start("b");
  vi.advanceTimersByTime(59_000);
  start("c");
  pushMailbox("b", true);
  pushMailbox("c", false);
  vi.advanceTimersByTime(2000);
  expect(getTest()).toEqual({ targetID: "c", state: "waiting" });
  pushMailbox("c", true);
  vi.advanceTimersByTime(60_000);
  expect(getTest()).toEqual({ targetID: "c", state: "passed" });
});
