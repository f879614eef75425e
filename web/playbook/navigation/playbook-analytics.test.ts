/*
 * Checks how a visit's source is chosen and which single change is reported between two states of
 * the list.
 */
import { expect, test } from "vitest";
import { NO_FILTERS } from "../list/filters/playbook-filters";
import { detectListChange, getNavigationSource, type ListSnapshot } from "./playbook-analytics";

// Neither "other" nor "sidebar" is an accepted parameter, so in those cases the previous path
// decides.
test.each([
  ["global_search", "/playbook/abc", "global_search"],
  ["other", "/playbook/abc", "post_builder_exit"],
  [null, "/inbox/chats", "sidebar"],
  ["sidebar", null, "deep_link"],
])("source %s after %s counts as %s", (param, previous, source) => {
  expect(getNavigationSource(param, previous)).toBe(source);
});

// In the first case search and kind change together: the search wins, and its 150 characters are
// cut to 100. A range without an end keeps its two dots.
test.each<[Partial<ListSnapshot>, Partial<ListSnapshot>, ReturnType<typeof detectListChange>]>([
  [{}, { search: "a".repeat(150), kind: "drafts" }, { type: "search", value: "a".repeat(100) }],
  [{ search: "a" }, {}, null],
  [{ sortKind: "name" }, {}, { type: "sort", value: "none" }],
  [{ createdBy: ["a"] }, {}, { type: "filter", value: "none" }],
  [{}, { createdOn: { from: "2026-03-01", to: null } }, { type: "filter", value: "2026-03-01.." }],
])("from %j to %j reports %j", (before, after, change) => {
  expect(detectListChange({ ...NO_FILTERS, ...before }, { ...NO_FILTERS, ...after })).toEqual(change);
});
