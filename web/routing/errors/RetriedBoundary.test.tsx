import { useSuspenseQuery } from "@tanstack/react-query";
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderInApp } from "@/testing/render-in-app";
import { RetriedBoundary } from "./RetriedBoundary";

const load = vi.fn(async () => "Getting started");

const Content = () => <p>{useSuspenseQuery({ queryKey: ["retried"], queryFn: load }).data}</p>;

test("a failed request is sent again after a minute", async () => {
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  vi.spyOn(console, "error").mockImplementation(() => undefined);
  onTestFinished(() => void vi.useRealTimers());
  load.mockRejectedValueOnce(new Error("Internal server error"));
  const onError = vi.fn();
  await renderInApp(
    <RetriedBoundary onError={onError}>
      <Content />
    </RetriedBoundary>,
  );
  await expect.poll(() => onError.mock.calls.length).toBe(1);
  vi.advanceTimersByTime(60_000);
  await expect.element(page.getByText("Getting started")).toBeVisible();
});
