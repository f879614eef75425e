import { pickBy } from "es-toolkit";
import type { ReportApiFilters, ReportResult } from "@/services/reports/reports.types";
import type { Workspace } from "../../core/workspace";
import { type Bucket, groupByBucket, listBuckets } from "./buckets";
import type { SeriesQuery, Time } from "./report-query";
import { computeStatistics, type MetricValues } from "./statistics";

interface SeriesRequest {
  workspace: Workspace;
  body: SeriesQuery;
}

/** The `request` of a result: the query as it was applied. */
export const echo = ({ distribution, timezone, filters }: SeriesQuery) => ({
  distribution,
  timezone,
  filters: filters as ReportApiFilters,
});

const getNumbers = (figures: object) => pickBy(figures, (value) => typeof value === "number") as MetricValues;

/**
 * Builds a result from the figures of each bucket, with the targets and statistics that the query asks for.
 * `getMetrics` names a record's values for the statistics; by default they are its numeric fields.
 */
export function measureBuckets<Figures extends object>(
  { workspace, body }: SeriesRequest,
  measure: (bucket: Bucket) => Figures,
  getMetrics: (figures: Figures) => MetricValues = getNumbers,
  buckets = listBuckets(body),
): ReportResult<Figures> {
  const measured = buckets.map((bucket) => ({ ...bucket, figures: measure(bucket) }));
  const now = Date.now();
  // A bucket that isn't over yet would always look like a slump.
  const getStats = () =>
    computeStatistics(measured.map(({ key, to, figures }) => [key, to <= now ? getMetrics(figures) : {}]));
  return {
    request: echo(body),
    records: Object.fromEntries(measured.map(({ key, figures }) => [key, figures])),
    targets: body.include_targets ? workspace.reportTargets : undefined,
    stats: body.include_stats ? getStats() : undefined,
  };
}

/** Like `measureBuckets`, for records that each happened at one time. */
export function toSeries<Item, Figures extends object>(
  request: SeriesRequest,
  items: Item[],
  getTime: (item: Item) => Time,
  measure: (items: Item[]) => Figures,
  getMetrics?: (figures: Figures) => MetricValues,
): ReportResult<Figures> {
  const buckets = listBuckets(request.body);
  const getItems = groupByBucket(buckets, items, getTime);
  return measureBuckets(request, (bucket) => measure(getItems(bucket)), getMetrics, buckets);
}

/** The metrics of a record of averages over `count` measurements: without any, it has none. */
export const whenMeasured = (figures: { count: number }): MetricValues =>
  figures.count > 0 ? getNumbers(figures) : {};
