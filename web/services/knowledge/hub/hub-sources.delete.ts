import { unwrapDeletion } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { removeSourceFromAiAgents } from "../../ai-agents/agents/agents.list";
import { hubSourcesQuery } from "./hub-sources.list";
import { knowledgeHubClient } from "./knowledge-hub.instance";

const deletedIds = new Set<string>();

/** Whether the source was deleted here. The text of one that is still open is no longer worth keeping. */
export const isHubSourceDeleted = (id: string): boolean => deletedIds.has(id);

/** Deletes an article, or a question with its answer, for every agent. */
export const useDeleteSource = createMutationHook({
  mutationFn: ({ data }: { data: { id: string } }) => unwrapDeletion(knowledgeHubClient().delete(data)),
  onSuccess(_, { data: { id } }) {
    deletedIds.add(id);
    hubSourcesQuery.removeId(id);
    removeSourceFromAiAgents(id);
  },
});
