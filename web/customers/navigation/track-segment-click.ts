/*
 * Reports a click on a customer segment to analytics, by the names of its filters and not their
 * values. A real-time segment other than the full list gives one event. A contact segment gives a
 * selection event and, unless it is the full list, a filter event after it.
 */
import { track } from "@/services/analytics/analytics.instance";
import { SegmentType } from "@/services/customer-data/segments.types";
import {
  type ContactSegment,
  ContactSegmentId,
  type CustomerSegment,
  CustomerSegmentKind,
  RealTimeSegmentId,
} from "../segments/customer-segment";
import { getSegmentFilters } from "../traffic/filters/traffic-filter";

function getContactFilterNames({ segmentId, segmentType, filters = [] }: ContactSegment): string[] {
  // Without an id the segment is described by its own clauses, and a field that two clauses use is
  // listed twice.
  if (segmentId === undefined) return filters.flatMap(({ clauses }) => clauses.map(({ field }) => field));
  return segmentType === SegmentType.Lead || segmentType === SegmentType.QualifiedLead ? [segmentType] : ["segment_id"];
}

export function trackSegmentClick(segment: CustomerSegment, signalCounts?: Record<string, number> | null): void {
  if (segment.type === CustomerSegmentKind.RealTime && segment.id !== RealTimeSegmentId.All) {
    const filters_applied = getSegmentFilters(segment).map(({ filterType }) => filterType);
    track().trafficFilterApplied({ filters_applied, is_from_traffic_tab: true, ...signalCounts });
  }
  if (segment.type !== CustomerSegmentKind.Contact) return;
  track().contactsSegmentSelected({ location: segment.id });
  if (segment.id === ContactSegmentId.All) return;
  track().customerListFilterApplied({ filters_applied: getContactFilterNames(segment), is_from_default_view: true });
}
