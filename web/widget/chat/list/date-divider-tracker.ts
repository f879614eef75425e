/*
 * Works out the day at the top of the scrolled list from the positions of its date dividers and
 * tells its listeners. Dividers add and remove themselves, an IntersectionObserver watches them,
 * and each change of visibility is turned into a timestamp. The list can also set the start date
 * or jump to the newest day by hand.
 */
import { maxBy, minBy } from "es-toolkit";

export interface DateDividerRecord {
  timestamp: number;
  node: Element;
}

export interface DateReport {
  timestamp: number;
  direction: "up" | "down";
}

type DateListener = (report: DateReport) => void;

/** Follows which day the messages at the top of the scrolled list belong to. */
export class DateDividerTracker {
  #beginingOfTime: number;
  /**
   * Stays 0 until the first report.
   */
  #current = 0;
  readonly #dividers = new Map<number, Element>();
  readonly #listeners = new Set<DateListener>();
  /**
   * Missing where the platform has no IntersectionObserver. Then only the first report and
   * explicit calls reach the listeners.
   */
  readonly #observer?: IntersectionObserver;

  /** `beginingOfTime` is the date of whatever precedes the first divider. */
  constructor(root: Element, beginingOfTime: number) {
    this.#beginingOfTime = beginingOfTime;
    if (typeof IntersectionObserver === "function") {
      this.#observer = new IntersectionObserver((entries) => this.#follow(entries), { root, threshold: 0.2 });
    }
    // The dividers of the first render register first.
    queueMicrotask(() => this.#report(Math.max(this.#beginingOfTime, ...this.#dividers.keys()), "up"));
  }

  add({ timestamp, node }: DateDividerRecord): void {
    this.#dividers.set(timestamp, node);
    this.#observer?.observe(node);
  }

  remove({ timestamp, node }: DateDividerRecord): void {
    this.#observer?.unobserve(node);
    this.#dividers.delete(timestamp);
  }

  subscribe(listener: DateListener): void {
    this.#listeners.add(listener);
  }

  unsubscribe(listener: DateListener): void {
    this.#listeners.delete(listener);
  }

  setBeginingOfTime(timestamp: number): void {
    this.#beginingOfTime = timestamp;
  }

  currentTimestamp(): number {
    return this.#current;
  }

  setToNewestTimestamp(): void {
    if (this.#dividers.size > 0) this.#report(Math.max(...this.#dividers.keys()));
  }

  /**
   * Undefined for a divider that has been removed in the meantime, whose late entry is then
   * ignored.
   */
  #timestampOf({ target }: IntersectionObserverEntry): number | undefined {
    return [...this.#dividers].find(([, node]) => node === target)?.[0];
  }

  /**
   * A visible divider means that the content above it is from the day before, so the next older
   * timestamp is reported. With dividers at 100, 200 and 300, seeing 200 reports 100; once 200 has
   * left past the top, it reports 200 itself. If 100 is visible, nothing is older and
   * `beginingOfTime` is used. A divider that leaves at the bottom matches neither case.
   */
  #follow(entries: IntersectionObserverEntry[]): void {
    const topOf = (entry: IntersectionObserverEntry) => entry.boundingClientRect.top;
    const visible = minBy(
      entries.filter((entry) => entry.isIntersecting),
      topOf,
    );
    const passed = maxBy(
      entries.filter((entry) => topOf(entry) <= (entry.rootBounds?.top ?? 0)),
      topOf,
    );
    const entry = visible ?? passed;
    const timestamp = entry && this.#timestampOf(entry);
    if (timestamp === undefined) return;
    const older = [...this.#dividers.keys()].filter((other) => other < timestamp);
    if (!visible) this.#report(timestamp);
    else this.#report(older.length > 0 ? Math.max(...older) : this.#beginingOfTime);
  }

  /**
   * The default direction is read from `#current` before it is overwritten; an equal timestamp
   * counts as "up".
   */
  #report(timestamp: number, direction: DateReport["direction"] = timestamp > this.#current ? "down" : "up"): void {
    this.#current = timestamp;
    for (const listener of this.#listeners) listener({ timestamp, direction });
  }
}
