/*
 * Checks the functions behind the help menu without rendering anything: the age of an update, the
 * list of updates, the due step of the hints and the search for shortcuts.
 */
import { expect, test } from "vitest";
import { MS_PER_DAY } from "@/foundation/format/milliseconds";
import { formatUpdateAge } from "./picker/format-update-age";
import { selectListedUpdates } from "./picker/listed-updates";
import { getDueStep } from "./promotion/use-help-hint-schedule";
import { filterShortcutSections, SHORTCUT_SECTIONS } from "./shortcuts/shortcut-sections";

// Ages are rounded down, with one minute as the least, even for a time 30 seconds ahead. For
// example, 23 hours and 54 minutes give 23h, 20 days give 2w, and 364 days still give 11mo.
test.each([
  ["2026-12-26T12:00:30", "1m ago"],
  ["2026-12-26T11:59:30", "1m ago"],
  ["2026-12-26T11:01:00", "59m ago"],
  ["2026-12-25T12:06:00", "23h ago"],
  ["2026-12-19T15:00:00", "6d ago"],
  ["2026-12-06T12:00:00", "2w ago"],
  ["2026-11-16T12:00:00", "1mo ago"],
  ["2025-12-27T12:00:00", "11mo ago"],
  ["2025-11-26T12:00:00", "1y ago"],
])("an update of %s is %s old", (publishedAt, age) => {
  expect(formatUpdateAge(publishedAt, new Date("2026-12-26T12:00:00"))).toBe(age);
});

test("lists the newest updates first, and those since the last look as unread", () => {
  const update = (id: string) => ({ id, title: id, url: "https://x.example", publishedAt: `2026-12-0${id}T00:00:00Z` });
  const feed = { updates: ["2", "4", "1", "3"].map(update), allUpdatesUrl: "" };
  // The last look falls exactly on update 3, which therefore counts as read. Only three of the
  // four are listed, so the oldest is dropped.
  const listed = selectListedUpdates(feed, "2026-12-03T00:00:00Z");
  expect(listed.map(({ id, isUnread }) => `${id} ${isUnread}`)).toEqual(["4 true", "3 false", "2 false"]);
  expect(selectListedUpdates(undefined, null)).toEqual([]);
});

test("plays each step of the hints once, and the latest one after a long absence", () => {
  const at = (days: number, playedStep: number) => getDueStep({ startedAt: 0, playedStep }, days * MS_PER_DAY);
  // On day 5 with step 1 played, step 3 is due and step 2 is skipped. Once step 4 is played,
  // nothing follows, even on day 30.
  expect([at(0, 0), at(1, 0), at(1, 1), at(5, 1), at(30, 4)]).toEqual([undefined, 1, undefined, 3, undefined]);
});

test("finds shortcuts by their label and their section", () => {
  const find = (text: string) =>
    filterShortcutSections(SHORTCUT_SECTIONS, text, () => true).flatMap(({ items }) => items.map(({ label }) => label));
  // Case and the leading space don't matter.
  expect(find(" REFINE")).toEqual(["Refine the text"]);
  expect(find("messages")).toHaveLength(5);
  expect(find("xyz")).toEqual([]);
});
