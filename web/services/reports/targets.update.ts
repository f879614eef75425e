import { isPlainObject } from "es-toolkit";
import { guardText } from "@/foundation/changes/text-conflict";
import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createMutationHook } from "@/foundation/query/resource";
import { createReportCall } from "./create-report-call";
import type { TargetMetric } from "./report-metrics";
import type { ReportResult } from "./reports.types";
import { REPORTS_API } from "./reports-api.constants";

interface TargetChange {
  metric: TargetMetric;
  target: number;
}

const set = createReportCall<TargetChange, unknown>("targets/set_target", "change");
const estimate = createReportCall<{ metric: TargetMetric; timezone: string }, unknown>(
  "targets/estimate_target",
  "change",
);

/** Targets come with the reports, so the refetched reports show the new one. */
const refetchReports = () => queryClient().invalidateQueries({ queryKey: [REPORTS_API] });

type Results = Partial<ReportResult<unknown>>[];

/** Given a cached report, with or without extra data of its caller. */
function findTarget(report: unknown, metric: TargetMetric): number | undefined {
  const results = isPlainObject(report) ? report.responses : report;
  if (!Array.isArray(results)) return undefined;
  return (results as Results).map(({ targets }) => targets?.[metric]?.value).find((value) => value !== undefined);
}

/** No endpoint tells a target, so the report on screen is read again to see whether somebody else has changed it. */
async function guardTarget({ metric, target }: TargetChange): Promise<void> {
  const report = queryClient()
    .getQueryCache()
    .findAll({ queryKey: [REPORTS_API], type: "active" })
    .find(({ state }) => findTarget(state.data, metric) !== undefined);
  if (!report) return;
  const opened = findTarget(report.state.data, metric);
  guardText(opened, target, findTarget(await report.fetch(), metric), metric);
}

export const useSetTargetMutation = createMutationHook({
  async mutationFn({ data }: { data: TargetChange }) {
    await guardTarget(data);
    return unwrap(set(data));
  },
  onSuccess: refetchReports,
});

export const useEstimateTargetMutation = createMutationHook({
  mutationFn: ({ data }: { data: { metric: TargetMetric; timezone: string } }) => unwrap(estimate(data)),
  onSuccess: refetchReports,
});
