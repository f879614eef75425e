/*
 * Watches the query cache for customers who are offline with an ended visit, and removes their
 * records five minutes after that end. Cache events lead to follow, which keeps the current
 * schedule for each query hash in a map and puts it into a time-sorted queue that one timer
 * drains. A superseded schedule stays queued and is recognised later because the map no longer
 * holds it.
 */
import { notifyManager, type Query, type QueryClient } from "@tanstack/react-query";
import type { Customer } from "../customer.types";
import { getCustomerEntry } from "./customer-entries";
import { getVisitEnd } from "./customer-lifetime";

const RETENTION = 5 * 60_000;
const MIN_DELAY = 1000;
const MAX_REMOVALS = 100;

interface Schedule {
  query: Query<Customer>;
  visitEnd: number;
  expiresAt: number;
  isQueued: boolean;
}

/**
 * Evicts customer records some time after the customer has left. A busy website has thousands of visitors, so a single
 * timer handles them all in batches. Returns a function that stops the scheduler.
 */
export function installCustomerExpiryScheduler(client: QueryClient): () => void {
  const cache = client.getQueryCache();
  const schedules = new Map<string, Schedule>();
  /** Sorted by time; may contain outdated entries. */
  let queue: Schedule[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;
  let timerAt = Number.POSITIVE_INFINITY;

  function stopTimer(): void {
    clearTimeout(timer);
    timerAt = Number.POSITIVE_INFINITY;
  }

  function startTimer(): void {
    const [head] = queue;
    if (!head) return;
    const at = Math.max(head.expiresAt, Date.now() + MIN_DELAY);
    // An earlier timer is kept even if its entry is outdated: removeExpired then finds nothing due
    // and starts the next timer.
    if (timerAt <= at) return;
    stopTimer();
    timerAt = at;
    timer = setTimeout(removeExpired, at - Date.now());
  }

  function enqueue(schedule: Schedule): void {
    if (schedule.isQueued) return;
    schedule.isQueued = true;
    const before = queue.findLastIndex((entry) => entry.expiresAt <= schedule.expiresAt);
    queue.splice(before + 1, 0, schedule);
    startTimer();
  }

  function removeExpired(): void {
    stopTimer();
    const now = Date.now();
    // Gives -1 when everything is due, hence the fallback to the whole queue. With 250 due, 100 go
    // now and the others follow in runs at least a second apart.
    const dueCount = queue.findIndex((schedule) => schedule.expiresAt > now);
    const due = queue.splice(0, Math.min(dueCount < 0 ? queue.length : dueCount, MAX_REMOVALS));
    notifyManager.batch(() => {
      for (const schedule of due) {
        schedule.isQueued = false;
        const { query } = schedule;
        const isCurrent = schedules.get(query.queryHash) === schedule;
        // A record on screen is skipped but keeps its schedule in the map, no longer queued, so
        // that reconsider can queue it again when its last observer goes.
        if (isCurrent && query.getObserversCount() === 0 && query.state.fetchStatus === "idle") cache.remove(query);
      }
    });
    startTimer();
  }

  /** A record that was on screen when it expired is evicted once it has no observers. */
  function reconsider(schedule: Schedule | undefined): void {
    if (schedule && schedule.expiresAt <= Date.now() && schedule.query.getObserversCount() === 0) enqueue(schedule);
  }

  function follow(query: Query<Customer>): void {
    const customer = query.state.data;
    const visit = customer?.visit ?? customer?.last_visit;
    if (customer?.online !== false || !visit?.ended_at) {
      // Enough to cancel an eviction: the queued entry then fails the isCurrent check.
      schedules.delete(query.queryHash);
      return;
    }
    const visitEnd = getVisitEnd(customer);
    if (visitEnd === undefined) return;
    const current = schedules.get(query.queryHash);
    // Further updates about the same departure must not queue a second schedule.
    if (current?.visitEnd === visitEnd) {
      reconsider(current);
      return;
    }
    const schedule = { query, visitEnd, expiresAt: visitEnd + RETENTION, isQueued: false };
    schedules.set(query.queryHash, schedule);
    enqueue(schedule);
  }

  const unsubscribe = cache.subscribe((event) => {
    const query = getCustomerEntry(event);
    if (!query) return;
    if (event.type === "added" || event.type === "updated") follow(query);
    if (event.type === "observerRemoved") reconsider(schedules.get(query.queryHash));
    if (event.type === "removed") schedules.delete(query.queryHash);
  });

  return () => {
    unsubscribe();
    stopTimer();
    schedules.clear();
    queue = [];
  };
}
