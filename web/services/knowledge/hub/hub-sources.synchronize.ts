import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { hubSourceQuery } from "./hub-sources.get";
import { knowledgeHubClient } from "./knowledge-hub.instance";

/** Lets agents learn the current text of a source. Only the first id is read again, so send one at a time. */
export const useSynchronizeSources = createMutationHook({
  mutationFn: ({ data }: { data: { ids: string[] } }) => unwrap(knowledgeHubClient().synchronize(data)),
  onSuccess: (_, { data: { ids } }) => ids[0] && hubSourceQuery.invalidate(ids[0]),
});
