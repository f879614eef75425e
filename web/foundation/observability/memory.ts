/**
 * Reads the heap figures of the browser and watches them against percentage thresholds. Each tick
 * takes a snapshot, hands it to the optional listener, and reports the highest threshold reached
 * unless the page has reported it before. Where the browser gives no figures, a snapshot holds
 * only its timestamp and the watcher never starts.
 */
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

/** Only Chromium exposes its heap size. */
function readHeap(): HeapFigures | undefined {
  return (globalThis.performance as Performance & { memory?: HeapFigures }).memory;
}

export function takeMemorySnapshot(): MemorySnapshot {
  const heap = readHeap();
  const timestamp = Date.now();
  if (!heap) return { timestamp };
  const { usedJSHeapSize, jsHeapSizeLimit, totalJSHeapSize } = heap;
  // A limit of 0 yields 0 instead of a division by zero, and use above the limit is capped at 100.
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

/**
 * Shared by all watchers and kept after one stops, so starting another does not repeat a report.
 */
const reportedThresholds = new Set<number>();

/** Reports, once per page load, that the heap has passed a threshold. Returns a function that stops watching. */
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
      // A failing listener must not stop the watcher.
    }
    const { percentageUsed = 0 } = snapshot;
    // With 70, 85 and 95, a jump to 90% reports 85 and skips 70. If none is reached, `Math.max()`
    // gives -Infinity, which the next line turns away.
    const threshold = Math.max(...thresholds.filter((limit) => percentageUsed >= limit));
    if (!Number.isFinite(threshold) || reportedThresholds.has(threshold)) return;
    reportedThresholds.add(threshold);
    onCrossed({ threshold, percentageUsed, route: location.pathname });
  }

  // Checks at once, so `onCrossed` may run before the caller has the stop function.
  tick();
  const timer = setInterval(tick, intervalMs);
  return () => clearInterval(timer);
}
