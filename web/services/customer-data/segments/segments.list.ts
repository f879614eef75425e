/*
 * Holds the list of segment definitions in the query cache and offers lookups on such a list. One
 * set of query options serves reading, prefetching and invalidating, so all of them meet on the
 * same key. The upsert and remove functions change the cached list under that key and send nothing
 * to the service themselves, so they belong after a request that succeeded.
 */
import { queryOptions, useQuery } from "@tanstack/react-query";
import { unwrap } from "@/foundation/http/api-client";
import { patchQuery } from "@/foundation/query/cache-writes";
import { FRESHNESS } from "@/foundation/query/freshness";
import { queryClient } from "@/foundation/query/query-client.instance";
import type { HookOptions } from "@/foundation/query/resource";
import { invalidateQuery } from "@/foundation/query/single-query";
import { mergedCustomersKeys } from "../merged-customers.keys";
import type { CustomerFilterGroup } from "../merged-customers.types";
import { type SegmentDefinition, SegmentType } from "../segments.types";
import { segmentsClient } from "./segments.instance";

/** Asks the service, without reading or writing the cache. */
export const fetchSegmentDefinitions = async (): Promise<SegmentDefinition[]> =>
  (await unwrap(segmentsClient().listDefinitions())).segment_definitions;

const options = queryOptions({
  queryKey: mergedCustomersKeys.segmentDefinitions,
  queryFn: fetchSegmentDefinitions,
  ...FRESHNESS.minute,
});

export const segmentDefinitionsQuery = {
  // The caller's options are spread last and win over the shared ones where both set the same
  // option.
  useQuery: (hookOptions?: HookOptions<SegmentDefinition[]>) => useQuery({ ...options, ...hookOptions }),
  prefetch: () => queryClient().prefetchQuery(options),
  invalidate: () => invalidateQuery(options.queryKey),
};

const updateList = (change: (definitions: SegmentDefinition[]) => SegmentDefinition[]): void =>
  void patchQuery(options.queryKey, change);

export function upsertSegmentDefinition(segment: SegmentDefinition): void {
  const isSame = ({ segment_id }: SegmentDefinition) => segment_id === segment.segment_id;
  // A known id is replaced where it stands, so the order is kept, and an unknown one goes to the
  // end: with 1, 2, 3 cached, segment 2 stays second and segment 4 becomes the last.
  updateList((all) => (all.some(isSame) ? all.map((other) => (isSame(other) ? segment : other)) : [...all, segment]));
}

/**
 * An id that isn't listed changes nothing in the contents.
 */
export const removeSegmentDefinition = (id: number): void =>
  updateList((all) => all.filter(({ segment_id }) => segment_id !== id));

/**
 * Gives the first match in list order, or undefined if the list is absent or has no such segment.
 */
export const findQualifiedLeadSegment = (segments: SegmentDefinition[] | undefined) =>
  segments?.find(({ segment_type }) => segment_type === SegmentType.QualifiedLead);

/** The filter that selects the members of a stored segment. */
export const buildSegmentFilterGroup = (segmentId: number): CustomerFilterGroup => ({
  operator: "and",
  clauses: [{ field: "segment_id", operator: "is", values: [String(segmentId)] }],
});
