/*
 * Checks that markSeen only ever moves the stored time forward, whatever the order or time zone of
 * its calls.
 */
import { beforeEach, expect, it } from "vitest";
import { productUpdatesStore } from "./product-updates-store";

// The store is shared by the tests, so each starts from nothing seen.
beforeEach(() => productUpdatesStore.setState({ lastSeenPublishedAt: null }));

it("never moves the last seen update back", () => {
  const { markSeen } = productUpdatesStore.getState();
  markSeen("2026-05-01T10:00:00Z");
  // This is 09:00 UTC, an earlier moment although its text sorts later.
  markSeen("2026-05-01T11:00:00+02:00");
  expect(productUpdatesStore.getState().lastSeenPublishedAt).toBe("2026-05-01T10:00:00Z");
});

it("remembers the newest update that has been seen", () => {
  const { markSeen } = productUpdatesStore.getState();
  for (const day of ["02", "03", "01"]) markSeen(`2026-12-${day}T09:00:00Z`);
  expect(productUpdatesStore.getState().lastSeenPublishedAt).toBe("2026-12-03T09:00:00Z");
});
