/*
 * Checks the way of the list's filters from the URL to the server: reading the query, writing
 * changes back, choosing an order and rendering the filter text. Unknown or malformed values must
 * fall back to the defaults.
 */
import { expect, test } from "vitest";
import { renderWorkflowFilter } from "@/services/workflows/workflow-query-string";
import { NO_FILTERS, type PlaybookFilters, readPlaybookFilters, toFilterParams } from "./playbook-filters";
import { findSortOption, readSort } from "./playbook-sort";
import { buildServerFilter } from "./server-filter";

// Case matters, so "active" is ignored and "Active" counts. A day that does not exist is dropped
// alone, and the other end of the range stays.
test.each<[string, Partial<PlaybookFilters>]>([
  ["status=active&kind=other&published=yes", {}],
  ["status=Active&kind=drafts&published=false", { status: "Active", kind: "drafts", published: "false" }],
  ["created_by=a,,b&search=", { createdBy: ["a", "b"] }],
  ["created_on_from=2026-02-31&created_on_to=2026-02-28", { createdOn: { from: null, to: "2026-02-28" } }],
])("%s selects %j", (query, filters) => {
  expect(readPlaybookFilters(new URLSearchParams(query))).toEqual({ ...NO_FILTERS, ...filters });
});

test("writes only the given filters, and nothing for the first tab", () => {
  expect(toFilterParams({ kind: "all", createdBy: ["a", "b"] })).toEqual({ kind: null, created_by: "a,b" });
});

// Name descending is a valid order without an entry in the menu, so it is read but has no label.
// An unknown direction or column gives no order at all.
test.each([
  ["order=desc&order_by=name", { order: "desc", order_by: "name" }, undefined],
  ["order=asc&order_by=name", { order: "asc", order_by: "name" }, "Name"],
  ["order=up&order_by=name", undefined, undefined],
  ["order=asc&order_by=secret", undefined, undefined],
])("%s sorts by %j, which the menu shows as %s", (query, sort, label) => {
  const read = readSort(new URLSearchParams(query));
  expect([read, findSortOption(read)?.label]).toEqual([sort, label]);
});

/**
 * Expected in each case below, whatever the filters: a draft with a related workflow is left out.
 */
const LISTED = '(draft eq false or related_workflow_id eq null) and source.type neq "default_workflow_template"';

// With Inactive, skills with the ai_agent trigger match whatever their active flag is. The search
// text loses its outer spaces.
test.each<[Partial<PlaybookFilters>, string]>([
  [{}, LISTED],
  [
    { kind: "workspace", status: "Active", published: "true" },
    `draft eq false and active eq true and ${LISTED} and trigger.type neq "ai_agent"`,
  ],
  [
    { status: "Inactive", search: " re " },
    `((active eq false and trigger.type neq "ai_agent") or trigger.type eq "ai_agent") and name has "re" and ${LISTED}`,
  ],
  [{ createdBy: ["a", "b"] }, `(created_by eq "a" or created_by eq "b") and ${LISTED}`],
])("asks for %j as %s", (filters, text) => {
  expect(renderWorkflowFilter(buildServerFilter({ ...NO_FILTERS, ...filters }))).toBe(text);
});

test("a day lasts from its first to its last local instant", () => {
  const text = renderWorkflowFilter(
    buildServerFilter({ ...NO_FILTERS, createdOn: { from: "2026-03-01", to: "2026-03-01" } }),
  );
  // The last instant is one millisecond before the next midnight: 24 * 3,600,000 - 1 = 86,399,999.
  // This holds for a day without a clock change.
  const [from, to] = [...text.matchAll(/created_at \w+ "([^"]+)"/g)].map(([, time]) => Date.parse(String(time)));
  expect([new Date(Number(from)).getHours(), Number(to) - Number(from)]).toEqual([0, 86_399_999]);
});
