const END_MARK = "end of the trace";

/** The outermost tasks of the thread that set the mark. A trace counts in microseconds; `tdur` is CPU time. */
function findTasks(events, { pid, tid }) {
  let end = 0;
  return events
    .filter((event) => event.pid === pid && event.tid === tid && event.tdur && event.dur)
    .sort((a, b) => a.ts - b.ts || b.dur - a.dur)
    .filter(({ ts, dur }) => {
      if (ts < end) return false;
      end = ts + dur;
      return true;
    });
}

/**
 * Traces the page's main thread while `run` runs. The result reads milliseconds between two `performance.mark`s of
 * the page, without the time in which other programs had the processor.
 *
 * @param {import("playwright").Page} page
 * @param {() => Promise<unknown>} run
 */
export async function trace(page, run) {
  const browser = page.context().browser();
  if (!browser) throw new Error("The page has no browser to trace.");
  await browser.startTracing(page, { categories: ["toplevel", "blink.user_timing"] });
  await run();
  // The trace also holds other pages, the browser's own among them. This mark identifies ours.
  await page.evaluate((mark) => void performance.mark(mark), END_MARK);
  const { traceEvents } = JSON.parse(String(await browser.stopTracing()));

  function findMark(mark) {
    const event = traceEvents.findLast(({ name, cat }) => name === mark && cat === "blink.user_timing");
    if (!event) throw new Error(`The page has set no mark "${mark}".`);
    return event;
  }

  const getTime = (mark) => findMark(mark).ts;
  const tasks = findTasks(traceEvents, findMark(END_MARK));
  if (tasks.length === 0) throw new Error("The trace holds no task with CPU time.");

  /** Adds up a duration of each task; a task that crosses a mark counts in proportion. */
  function sum(from, to, getDuration) {
    const [start, end] = [getTime(from), getTime(to)];
    const getShare = ({ ts, dur }) => Math.max(0, Math.min(end, ts + dur) - Math.max(start, ts)) / dur;
    return tasks.reduce((total, task) => total + getShare(task) * getDuration(task), 0) / 1000;
  }

  return {
    longestTask: tasks.reduce((longest, { tdur }) => Math.max(longest, tdur), 0) / 1000,
    /** CPU time alone. */
    work: (from, to) => sum(from, to, ({ tdur }) => tdur),
    /** CPU time and the waits for network, timers and frames. */
    delay: (from, to) => (getTime(to) - getTime(from)) / 1000 - sum(from, to, ({ dur, tdur }) => dur - tdur),
  };
}
