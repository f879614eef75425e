/*
 * Notices a change while rendering and holds it in a ref until the caller passes in the count of
 * results. Refs are used because neither value is drawn, so storing them needs no further render.
 */
import { useRef } from "react";
import { track } from "@/services/analytics/analytics.instance";
import { detectListChange, type ListChange, type ListSnapshot } from "../navigation/playbook-analytics";
import { useStateProperties } from "./use-state-properties";

/** Returns a function for the list's result count. It reports the user's last change once its results are known. */
export function useListAnalytics(snapshot: ListSnapshot): (count: number) => void {
  const stateProperties = useStateProperties();
  const lastSnapshot = useRef(snapshot);
  const pending = useRef<ListChange>(null);
  const change = detectListChange(lastSnapshot.current, snapshot);
  // A render without a change leaves the pending one in place, while a newer change replaces it.
  if (change) pending.current = change;
  lastSnapshot.current = snapshot;

  return (count) => {
    if (!pending.current) return;
    const { type, value } = pending.current;
    // Cleared before reporting, so a further count for the same list, as after a refetch, sends
    // nothing.
    pending.current = null;
    if (type === "search") {
      track().playbookListSearched({ ...stateProperties, query: value, results_count: count, has_results: count > 0 });
    } else {
      track().playbookListFiltered({
        ...stateProperties,
        filter_type: type,
        filter_value: value,
        results_count: count,
      });
    }
  };
}
