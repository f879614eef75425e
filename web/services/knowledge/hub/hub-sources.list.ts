import { noop } from "@/foundation/async/noop";
import { unwrap } from "@/foundation/http/api-client";
import { createListQuery } from "@/foundation/query/resource";
import { KNOWLEDGE_FRESHNESS } from "../knowledge-freshness";
import { hubSourceQuery } from "./hub-sources.get";
import { hubSourcesKeys } from "./hub-sources.keys";
import { knowledgeHubClient } from "./knowledge-hub.instance";

/** All articles, and questions with answers. */
export const hubSourcesQuery = createListQuery({
  key: hubSourcesKeys.list,
  fetch: async () => (await unwrap(knowledgeHubClient().list())).sources,
  getId: (source) => source.id,
  setEntity: hubSourceQuery.set,
  freshness: KNOWLEDGE_FRESHNESS,
});

/** Lists a new source, and reads it so that the screen that opens next finds it. */
export async function addHubSource(id: string): Promise<void> {
  await Promise.all([hubSourcesQuery.addId(id), hubSourceQuery.fetch(id).catch(noop)]);
}
