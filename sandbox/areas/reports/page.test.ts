/*
 * Runs the page's own report queries against the sandbox and checks what the page relies on: the
 * order of responses and errors, the data passed along, caching and figures that must agree with
 * each other. `getQuery` makes the ranges relative to the present. The tests share one sandbox and
 * compare figures with each other or with zero, not with fixed amounts, so they do not depend on
 * exact sample data.
 */
import { sumBy } from "es-toolkit";
import { expect, test } from "vitest";
import { queryClient } from "@/foundation/query/query-client.instance";
import { aiAgentSalesQuery } from "@/services/reports/ai-agent-sales.get";
import { campaignConversionQuery, invalidateCampaignConversion } from "@/services/reports/campaign-conversion.get";
import { chatRatingsQuery } from "@/services/reports/chat-ratings.get";
import { dashboardOverviewQuery } from "@/services/reports/dashboard-overview.get";
import { queuedVisitorsLeftQuery, queuedVisitorsQuery } from "@/services/reports/queued-visitors.get";
import type { ReportQuery } from "@/services/reports/reports.types";
import { ReportsApiError } from "@/services/reports/reports-api.error";
import { getTotalSales } from "@/services/reports/sales.instance";
import { putPageOnSandbox } from "../../testing/page-on-sandbox";

const sandbox = putPageOnSandbox();
const DAY = 86_400_000;

function getQuery(days: number, timezone = "UTC"): ReportQuery {
  // The negative value puts the end one minute into the future, so that whatever happens during
  // the test still falls within the range.
  const [from = "", to = ""] = [days * DAY, -60_000].map((ago) => new Date(Date.now() - ago).toISOString());
  return { distribution: "day", timezone, filters: { from, to } };
}

test("every report responds to the page, in the order of its requests", async () => {
  const requests = [getQuery(30), getQuery(1)];
  // The second argument is not sent for its own sake but must come back unchanged as
  // `associatedData`.
  const ratings = await queryClient().fetchQuery(chatRatingsQuery.getOptions(requests, "mine"));
  expect(ratings.associatedData).toBe("mine");
  // The two ranges start at different times, so a swapped pair of responses would show here.
  expect(ratings.responses.map(({ request }) => request.filters.from)).toEqual(
    requests.map(({ filters }) => filters.from),
  );
  expect(ratings.responses[0]?.summary.good).toBeGreaterThan(0);
  // Same requests, other associated data: a result cached without regard to that data would still
  // say "mine".
  const theirs = await queryClient().fetchQuery(chatRatingsQuery.getOptions(requests, "theirs"));
  expect(theirs.associatedData).toBe("theirs");

  const [campaigns] = await campaignConversionQuery.ensure(requests);
  expect(campaigns?.total_by_campaign_id?.["1"]?.displayed).toBeGreaterThan(0);
  const sales = await queryClient().fetchQuery(aiAgentSalesQuery.getOptions(requests, null));
  const { result: all } = await getTotalSales(getQuery(30));
  // Sales with an AI agent are a part of all sales, and the sample must contain others as well for
  // this to hold.
  expect(all?.summary.total).toBeGreaterThan(sales.responses[0]?.summary.total ?? 0);

  const { from, to } = getQuery(30).filters;
  const dashboard = await dashboardOverviewQuery.ensure({
    metrics: ["leads"],
    distribution: "year",
    timezone: "Europe/Stockholm",
    data_ranges: [{ key: "current_period", from, to, include_records: false }],
  });
  // Asking for one metric must not bring the rest of the dashboard along.
  expect(Object.keys(dashboard.metrics.current_period ?? {})).toEqual(["leads"]);
});

test("of several failures the first in the order of the requests counts", async () => {
  // The first request is valid, the second has an unknown timezone and the third has empty times.
  // The expected error belongs to the second, although the third fails as well.
  const requests = [getQuery(1), getQuery(1, "Moon/Crater"), { ...getQuery(1), filters: { from: "", to: "" } }];
  await expect(queryClient().fetchQuery(chatRatingsQuery.getOptions(requests, null))).rejects.toMatchObject({
    errorType: "validation",
    errorMessage: "`timezone` is unknown",
    errorStatus: 422,
  });
  // No requests is not an error and gives an empty list.
  await expect(queryClient().fetchQuery(chatRatingsQuery.getOptions([], null))).resolves.toEqual({
    responses: [],
    associatedData: null,
  });
});

test("a response in an unknown format keeps its status", () => {
  // The body is plain text and not the usual error object, so type, message and data fall back to
  // defaults.
  const error = new ReportsApiError("x", { status: 502, data: "Bad gateway" });
  expect(error).toMatchObject({ errorType: "internal", errorMessage: "", errorData: {}, errorStatus: 502 });
});

test("stale campaign figures wait for their next reader", async () => {
  const requests = [getQuery(1)];
  await campaignConversionQuery.ensure(requests);
  // Counts the entries in the sandbox's log. The comparison below works because reading the log
  // does not add to it.
  const countRequests = async () => (await sandbox.call("/sandbox/log", null, { method: "GET" })).body.length;
  const before = await countRequests();
  await invalidateCampaignConversion();
  // Invalidating must not fetch anything by itself. The query is only marked, and the next reader
  // loads it.
  expect(await countRequests()).toBe(before);
  expect(queryClient().getQueryState(campaignConversionQuery.getKey(requests))?.isInvalidated).toBe(true);
});

test("those who left the queue are a part of those who were queued", async () => {
  // Has to finish before the reports are fetched, or they would describe the state before the
  // reset.
  await sandbox.control.reset({ history: true });
  const requests = [getQuery(90)];
  const [[queued], [left]] = await Promise.all([
    queuedVisitorsQuery.ensure(requests),
    queuedVisitorsLeftQuery.ensure(requests),
  ]);
  // Rules out that the next check passes merely because both sides are zero.
  expect(left?.total).toBeGreaterThan(0);
  // Adds up those who left over the records of one report and expects the total of the other.
  expect(left?.total).toBe(sumBy(Object.values(queued?.records ?? {}), ({ left_queue }) => left_queue.count));
}, 60_000);
