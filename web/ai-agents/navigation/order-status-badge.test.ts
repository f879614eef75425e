/*
 * Checks the last day of the order status badge and the rule that an account's first entry in the
 * store wins.
 */
import { expect, test } from "vitest";
import { useGetOrderStatusBadgeStore } from "../agents-store";
import { isBadgeDue } from "./use-get-order-status-badge";

// Seven days after the first day still count, up to the last minute; the eighth doesn't.
test.each([
  ["2026-12-01T00:00", true],
  ["2026-12-08T23:59", true],
  ["2026-12-09T00:00", false],
])("a badge first seen on 1 December is due at %s: %s", (now, isDue) => {
  expect(isBadgeDue("2026-12-01", new Date(now))).toBe(isDue);
});

// The whole map is compared, so an entry left in the shared store by another test in this file
// would break this one.
test("a dismissed badge doesn't begin anew", () => {
  const { stampFirstSeen, dismiss } = useGetOrderStatusBadgeStore.getState();
  dismiss("ann");
  stampFirstSeen("ann", "2026-12-01");
  stampFirstSeen("bob", "2026-12-01");
  stampFirstSeen("bob", "2026-12-05");
  expect(useGetOrderStatusBadgeStore.getState().byAccountId).toEqual({
    ann: { firstSeenAt: "", dismissed: true },
    bob: { firstSeenAt: "2026-12-01", dismissed: false },
  });
});
