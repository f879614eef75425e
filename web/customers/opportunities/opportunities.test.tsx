/*
 * Checks three time-dependent hooks by moving a fake clock by hand. Each test sets the clock
 * before it renders its hook, because the hooks measure their waits from the moment they run. Time
 * then advances inside `act`, so that React has applied the resulting state before the next
 * expectation. Where a deadline matters, the tests stop one millisecond short of it and then step
 * onto it.
 */
import { afterEach, expect, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useLastSevenDays } from "@/campaigns/data/use-last-seven-days";
import type { ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import { useOpportunityNotificationStore } from "./opportunity-notification-store";
import { useSurfacedOpportunities } from "./pills/use-surfaced-opportunities";
import { useOpportunityNotification } from "./use-opportunity-notification";

type Counts = Partial<Record<ShoppingOpportunityId, number>>;

/**
 * `Object.entries` types its keys as plain strings, hence the cast. The map keeps the order in
 * which the counts are written.
 */
const toMap = (counts: Counts = {}) => new Map(Object.entries(counts) as [ShoppingOpportunityId, number][]);
/**
 * Only these three are faked, and everything else keeps running in real time. It returns `vi`, so
 * that a call can be chained.
 */
const startFakeClock = () => vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "Date"] });

afterEach(() => vi.useRealTimers());

test("the three best opportunities surface after the delay, and stay", async () => {
  startFakeClock();
  // With one customer, conversion-hesitation can lead only through this cart value of 50.
  const opportunityCartTotals = new Map([["conversion-hesitation" as const, { totalValue: 50, currency: "USD" }]]);
  const { result, rerender, act } = await renderHook(
    (opportunityCounts = toMap()) =>
      useSurfacedOpportunities({ opportunityCounts, opportunityCartTotals, enabled: true, surfaceDelayMs: 1000 }),
    { initialProps: toMap({ "category-browsing": 9 }) },
  );
  // The new counts replace category-browsing, which has had no time to surface and must not appear
  // below. The four others are first seen together, so on that tie sales go first:
  // conversion-hesitation (50), then product-evaluation (0). Seeking-reassurance follows with 8
  // customers, and looking-for-help finds the three slots taken.
  await rerender(
    toMap({ "looking-for-help": 1, "seeking-reassurance": 8, "product-evaluation": 5, "conversion-hesitation": 1 }),
  );
  await act(() => vi.advanceTimersByTime(999));
  expect(result.current).toEqual([]);
  await act(() => vi.advanceTimersByTime(1));
  const best = ["conversion-hesitation", "product-evaluation", "seeking-reassurance"];
  expect(result.current).toEqual(best);
  await rerender(toMap({ "category-browsing": 9 }));
  expect(result.current).toEqual(best);
});

test("an ignored loss snoozes the other notifications for a day, and a peak outlasts its customers", async () => {
  startFakeClock();
  const store = useOpportunityNotificationStore.getState();
  const ids = ["looking-for-help", "category-browsing", "product-evaluation"] as const;
  for (const id of ids) store.enqueueNotification(id, "");
  // Only product-evaluation gets a peak. That is why it is expected with `isSnapshot: true` at the
  // end, although the count map is empty.
  store.updatePeakSnapshot("product-evaluation", { totalValue: 0, currency: "USD", customerCount: 2 });
  const { result, act } = await renderHook(() =>
    useOpportunityNotification({ hasEnabled: true, activeIds: ["category-browsing"], opportunityCounts: toMap() }),
  );
  expect(result.current).toMatchObject({ opportunityId: "looking-for-help", isSnapshot: false });
  await act(() => store.ignoreNotification("looking-for-help"));
  expect(result.current).toBeUndefined();
  // Lands exactly on the end of the snooze. Category-browsing is next in the queue but is among
  // the active ids, so product-evaluation is expected instead.
  await act(() => vi.advanceTimersByTime(24 * 3_600_000));
  expect(result.current).toMatchObject({ opportunityId: "product-evaluation", isSnapshot: true });
});

test("the last seven days move on a second after midnight", async () => {
  // "Today" comes from `Temporal.Now`, which the fake clock doesn't cover, so it is mocked
  // separately and has to be moved by hand.
  const setNow = (date: string) =>
    vi.spyOn(Temporal.Now, "plainDateISO").mockReturnValue(Temporal.PlainDate.from(date));
  startFakeClock().setSystemTime(new Date(2026, 2, 10, 23, 59, 59));
  setNow("2026-03-10");
  const { result, act } = await renderHook(useLastSevenDays);
  const now = setNow("2026-03-11");
  // From 23:59:59, 1999 ms leads to 00:00:00.999, and one more to 00:00:01. The range counts
  // today, so March 10 gives March 4 and March 11 gives March 5.
  await act(() => vi.advanceTimersByTime(1999));
  expect(String(result.current.from)).toBe("2026-03-04");
  await act(() => vi.advanceTimersByTime(1));
  expect(String(result.current.from)).toBe("2026-03-05");
  now.mockRestore();
});
