/*
 * Takes one boundary through both of its ways to recover: the first request fails on mount, the
 * second after a click in the fallback, and the third succeeds once the clock has moved a minute.
 */
import { useSuspenseQuery } from "@tanstack/react-query";
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderInApp } from "@/testing/render-in-app";
import { RetriedBoundary } from "./RetriedBoundary";

const load = vi.fn(async () => "Getting started");

const Content = () => <p>{useSuspenseQuery({ queryKey: ["retried"], queryFn: load }).data}</p>;

test("a failed request is sent again after a minute, or when the user asks for it", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  vi.spyOn(console, "error").mockImplementation(() => undefined);
  onTestFinished(() => void vi.useRealTimers());
  const failure = new Error("Internal server error");
  // Two rejections are queued, so the third call falls back to the mock's own implementation and
  // returns the text.
  load.mockRejectedValueOnce(failure).mockRejectedValueOnce(failure);
  const onError = vi.fn();
  await renderInApp(
    <RetriedBoundary
      onError={onError}
      fallback={(retry) => (
        <button type="button" onClick={retry}>
          Try again
        </button>
      )}
    >
      <Content />
    </RetriedBoundary>,
  );
  await expect.poll(() => onError.mock.calls.length).toBe(1);
  await page.getByRole("button", { name: "Try again" }).click();
  // The boundary sets its timer right after calling `onError`, so the clock may move only once the
  // second failure is counted.
  await expect.poll(() => onError.mock.calls.length).toBe(2);
  vi.advanceTimersByTime(60_000);
  await expect.element(page.getByText("Getting started")).toBeVisible();
});
