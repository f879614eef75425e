/*
 * Checks which recent searches are kept, by age, number and repetition, from stored data up to the
 * store's own actions.
 */
import { expect, it } from "vitest";
import { MS_PER_DAY } from "@/foundation/format/milliseconds";
import { StorageKeys } from "@/foundation/storage/json";

it("keeps the three newest searches of the last week", async () => {
  const searches = [
    { phrase: "refund", savedAt: Date.now() - 6 * MS_PER_DAY },
    { phrase: "old", savedAt: Date.now() - 8 * MS_PER_DAY },
  ];
  // Written before the store is imported, so that it finds these searches when it is created.
  localStorage.setItem(StorageKeys.STORES.SPOTLIGHT_RECENT_SEARCHES, JSON.stringify({ recentSearches: searches }));
  const { useCommandPaletteStore } = await import("./command-palette-store");
  const { addRecentSearch } = useCommandPaletteStore.getState();
  // "returns" is trimmed, the empty phrase is skipped, the second "shipping" moves up, and "size"
  // pushes out "refund" as the fourth.
  for (const phrase of ["shipping", " returns ", "", "shipping", "size"]) addRecentSearch(phrase);
  expect(useCommandPaletteStore.getState().recentSearches.map(({ phrase }) => phrase)).toEqual([
    "size",
    "shipping",
    "returns",
  ]);
});
