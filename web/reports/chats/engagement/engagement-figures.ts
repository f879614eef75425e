/*
 * Builds the queries and the three metrics for how chats started. Each metric reads one count from
 * a record and sums it for the total. Only the campaigns metric can link elsewhere, to a report
 * narrowed to the record that was picked.
 */
import type { ChatEngagementRecord, ChatEngagementResult } from "@/services/reports/chat-reports.types";
import { sumTotal } from "../../cards/breakdown/breakdown-rows";
import type { ChartMetric } from "../../cards/time-series/time-series.types";
import { getBucketBounds } from "../../charts/record-dates";
import { toRangePatch } from "../../filters/date-ranges";
import { writeFilterParams } from "../../filters/filter-params";
import { buildChatReportQueries } from "../../query/chat-report-queries";
import type { QueryFiltersState } from "../../query/report-filters-state";

type Metric = ChartMetric<ChatEngagementResult>;

export const buildEngagementQueries = (state: QueryFiltersState, timezone: string) =>
  buildChatReportQueries(state, timezone, { includeStats: true });

const count = (key: keyof ChatEngagementRecord, label: string, exportLabel: string): Metric => ({
  label,
  exportLabel,
  statsKey: key,
  getValue: (record) => record[key],
  total: sumTotal,
});

/** Narrows a link to another report to the days and the teams of one record. */
function narrowToRecord(link: string, at: string, { request }: ChatEngagementResult): string {
  // A link without a question mark leaves search undefined, which gives empty parameters.
  const [path, search] = link.split("?");
  const { from, to } = getBucketBounds(request, at);
  // Cuts the date out of each timestamp as written, so no time zone conversion can shift the day.
  const range = { from: Temporal.PlainDate.from(from.slice(0, 10)), to: Temporal.PlainDate.from(to.slice(0, 10)) };
  const team = { value: request.filters.groups?.values.map(String) };
  // Starts from the link's own parameters and writes the range and team over them, so others, such
  // as the time zone, survive.
  return `${path}?${writeFilterParams(new URLSearchParams(search), { ...toRangePatch(range), team })}`;
}

export const getEngagementMetrics = (campaignsReportLink: string | undefined): Metric[] => [
  {
    ...count("started_by_customer_from_greeting", "From campaigns", "from_campaign"),
    getLink: campaignsReportLink ? (at, result) => narrowToRecord(campaignsReportLink, at, result) : undefined,
  },
  count("started_by_customer_without_greeting", "Started by customer", "started_by_customer"),
  count("started_by_agent", "Started by teammate", "started_by_teammate"),
];
