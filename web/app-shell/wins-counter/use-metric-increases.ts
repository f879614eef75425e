import { useCallback, useEffect, useRef, useState } from "react";
import { METRIC_TYPES, type MetricType } from "./metrics";

export interface MetricIncrease {
  id: number;
  metric: MetricType;
  from: number;
  to: number;
}

/**
 * Adds an increase to those that wait for the first one to pass. It becomes one with a waiting one of the same metric,
 * also when the metric fell in between.
 */
function fold(queue: MetricIncrease[], added: MetricIncrease): MetricIncrease[] {
  const index = queue.findIndex(({ metric }, position) => position > 0 && metric === added.metric);
  if (index === -1) return [...queue, added];
  return queue.map((waiting, position) =>
    position === index ? { ...waiting, from: added.from - (waiting.to - waiting.from), to: added.to } : waiting,
  );
}

interface IncreasesOptions {
  values: Record<MetricType, number>;
  currentMetricType: MetricType;
  disabled?: boolean;
}

/** The increases to announce, one at a time: every sale, and otherwise those of the metric on show. */
export function useMetricIncreases({ values, currentMetricType, disabled = false }: IncreasesOptions) {
  const [queue, setQueue] = useState<MetricIncrease[]>([]);
  const previous = useRef(values);
  const lastId = useRef(0);

  // Before the next effect, so that an increase that arrives together with a switch is announced for the new metric.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the queue belongs to the metric on show.
  useEffect(() => setQueue([]), [currentMetricType, disabled]);

  useEffect(() => {
    const before = previous.current;
    previous.current = values;
    if (disabled) return;
    const risen = METRIC_TYPES.filter(
      (metric) => values[metric] > before[metric] && (metric === currentMetricType || metric === "revenue"),
    );
    const added = risen.map((metric) => ({ id: ++lastId.current, metric, from: before[metric], to: values[metric] }));
    if (added.length > 0) setQueue((waiting) => added.reduce(fold, waiting));
  }, [values, currentMetricType, disabled]);

  const completeUpdate = useCallback(() => setQueue(([, ...waiting]) => waiting), []);
  return { activeUpdate: queue[0], completeUpdate };
}
