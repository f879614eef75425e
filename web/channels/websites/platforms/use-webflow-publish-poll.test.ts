/*
 * Checks the publish poll on fake timers, with the site's reads replaced by a mock.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { partOf } from "@/testing/part-of";
import { useWebflowPublishPoll } from "./use-webflow-publish-poll";

const { getSite } = vi.hoisted(() => ({ getSite: vi.fn() }));

// A plain object stands in for the ref, so the hook can be called outside a component.
vi.mock("react", async (importOriginal) => ({ ...(await importOriginal<object>()), useRef: () => ({}) }));
vi.mock(import("@/services/websites/webflow"), () => ({
  webflowSiteQuery: (_site, _account, options) => partOf({ ...options, queryKey: ["site"] as never, queryFn: getSite }),
}));

test("a poll outlasts a failed read, ends the one before it, and gives up in the end", async () => {
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  getSite.mockRejectedValueOnce(new Error("Unavailable")).mockResolvedValue({ lastPublished: "new" });
  const { poll } = useWebflowPublishPoll({ siteId: "site", eamUuid: "account" });

  // The second call aborts the first, which returns false when it wakes after 3 seconds. The
  // second fails its read then, and sees "new" at 6 seconds.
  const polls = [poll("old"), poll("old")];
  await vi.advanceTimersByTimeAsync(10_000);
  expect(await Promise.all(polls)).toEqual([false, true]);

  // Nothing changes here, so all 60 attempts run, which is 180 seconds of fake time.
  const unchanged = poll("new");
  await vi.runAllTimersAsync();
  expect(await unchanged).toBe(false);
});
