/*
 * Checks the borders of the promotion for a release on 2026-09-25 with 7 days.
 */
import { expect, test } from "vitest";
import { isInPromoWindow } from "./use-feature-promo-window";

// 2 October at 23:00 is still inside, 3 October is not. Accounts must predate 22 September, so one
// created that noon is refused.
test.each([
  ["2026-09-24", "2026-01-01", false],
  ["2026-10-02", "2026-09-21", true],
  ["2026-10-03", "2026-01-01", false],
  ["2026-09-25", "2026-09-22", false],
])("on %s, for an account of %s: %s", (today, createdOn, isPromoted) => {
  expect(isInPromoWindow("2026-09-25", 7, `${createdOn}T12:00`, new Date(`${today}T23:00`))).toBe(isPromoted);
});
