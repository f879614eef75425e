/*
 * Reads a single source through the list call, filtered by its id, and caches it under that id.
 */
import { unwrap } from "@/foundation/http/api-client";
import { ApiError } from "@/foundation/http/api-error";
import { HttpStatus } from "@/foundation/http/http-status";
import { createEntityQuery } from "@/foundation/query/resource";
import type { HubSource } from "../knowledge.types";
import { hubSourcesKeys } from "./hub-sources.keys";
import { knowledgeHubClient } from "./knowledge-hub.instance";

/** An article, or a question with its answer, without the text. */
export const hubSourceQuery = createEntityQuery<HubSource>({
  getKey: hubSourcesKeys.getSource,
  async fetch(id) {
    const { sources } = await unwrap(knowledgeHubClient().list({ filters: { source_id: id } }));
    // An empty list is a successful answer, so it is turned into a 404 here; otherwise a missing
    // source would pass as `undefined`.
    if (!sources[0]) throw new ApiError(`Source with id ${id} not found`, { status: HttpStatus.NotFound });
    return sources[0];
  },
  freshness: "listed",
});
