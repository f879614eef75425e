/*
 * Switches an agent on or off and copies the flag from the response, not from the request, into
 * the cached record. The shared scope queues it behind other changes to agents.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { aiAgentQuery } from "./agents.get";
import { aiAgentsClient } from "./agents.instance";
import { AI_AGENT_CHANGES } from "./agents.keys";

/** Enables or disables an agent. */
export const useUpdateAiAgentStatus = createMutationHook({
  scope: AI_AGENT_CHANGES,
  mutationFn: ({ data }: { data: { id: string; enabled: boolean } }) => unwrap(aiAgentsClient().updateStatus(data)),
  onSuccess({ enabled }, { data: { id } }) {
    aiAgentQuery.update(id, (agent) => ({ ...agent, enabled }));
  },
});
