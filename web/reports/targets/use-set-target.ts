import { showToast } from "@/design-system/toast/toasts";
import type { TargetMetric } from "@/services/reports/report-metrics";
import { useSetTargetMutation } from "@/services/reports/targets.update";

export function useSetTarget() {
  const { mutate, isPending } = useSetTargetMutation({
    onSuccess: () => showToast({ kind: "success", content: "Target saved." }),
    onError: () => showToast({ kind: "error", content: "Failed to save target." }),
  });
  /** `target` is in the stored unit: per day for counts and sums. */
  const setTarget = (
    metric: TargetMetric,
    target: number,
    callbacks?: { onSuccess?: () => void; onError?: () => void },
  ) => mutate({ data: { metric, target } }, callbacks);
  return { setTarget, isPending };
}
