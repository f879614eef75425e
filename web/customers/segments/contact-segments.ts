/*
 * Builds the contact entries of the navigation from fixed ones and from the segments that the
 * service stores. An entry selects its members in one of two ways: by `filters` written here, or
 * by the `segmentId` of a stored segment. `getContactSegmentFilters` turns both into filter
 * groups, so callers needn't tell them apart. The list is memoized on the loaded definitions and
 * on the start of the recent period.
 */
import { useMemo } from "react";
import { Contact } from "@/icons/lib/Contact";
import { Crown } from "@/icons/lib/Crown";
import { Filter } from "@/icons/lib/Filter";
import { RosetteDiscountCheck } from "@/icons/lib/RosetteDiscountCheck";
import { TargetArrow } from "@/icons/lib/TargetArrow";
import { Time } from "@/icons/lib/Time";
import { VIP_LEVEL } from "@/services/customer-data/merged-customers.get";
import type { CustomerFilterGroup } from "@/services/customer-data/merged-customers.types";
import { buildSegmentFilterGroup, segmentDefinitionsQuery } from "@/services/customer-data/segments/segments.list";
import { type SegmentDefinition, SegmentType } from "@/services/customer-data/segments.types";
import { type ContactSegment, ContactSegmentId, CustomerSegmentKind } from "./customer-segment";

/**
 * Shared by all the entries below through the shorthand property.
 */
const type = CustomerSegmentKind.Contact;

/** Rounded to the day, so that the filter's query keys stay the same all day. */
function getRecentActivityStart(): string {
  const start = new Date();
  // Days below 1 roll back into the month before: 31 March gives 1 March, and 10 March gives 8
  // February in a year that isn't a leap year.
  start.setDate(start.getDate() - 30);
  // Midnight in the browser's time zone. The returned string is in UTC, so its hour is often not
  // zero.
  start.setHours(0, 0, 0, 0);
  return start.toISOString();
}

function buildContactSegments(definitions: SegmentDefinition[], activeSince: string): ContactSegment[] {
  // Spread into an entry, this always sets the type but leaves `segmentId` undefined if no
  // definition has that type. The entry stays in the list either way.
  const stored = (segmentType: SegmentType) => ({
    segmentType,
    segmentId: definitions.find(({ segment_type }) => segment_type === segmentType)?.segment_id,
  });
  // These go last, in the order the service gives them. The number becomes the string id used in
  // the URL, and a segment 12 without a name is labelled "Segment 12".
  const custom = definitions.filter(({ segment_type }) => segment_type === SegmentType.Custom);
  // "All contacts" has an empty list of filters and not a missing one, since undefined means that
  // the segment can't be listed yet.
  return [
    { type, id: ContactSegmentId.All, label: "All contacts", icon: Contact, filters: [] },
    { type, id: ContactSegmentId.Leads, label: "Leads", icon: TargetArrow, ...stored(SegmentType.Lead) },
    {
      type,
      id: ContactSegmentId.QualifiedLeads,
      label: "Qualified leads",
      icon: RosetteDiscountCheck,
      ...stored(SegmentType.QualifiedLead),
    },
    {
      type,
      id: ContactSegmentId.Last30Days,
      label: "Last 30 days",
      icon: Time,
      filters: [{ clauses: [{ field: "last_activity", operator: "gte", values: [activeSince] }] }],
    },
    {
      type,
      id: ContactSegmentId.Vip,
      label: "VIP",
      icon: Crown,
      filters: [{ clauses: [{ field: "relationship_level", operator: "is", values: [VIP_LEVEL] }] }],
    },
    ...custom.map(({ segment_id, segment_type, name }) => ({
      type,
      id: String(segment_id),
      label: name ?? `Segment ${segment_id}`,
      icon: Filter,
      segmentType: segment_type,
      segmentId: segment_id,
    })),
  ];
}

/** The built-in segments are listed at once; those that the service stores get their `segmentId` once it responds. */
export function useContactSegments() {
  const { data, isPending, isError, refetch } = segmentDefinitionsQuery.useQuery();
  // Computed on each render, but the string changes only at midnight, so the memo below keeps its
  // result through the day.
  const activeSince = getRecentActivityStart();
  const segments = useMemo(() => buildContactSegments(data ?? [], activeSince), [data, activeSince]);
  return { segments, isPending, isError, refetch };
}

/** The filter that lists a segment's members; undefined for a stored segment that doesn't exist or hasn't loaded. */
export const getContactSegmentFilters = ({ segmentId, filters }: ContactSegment): CustomerFilterGroup[] | undefined =>
  segmentId === undefined ? filters : [buildSegmentFilterGroup(segmentId)];
