/*
 * Counts the visitors of each real-time segment and writes the numbers to the section's store for
 * the navigation. `deriveCustomers` supplies the activity of the customers as a snapshot that can
 * be subscribed to, and each change it reports leads to a full recount.
 */
import { isEqual } from "es-toolkit";
import { useEffect } from "react";
import { readCustomer } from "@/services/agent-chat/customers/customers";
import { type CustomersSectionStore, useCustomersSectionStore } from "../customers-section-store";
import { REAL_TIME_SEGMENTS } from "../segments/predefined-segments";
import type { TrafficActivity } from "../segments/traffic-activity";
import { matchList } from "../traffic/filters/match-values";
import { deriveCustomers } from "../traffic/live/derive-customers";
import { getTrafficActivity } from "../traffic/live/get-traffic-activity";

function readActivity(customerId: string): TrafficActivity | undefined {
  const customer = readCustomer(customerId);
  return customer && getTrafficActivity(customer);
}

/** A customer whose activity is unknown counts only for the segments without an activity filter. */
export function countRealTimeSegmentCustomers(activities: (TrafficActivity | undefined)[]) {
  const counts: CustomersSectionStore["realTimeSegmentCounts"] = {};
  for (const { id, filters } of REAL_TIME_SEGMENTS) {
    const filter = filters && { operator: filters.activity.operator, items: filters.activity.values };
    counts[id] = activities.filter((activity) => !filter || (activity && matchList(filter, [activity]))).length;
  }
  return counts;
}

/** Keeps the navigation's counts of visitors current. */
export function RealTimeSegmentCountsSync() {
  useEffect(() => {
    const activities = deriveCustomers(readActivity);
    function recount() {
      const { realTimeSegmentCounts, setRealTimeSegmentCounts } = useCustomersSectionStore.getState();
      const counts = countRealTimeSegmentCustomers([...activities.getSnapshot().values()]);
      // `counts` is a new object each time, so without the comparison every recount would notify
      // the store's subscribers.
      if (!isEqual(counts, realTimeSegmentCounts)) setRealTimeSegmentCounts(counts);
    }
    // Counts the customers that are there already instead of waiting for the first change.
    recount();
    return activities.subscribe(recount);
  }, []);
  return null;
}
