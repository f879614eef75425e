import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { removeSourceFromAiAgents } from "@/services/ai-agents/agents.list";
import { hubSourcesQuery } from "./hub-sources.list";
import { knowledgeHubClient } from "./knowledge-hub.instance";

/** Deletes an article, or a question with its answer, for every agent. */
export const useDeleteSource = createMutationHook({
  mutationFn: ({ data }: { data: { id: string } }) => unwrap(knowledgeHubClient().delete(data)),
  onSuccess(_, { data: { id } }) {
    hubSourcesQuery.removeId(id);
    removeSourceFromAiAgents(id);
  },
});
