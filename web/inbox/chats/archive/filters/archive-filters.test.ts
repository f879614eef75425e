/*
 * Follows archive filters from a link to the search request. Queries are read and written back,
 * turned into periods and labels, compared with each other, and built into request filters for the
 * section that the path belongs to. The last test covers the navigation path. The clock is set to
 * 10:00 on 30 March 2026 in local time, and the expected presets and dates depend on it.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { buildChatArchiveLink } from "@/foundation/paths/chat-archive-link";
import { getArchiveSection } from "../archive-section";
import { defaultArchiveQuery, getArchiveNavigationPath } from "../get-archive-navigation-path";
import { formatArchiveDateRangeLabel } from "./archive-date-range";
import { archiveFiltersToQuery, areArchiveQueriesEqual, readArchiveFiltersFromUrl } from "./archive-filters-url";
import { buildArchiveRequestFilters } from "./archive-request";

const read = (query: string) => readArchiveFiltersFromUrl(new URLSearchParams(query));
/**
 * `URLSearchParams` escapes brackets and colons; decoding the result lets the cases be written in
 * plain form.
 */
const rewrite = (query: string) => decodeURIComponent(archiveFiltersToQuery(read(query)));

// Months count from 0, so 2 is March. Only `Date` is replaced, and real timers go on working.
beforeEach(() => void vi.useFakeTimers({ now: new Date(2026, 2, 30, 10), toFake: ["Date"] }));
afterEach(() => void vi.useRealTimers());

// The texts are compared as they stand, so a new case must list its parameters in the order in
// which the filters are written. The zeros check that such values aren't taken for unset ones.
test.each([
  defaultArchiveQuery,
  "date_range=last_month",
  "date_range=created_in_last&date_from=-45m",
  "date_from=2026-03-01&date_to=2026-03-05",
  "agent[]=b&agent[]=a&ai_agent[]=c&group[]=0",
  "tag[]=a&tag[]=b&op:and[]=tag&country[]=SE&op:exclude[]=country",
  "comment=1&rate=rated_bad&replied=0",
  "ai_resolution_status=all&sale_status=with_sale&order_timing=after_chat",
  "customer_email=a@b.c&customer_id=1&child_customer_id=2&campaign_id=0",
])("writes %s as it was read", (query) => expect(rewrite(query)).toBe(query));

// One impossible day discards the whole period. In the last case neither marker has an effect, and
// the tag moves ahead of the country because filters are written in their own order.
test.each([
  ["date_from=2026-03-24&date_to=2026-03-30", "date_range=last_7_days"],
  ["date_from=2026-02-31&date_to=2026-03-05", ""],
  ["datetime_from=soon&datetime_to=later&rate=constructor&campaign_id=x&query=fern", ""],
  ["country[]=SE&op:and[]=country&tag[]=a&op:xor[]=tag", "tag[]=a&country[]=SE"],
])("reads %s as %s", (query, expected) => expect(rewrite(query)).toBe(expected));

// The last 30 days include today, so they begin on 1 March.
test.each([
  [defaultArchiveQuery, "Last 30 days", new Date(2026, 2, 1), new Date(2026, 2, 30, 23, 59, 59, 999)],
  ["date_from=-1h", "In the last 1 hour", new Date(2026, 2, 30, 9), new Date(2026, 2, 30, 10)],
  ["date_range=current_month", "This month", new Date(2026, 2, 1), new Date(2026, 2, 31, 23, 59, 59, 999)],
])("%s is the period %s", (query, label, from, to) => {
  const { value } = read(query).date;
  expect(value).toMatchObject({ from, to });
  expect(formatArchiveDateRangeLabel(value)).toBe(label);
});

test.each([
  ["a=1&a=2&b=3", "b=3&a=2&a=1", true],
  ["a=1&a=1", "a=1", false],
  ["a=1", "a=1&b=", false],
])("compares %s with %s", (a, b, isEqual) => expect(areArchiveQueriesEqual(a, b)).toBe(isEqual));

const reportLink = buildChatArchiveLink({ filters: { tags: { exists: false }, groups: { values: [2] }, campaign: 7 } });

// `toMatchObject` checks only the fields listed. `fern` is the one AI agent id passed in: it joins
// `ann` when all AI agent chats are asked for, but not when the link names `ivy`. On the `solved`
// and `sold` paths the section's own status beats the one in the link.
test.each([
  [reportLink, { tags: { exists: false }, group_ids: [2], greetings: { values: [7] } }],
  ["/inbox/chats/archive?tag[]=Not tagged&op:exclude[]=tag", { tags: { exists: true } }],
  ["/inbox/chats/archive?agent[]=ann&ai_resolution_status=all", { agents: { values: ["ann", "fern"] } }],
  ["/inbox/chats/archive?ai_agent[]=ivy&ai_resolution_status=all", { agents: { values: ["ivy"] } }],
  [
    "/inbox/ai-agents/solved?agent[]=ann&ai_resolution_status=unresolved",
    {
      agents: { values: ["ann"] },
      agent_types: { values: ["bot"] },
      properties: { chats: { resolved: { values: [true] } } },
    },
  ],
  ["/inbox/ai-agents/sold?sale_status=without_sale", { ecommerce_sales: { exists: true } }],
  ["/inbox/ai-agents/sold?order_timing=after_chat", { ecommerce_sales: { values: ["after_chat"] } }],
])("searches for %s", (link, expected) => {
  // The base only makes a bare path parsable; nothing is requested from it.
  const { pathname, search } = new URL(link, "http://page.invalid");
  expect(buildArchiveRequestFilters(read(search), getArchiveSection(pathname), ["fern"])).toMatchObject(expected);
});

test("the navigation adds the default range only to a path without a query", () => {
  expect(getArchiveNavigationPath()).toBe(`/inbox/chats/archive?${defaultArchiveQuery}`);
  // no
  expect(getArchiveNavigationPath("/inbox/chats/archive?")).toBe("/inbox/chats/archive?");
});
