/*
 * Checks the requests that the sales reports build from a URL's filters, the naming of groups and
 * the text of conversion rates. Nothing is rendered or fetched: the builders and formatters are
 * called directly.
 */
import { expect, test } from "vitest";
import { SALES_CONVERSION_DATASETS } from "../charts/sales-conversion-datasets";
import { useTotalSalesFilters } from "../filters/report-filters-hooks";
import { formatConversion } from "./conversion/sales-conversion";
import { listSalesGroups } from "./sales-groups";
import { buildAiAgentSalesQueries, buildSalesQueries, buildTopCampaignsQueries } from "./sales-queries";

/**
 * Each test adds its own parameters to the same seven days, with a timezone and currency that show
 * up in the requests.
 */
const read = (search = "") => ({
  filters: useTotalSalesFilters.read(new URLSearchParams(`from=2025-03-01&to=2025-03-07&${search}`)),
  timezone: "Asia/Tokyo",
  currency: "EUR",
});

test("sales are compared with the chosen range, or else with the period before", () => {
  const [current, previous] = buildSalesQueries(read("sale_timing=after_chat&team=2"));
  expect(current).toMatchObject({ include_stats: true, include_targets: true, include_top_orders: true });
  // 1 to 7 March is seven days, so the period before runs from 22 to 28 February. toEqual also
  // proves that this request asks for no stats, targets or top orders.
  expect(previous).toEqual({
    distribution: "day",
    timezone: "Asia/Tokyo",
    currency: "EUR",
    filters: {
      from: "2025-02-22T00:00:00.000+09:00",
      to: "2025-02-28T23:59:59.999+09:00",
      sale_in_chat: false,
      groups: { values: [2] },
    },
  });
  const [, chosen] = buildSalesQueries(read("compare_from=2024-03-01&compare_to=2024-03-07"));
  expect(chosen?.filters).toEqual({ from: "2024-03-01T00:00:00.000+09:00", to: "2024-03-07T23:59:59.999+09:00" });
});

test("a grouped report is one request without targets, and the other requests ignore what they can't show", () => {
  const context = read("group_by=teams&agent=a@example.com");
  const queries = buildSalesQueries(context);
  // toMatchObject compares the length of arrays too, so this single entry proves that no
  // comparison is requested.
  expect(queries).toMatchObject([{ group_by: "teams", filters: { agents: { values: ["a@example.com"] } } }]);
  expect(queries[0]).not.toHaveProperty("include_targets");
  // The context has a grouping and a teammate, yet the result equals that of a report with
  // neither.
  expect(buildAiAgentSalesQueries(context)).toEqual(buildSalesQueries(read()));
  expect(buildTopCampaignsQueries(context)[0]?.filters).toEqual(buildSalesQueries(read())[0]?.filters);
});

test("groups are named from the directory, or by their id", () => {
  const figures = { count: 1, average_time_to_order: 0 };
  // Group 7 has the larger value and is missing from the directory. It is expected first, although
  // integer keys are iterated in ascending order.
  const groups = { 1: { ...figures, value: 5 }, 7: { ...figures, value: 9 } };
  const listed = listSalesGroups(groups, "teams", { teams: [{ id: 1, name: "Sales" }] });
  expect(listed.map(({ name }) => name)).toEqual(["7", "Sales"]);
});

test.each([
  [{ ai_sale_conversion: 0, ai_sales: 2, ai_chats: 90_000 }, "<0.01%"],
  [{ ai_sale_conversion: 0, ai_sales: 0, ai_chats: 9 }, "0%"],
  [{ ai_sale_conversion: 3.21, ai_sales: 3, ai_chats: 93 }, "3.21%"],
  [{ ai_sale_conversion: 0, ai_chats: 0 }, "N/A"],
  [undefined, "N/A"],
])("the conversion of %o reads %s", (figures, text) => {
  expect(formatConversion(SALES_CONVERSION_DATASETS[0], figures)).toBe(text);
});
