/*
 * Checks three stores through their public actions: recent searches are limited by age and number,
 * the last seen update only advances, and a dismissed reminder stays dismissed. Each test imports
 * its store after the module registry was reset, so no store instance carries over from the test
 * before.
 */
import { beforeEach, expect, it, vi } from "vitest";
import { StorageKeys } from "@/foundation/storage/json";

const DAY = 86_400_000;

beforeEach(() => void vi.resetModules());

it("keeps the three newest searches of the last week", async () => {
  const searches = [
    { phrase: "refund", savedAt: Date.now() - 6 * DAY },
    { phrase: "old", savedAt: Date.now() - 8 * DAY },
  ];
  localStorage.setItem(StorageKeys.STORES.SPOTLIGHT_RECENT_SEARCHES, JSON.stringify({ recentSearches: searches }));
  const { useCommandPaletteStore } = await import("./command-palette");
  const { addRecentSearch } = useCommandPaletteStore.getState();
  // The empty phrase adds nothing and the second "shipping" replaces the first, so the seeded
  // "refund" would be fourth and falls off.
  for (const phrase of ["shipping", " returns ", "", "shipping", "size"]) addRecentSearch(phrase);
  expect(useCommandPaletteStore.getState().recentSearches.map(({ phrase }) => phrase)).toEqual([
    "size",
    "shipping",
    "returns",
  ]);
});

it("never moves the last seen update back", async () => {
  const { productUpdatesStore } = await import("./product-updates");
  const { markSeen } = productUpdatesStore.getState();
  markSeen("2026-05-01T10:00:00Z");
  // With its offset this is 09:00 UTC, an hour earlier, although as text it sorts after the first.
  markSeen("2026-05-01T11:00:00+02:00");
  expect(productUpdatesStore.getState().lastSeenPublishedAt).toBe("2026-05-01T10:00:00Z");
});

it("doesn't bring back a dismissed reminder", async () => {
  const { useUiPreferencesStore } = await import("./ui-preferences");
  const { setBackupReminder } = useUiPreferencesStore.getState();
  setBackupReminder("codes", "dismissed");
  setBackupReminder("codes", "shown");
  expect(useUiPreferencesStore.getState().backupReminders).toEqual({ codes: "dismissed" });
});
