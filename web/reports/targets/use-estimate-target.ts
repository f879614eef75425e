import { showToast } from "@/design-system/toast/toasts";
import type { TargetMetric } from "@/services/reports/report-metrics";
import { useEstimateTargetMutation } from "@/services/reports/targets.update";
import { useReportTimezone } from "../filters/report-preferences";

/** Lets the service derive a target from the recent past. The refetched reports carry it. */
export function useEstimateTarget() {
  const [timezone] = useReportTimezone();
  const { mutate, isPending } = useEstimateTargetMutation({
    onSuccess: () => showToast({ kind: "success", content: "Target calculated and updated." }),
    onError: () => showToast({ kind: "error", content: "Failed to estimate target." }),
  });
  return { estimateTarget: (metric: TargetMetric) => mutate({ data: { metric, timezone } }), isPending };
}
