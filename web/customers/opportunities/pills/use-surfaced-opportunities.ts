/*
 * Picks which opportunities to suggest, once each has been known for a minimum time. An effect
 * notes when an id first had customers, waits until the earliest one is due, then ranks those that
 * are ready and appends them up to the slot limit. Appending changes the state, which runs the
 * effect again for the ids still waiting.
 */
import { partition } from "es-toolkit";
import { useEffect, useState } from "react";
import { isSalesOpportunity } from "@/campaigns/opportunities/opportunity-presentation";
import type { ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import type { OpportunityCartTotals, OpportunityCounts } from "../opportunity-figures-context";

/** Keeps an opportunity that matches only for a moment from taking a slot. */
const SURFACE_DELAY = 1500;
/**
 * One shared array, so that the result keeps its identity while nothing is surfaced. It must not
 * be changed in place.
 */
const NONE: ShoppingOpportunityId[] = [];

/** Ranks sales by cart value and the others by count, then interleaves the two by who was seen first. */
export function orderSurfacedOpportunities(
  candidates: ShoppingOpportunityId[],
  counts: OpportunityCounts,
  cartTotals: OpportunityCartTotals,
  firstSeen: ReadonlyMap<ShoppingOpportunityId, number>,
): ShoppingOpportunityId[] {
  // An undefined id means that its list has run out. Infinity then makes the other list win.
  const seenAt = (id: ShoppingOpportunityId | undefined) => (id ? (firstSeen.get(id) ?? 0) : Number.POSITIVE_INFINITY);
  const getValue = (id: ShoppingOpportunityId) => cartTotals.get(id)?.totalValue ?? 0;
  // Higher counts first. A difference of 0 is falsy, so ties go to the one seen earlier.
  const byCount = (a: ShoppingOpportunityId, b: ShoppingOpportunityId) =>
    (counts.get(b) ?? 0) - (counts.get(a) ?? 0) || seenAt(a) - seenAt(b);
  // `partition` returns new arrays, so the sorting and splicing below leave `candidates` alone.
  const [sales, others] = partition(candidates, isSalesOpportunity);
  sales.sort((a, b) => getValue(b) - getValue(a) || byCount(a, b));
  others.sort(byCount);
  // Takes one head per candidate, so both lists end up empty. Sales seen at 100 and 300 and
  // another at 200 come out as 100, 200, 300. On equal times sales go first.
  return candidates.flatMap(() => (seenAt(sales[0]) <= seenAt(others[0]) ? sales : others).splice(0, 1));
}

interface SurfacingOptions {
  opportunityCounts: OpportunityCounts;
  opportunityCartTotals: OpportunityCartTotals;
  enabled: boolean;
  allowedIds?: readonly ShoppingOpportunityId[];
  maxSlots?: number;
  surfaceDelayMs?: number;
}

/** The opportunities to suggest. The list only grows, so that no pill moves from under the pointer. */
export function useSurfacedOpportunities(options: SurfacingOptions): ShoppingOpportunityId[] {
  const { opportunityCounts: counts, opportunityCartTotals: cartTotals, enabled, allowedIds } = options;
  const { maxSlots = 3, surfaceDelayMs = SURFACE_DELAY } = options;
  // A map that is changed in place, since noting a time needs no render.
  const [firstSeen] = useState(() => new Map<ShoppingOpportunityId, number>());
  const [surfaced, setSurfaced] = useState(NONE);

  useEffect(() => {
    if (!enabled || surfaced.length >= maxSlots) return;
    const waiting = [...counts.keys()].filter(
      (id) => counts.get(id) && !surfaced.includes(id) && (allowedIds?.includes(id) ?? true),
    );
    // One time for the whole batch, so ids that appear together tie exactly.
    const seenAt = Date.now();
    // Existing times are kept. A change of counts restarts the timer but not the wait.
    for (const id of waiting) if (!firstSeen.has(id)) firstSeen.set(id, seenAt);

    let timer: ReturnType<typeof setTimeout> | undefined;
    function surface() {
      const now = Date.now();
      // What is left of the delay: first seen at 5000 with a delay of 1000, at 5400 it is 600.
      const getWait = (id: ShoppingOpportunityId) => (firstSeen.get(id) ?? now) + surfaceDelayMs - now;
      const ready = waiting.filter((id) => getWait(id) <= 0);
      const ordered = orderSurfacedOpportunities(ready, counts, cartTotals, firstSeen);
      // New ids go after the surfaced ones, whose order stays. If none is ready, the timer is set
      // for the shortest wait.
      if (ordered.length > 0) setSurfaced([...surfaced, ...ordered].slice(0, maxSlots));
      else if (waiting.length > 0) timer = setTimeout(surface, Math.min(...waiting.map(getWait)));
    }
    surface();
    return () => clearTimeout(timer);
  }, [counts, cartTotals, enabled, allowedIds, maxSlots, surfaceDelayMs, surfaced, firstSeen]);

  // Disabling hides the list but keeps it, so the same ids return when it is enabled again.
  return enabled ? surfaced : NONE;
}
