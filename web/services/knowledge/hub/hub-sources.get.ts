import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import type { HubSource } from "../knowledge.types";
import { hubSourcesKeys } from "./hub-sources.keys";
import { knowledgeHubClient } from "./knowledge-hub.instance";

/** An article, or a question with its answer, without the text. */
export const hubSourceQuery = createEntityQuery<HubSource>({
  getKey: hubSourcesKeys.getSource,
  async fetch(id) {
    const { sources } = await unwrap(knowledgeHubClient().list({ filters: { source_id: id } }));
    if (!sources[0]) throw new Error(`Source with id ${id} not found`);
    return sources[0];
  },
  freshness: "listed",
});
