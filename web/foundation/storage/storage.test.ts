/*
 * Checks the store and meta storage against the test environment's `localStorage`, with a fake
 * clock so that expiry can be tested to the millisecond.
 */
import { afterEach, beforeEach, expect, it, vi } from "vitest";
import { StorageKeys } from "./json";
import { createMetaStorage } from "./meta.instance";
import { createStoresStorage } from "./stores.instance";

beforeEach(() => void vi.useFakeTimers({ now: 1_000_000 }));
afterEach(() => void vi.useRealTimers());

it("gives a store its defaults when its record is missing or damaged", () => {
  vi.spyOn(console, "warn").mockImplementation(() => {});
  const stores = createStoresStorage(localStorage);
  expect(stores.getThemeStoreData()).toEqual({});
  stores.setThemeStoreData({ theme: "dark" });
  expect(stores.getThemeStoreData()).toEqual({ theme: "dark" });
  // One case for each way to fail: text that does not parse, a parsed null, and an array, which
  // `typeof` alone would accept as an object.
  for (const damaged of ["{", "null", "[1]"]) {
    localStorage.setItem(StorageKeys.STORES.THEME, damaged);
    expect(stores.getThemeStoreData()).toEqual({});
  }
});

it("remembers where a visit came from until it expires", () => {
  const meta = createMetaStorage(localStorage);
  expect(meta.saveEntranceSource({ source: "email.weekly-summary" })).toBeNull();
  expect(meta.saveEntranceSource({ source: "toString" })).toBeInstanceOf(Error);
  // Saved at 1,000,000, the record expires at 29,800,000. This stops at 29,799,999, and the next
  // step lands exactly on the limit.
  vi.advanceTimersByTime(8 * 3_600_000 - 1);
  expect(meta.getEntranceSource()).toBe("email.weekly-summary");
  vi.advanceTimersByTime(1);
  expect(meta.getEntranceSource()).toBeNull();
  expect(localStorage.getItem(StorageKeys.META.ENTRANCE_SOURCE)).toBeNull();
});
