import { showToast } from "@/design-system/toast/toasts";
import { getConflictMessage } from "@/foundation/query/text-conflict-error";
import type { TargetMetric } from "@/services/reports/report-metrics";
import { useSetTargetMutation } from "@/services/reports/targets.update";

export function useSetTarget() {
  const { mutateAsync, isPending } = useSetTargetMutation({
    onSuccess: () => showToast({ kind: "success", content: "Target saved." }),
    onError: (error) =>
      showToast({
        kind: "error",
        content: getConflictMessage(error, "Failed to save target."),
      }),
  });
  /** `target` is in the stored unit: per day for counts and sums. Resolves to whether it was saved. */
  const setTarget = (metric: TargetMetric, target: number): Promise<boolean> =>
    mutateAsync({ data: { metric, target } }).then(
      () => true,
      () => false,
    );
  return { setTarget, isPending };
}
