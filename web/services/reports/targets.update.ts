import { unwrap } from "@/foundation/http/api-client";
import { queryClient } from "@/foundation/query/query-client.instance";
import { createMutationHook } from "@/foundation/query/resource";
import { createReportCall } from "./create-report-call";
import type { TargetMetric } from "./report-metrics";
import { REPORTS_API } from "./reports-api.constants";

function createTargetMutation<Body>(path: string) {
  const send = createReportCall<Body, unknown>(path, "change");
  return createMutationHook({
    mutationFn: ({ data }: { data: Body }) => unwrap(send(data)),
    // Targets come with the reports, so the refetched reports show the new one.
    onSuccess: () => queryClient().invalidateQueries({ queryKey: [REPORTS_API] }),
  });
}

export const useSetTargetMutation = createTargetMutation<{ metric: TargetMetric; target: number }>(
  "targets/set_target",
);

export const useEstimateTargetMutation = createTargetMutation<{ metric: TargetMetric; timezone: string }>(
  "targets/estimate_target",
);
