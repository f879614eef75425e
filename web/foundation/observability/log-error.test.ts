/*
 * Checks that console and monitoring each get their share of a failure: the console gets the
 * message and any error, monitoring gets the error or, without one, a new error made from the
 * message.
 */
import { afterEach, expect, it, vi } from "vitest";
import { logError } from "./log-error";
import { installErrorMonitoring } from "./observability.instance";

afterEach(() => {
  // The client is module state, so it would otherwise stay installed for later tests.
  installErrorMonitoring(null);
  vi.restoreAllMocks();
});

it("reports the error to monitoring, and the message only when there is no error", () => {
  const log = vi.spyOn(console, "error").mockReturnValue();
  const captureException = vi.fn();
  installErrorMonitoring({ captureException });
  const error = new TypeError("Broken");

  logError("Failed to save:", error, { tags: { area: "chats" } });
  logError("The list is not cached");

  expect(log.mock.calls).toEqual([["Failed to save:", error], ["The list is not cached"]]);
  expect(captureException.mock.calls).toEqual([
    [error, { tags: { area: "chats" } }],
    [new Error("The list is not cached"), undefined],
  ]);
});
