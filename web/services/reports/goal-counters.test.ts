/*
 * Checks the request for today's figures and their mapping to counters where either could slip:
 * around midnight, with absent figures and in rounding.
 */
import { afterEach, expect, test, vi } from "vitest";
import { getTodayPulseRequest, mapPulseToGoalCounters } from "./goal-counters";
import type { PulseMetric } from "./pulse.get";

// Without this, the faked clock would stay on for the tests that follow.
afterEach(() => vi.useRealTimers());

// Five hours before 10:20:31 is 05:20:31, floored to 05:00. From 02:40:31 the same step reaches
// 21:40:31 of the day before, hence 21:00 and -1.
test.each([
  ["10:20", "05:00", 0],
  ["02:40", "21:00", -1],
])("at %s asks for the whole day, and for the orders since %s", (time, since, days) => {
  vi.useFakeTimers({ now: new Date(`2026-12-14T${time}:31`) });
  const { timezone, filters } = getTodayPulseRequest();
  const toLocal = (text = "") => Temporal.Instant.from(text).toZonedDateTimeISO(timezone).toPlainDateTime().toString();
  expect(toLocal(filters.from)).toBe("2026-12-14T00:00:00");
  expect(toLocal(filters.to)).toBe("2026-12-14T23:59:59");
  expect(toLocal(filters.orders_newer_then)).toBe(`2026-12-${14 + days}T${since}:00`);
});

test("turns percentages into shares, and counts what is missing as none", () => {
  const served = { total: 4, csat: 87, unique_customers: 3, chats_trend: -20 };
  const metrics = [
    { name: "served_customers", data: served, target: { target: 5 }, last_updated_at: "now" },
    { name: "campaigns_displays", data: { displays: 9, top_campaign: null }, last_updated_at: "now" },
  ] as unknown as PulseMetric[];
  const { counterProps, avatarInfo } = mapPulseToGoalCounters({ metrics });
  expect(counterProps.clients).toMatchObject({ mainValue: 4, target: 5, csat: 0.87, chatsTrend: -20 });
  expect(counterProps.campaigns).toMatchObject({ interactions: 0, conversionRate: 0, topDisplayedCampaignId: null });
  expect(counterProps.revenue).toMatchObject({ mainValue: 0, orderCount: 0 });
  // `toEqual` ignores keys that hold undefined, which both do when there is no order.
  expect(avatarInfo).toEqual({});
});

// In floating point 1.005 * 100 is slightly less than 100.5, so it rounds to 100 and gives 1,
// whereas 12.345 * 100 rounds up to 1235.
test.each([
  [12.345, 12.35],
  [1.005, 1],
])("rounds a revenue of %d to %d", (total_revenue_usd, rounded) => {
  const revenue = { name: "revenue", data: { total_revenue_usd, order_count: 1, orders: [] }, last_updated_at: "now" };
  const { counterProps } = mapPulseToGoalCounters({ metrics: [revenue as PulseMetric] });
  expect(counterProps.revenue.mainValue).toBe(rounded);
});
