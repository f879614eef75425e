/*
 * Tests how visited pages are timed and how session fields are merged.
 */
import { expect, test } from "vitest";
import { listIntegrationEntries } from "./integration-entries";
import { listVisitedPages } from "./visited-pages";

const at = (minute: number) => `2026-01-01T10:0${minute}:00Z`;
/**
 * Opened at minutes 0, 2 and 5. The visit starts at minute 1, so the first page isn't part of it.
 */
const last_pages = [0, 2, 5].map((minute) => ({ url: `/${minute}`, opened_at: at(minute) }));

// In the last case the end at minute 4 precedes the page of minute 5, so it is ignored and that
// page counts as still open.
test.each([
  ["goes on", undefined, undefined],
  ["has ended", at(7), at(7)],
  ["ended before its last page", at(4), undefined],
])("a visit that %s lists its own pages, newest first", (_, ended_at, lastLeftAt) => {
  const pages = listVisitedPages({ started_at: at(1), ended_at, last_pages }, undefined);
  expect(pages.map(({ url, left_at }) => [url, left_at])).toEqual([
    ["/5", lastLeftAt],
    ["/2", at(5)],
  ]);
});

// The field `c` is missing from the result because it shares an object with a store field, and
// such an object is dropped whole.
test("session fields keep their first place and their last value, without the store's", () => {
  expect(listIntegrationEntries([{ a: "1" }, { cca_platform: "x", c: "4" }, { b: "" }, { a: "3" }])).toEqual([
    ["a", "3"],
    ["b", ""],
  ]);
});
