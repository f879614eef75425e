import { useEffect, useRef, useState } from "react";
import type { MetricType } from "./metrics";

export type MetricStatus = "normal" | "success";

/** Whether the icon pops, which it does once when its metric reaches the target while it is on show. */
export function useReachedPop(metricType: MetricType, status: MetricStatus) {
  const [isReachedPopping, setIsPopping] = useState(false);
  const statuses = useRef<Partial<Record<MetricType, MetricStatus>>>(undefined);
  useEffect(() => {
    const last = statuses.current;
    statuses.current = { ...last, [metricType]: status };
    if (last && status === "success" && last[metricType] !== "success") setIsPopping(true);
  }, [metricType, status]);
  return { isReachedPopping, handleMetricIconAnimationEnd: () => setIsPopping(false) };
}
