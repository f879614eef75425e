import { useMutationState } from "@tanstack/react-query";
import { unwrapDeletion } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { invalidateWorkflowLists } from "../../workflows/workflows.list";
import { aiAgentsClient } from "./agents.instance";
import { AI_AGENT_CHANGES, aiAgentsKeys } from "./agents.keys";
import { forgetAiAgent } from "./agents.list";

/** Deletes an agent with its own skills, but without its knowledge. */
export const useDeleteAiAgent = createMutationHook({
  mutationKey: aiAgentsKeys.delete,
  scope: AI_AGENT_CHANGES,
  mutationFn: ({ data }: { data: { id: string } }) => unwrapDeletion(aiAgentsClient().delete(data)),
  onSuccess(_, { data: { id } }) {
    forgetAiAgent(id);
    return invalidateWorkflowLists();
  },
});

/** The agents that the user has deleted in this window, as opposed to a colleague. */
export const useOwnDeletedAiAgentIds = (): string[] =>
  useMutationState({
    filters: { mutationKey: aiAgentsKeys.delete, predicate: ({ state }) => state.status !== "error" },
    select: ({ state }) => (state.variables as { data: { id: string } }).data.id,
  });
