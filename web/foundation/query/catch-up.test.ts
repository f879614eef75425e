/*
 * Runs `catchUpOn` on a mounted query that the server keeps refusing, and counts requests and
 * warnings to show that a final error ends the catch-up after one attempt.
 */
import { QueryObserver } from "@tanstack/react-query";
import { expect, onTestFinished, test, vi } from "vitest";
import { ApiError } from "../http/api-error";
import { catchUpOn } from "./catch-up";
import { queryClient } from "./query-client.instance";

test("a refusal of what is on screen is left to that screen, and is neither logged nor retried", async () => {
  const warn = vi.spyOn(console, "warn");
  onTestFinished(() => warn.mockRestore());
  const refusal = new ApiError("Forbidden", { status: 403, type: "http" });
  const queryFn = vi.fn().mockRejectedValue(refusal);
  const observer = new QueryObserver(queryClient(), { queryKey: ["forbidden"], queryFn });
  onTestFinished(observer.subscribe(() => {}));
  // With nothing cached yet, this joins the request that subscribing has started, so the setup
  // makes one call and the catch-up the second.
  await observer.refetch();

  await catchUpOn({ prefix: ["forbidden"] }, new AbortController().signal);
  expect(queryFn).toHaveBeenCalledTimes(2);
  expect(observer.getCurrentResult().error).toBe(refusal);
  expect(warn).not.toHaveBeenCalled();
});
