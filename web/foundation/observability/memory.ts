interface HeapFigures {
  usedJSHeapSize: number;
  jsHeapSizeLimit: number;
  totalJSHeapSize: number;
}

export interface MemorySnapshot extends Partial<HeapFigures> {
  /** The used share of the limit, 0 to 100. */
  percentageUsed?: number;
  timestamp: number;
}

/** Only Chromium tells how large its heap is. */
function readHeap(): HeapFigures | undefined {
  return (globalThis.performance as Performance & { memory?: HeapFigures }).memory;
}

export function takeMemorySnapshot(): MemorySnapshot {
  const heap = readHeap();
  const timestamp = Date.now();
  if (!heap) return { timestamp };
  const { usedJSHeapSize, jsHeapSizeLimit, totalJSHeapSize } = heap;
  const percentageUsed = jsHeapSizeLimit ? Math.min((usedJSHeapSize / jsHeapSizeLimit) * 100, 100) : 0;
  return { usedJSHeapSize, jsHeapSizeLimit, totalJSHeapSize, percentageUsed, timestamp };
}

export interface MemoryThresholdReport {
  threshold: number;
  percentageUsed: number;
  route: string;
}

interface ThresholdOptions {
  intervalMs?: number;
  thresholds?: readonly number[];
  onTick?: (snapshot: MemorySnapshot) => void;
}

const reportedThresholds = new Set<number>();

/** Reports once, for the life of the page, that the heap has passed a threshold. Gives the way to stop. */
export function watchMemoryThresholds(
  onCrossed: (report: MemoryThresholdReport) => void,
  { intervalMs = 60_000, thresholds = [70, 85, 95], onTick }: ThresholdOptions = {},
): () => void {
  if (typeof window === "undefined") return () => {};
  if (!readHeap()?.jsHeapSizeLimit) {
    console.warn("Memory monitoring not available in this browser");
    return () => {};
  }

  function tick(): void {
    const snapshot = takeMemorySnapshot();
    try {
      onTick?.(snapshot);
    } catch {
      // Whoever looks on must not stop the watch.
    }
    const { percentageUsed = 0 } = snapshot;
    const threshold = Math.max(...thresholds.filter((limit) => percentageUsed >= limit));
    if (!Number.isFinite(threshold) || reportedThresholds.has(threshold)) return;
    reportedThresholds.add(threshold);
    onCrossed({ threshold, percentageUsed, route: location.pathname });
  }

  tick();
  const timer = setInterval(tick, intervalMs);
  return () => clearInterval(timer);
}
