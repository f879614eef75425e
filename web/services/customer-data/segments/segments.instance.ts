/*
 * Gathers the typed calls to the segment endpoints on one client, which is given CDPApiError as
 * its error class. The methods return the client's result as it comes, so callers pass it through
 * unwrap, or unwrapDeletion for a deletion, to get at the outcome.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { createServiceClient } from "../../auth/create-service-client";
import { CDPApiError } from "../cdp-api.error";
import type { SegmentMembership } from "../merged-customers.types";
import type { NewSegmentDefinition, SegmentDefinition, SegmentDefinitionChanges } from "../segments.types";

export const segmentsClient = singleton(() => {
  const client = createServiceClient({ baseURL: getConfig().api.ruxo, prefix: "cdp", ErrorClass: CDPApiError });
  return {
    // Listing is a POST as well, with an empty JSON object as its body.
    listDefinitions: () =>
      client.post<{ segment_definitions: SegmentDefinition[] }>("v1/get_segment_definitions", { json: {} }),
    createDefinition: (json: NewSegmentDefinition) =>
      client.post<SegmentDefinition>("v1/create_segment_definition", { json }),
    updateDefinition: (json: SegmentDefinitionChanges) =>
      client.post<SegmentDefinition>("v1/update_segment_definition", { json }),
    // The answer is requested as text and holds no segment, so the caller needs the id to update
    // the cached list.
    deleteDefinition: (json: { segment_id: number }) =>
      client.post<string>("v1/delete_segment_definition", { json, responseType: "text" }),
    recomputeMemberships: (json: { customer_id: string }) =>
      client.post<{ segment_memberships: SegmentMembership[] }>("v1/recompute_segment_memberships", { json }),
  };
});
