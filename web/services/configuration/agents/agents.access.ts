import { singleton } from "@/foundation/config/singleton";
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { dropProductRole } from "../../accounts/drop-product-role";
import { Product } from "../../accounts/products";
import { createAgentChatClient } from "../../agent-chat/create-agent-chat-client";
import { refreshRights } from "../../permissions/refresh-rights";
import { agentQuery } from "./agents.get";
import { agentsClient } from "./agents.instance";
import { agentsQuery } from "./agents.list";
import { cacheSuspension } from "./agents.update";

// The writes that give an agent access to chats or take it away.

export interface AgentReference {
  /** The e-mail address in lower case. */
  id: string;
  accountId: string;
}

const agentAccessClient = singleton(() => {
  const client = createAgentChatClient();
  return {
    logOut: (json: { agent_id: string }) => client.post("logout_agent", { json }),
    reject: (json: { id: string }) => client.post("reject_agent", { json }),
  };
});

async function forgetAgent({ id, accountId }: AgentReference): Promise<void> {
  agentsQuery.removeId(id);
  agentQuery.remove(id);
  await dropProductRole(accountId, Product.Quintaro);
}

export const useSuspendAgent = createMutationHook({
  mutationFn: ({ id }: AgentReference) => unwrap(agentsClient().suspend({ id })),
  onSuccess: (_, { id, accountId }) => cacheSuspension(id, accountId, true),
});

export const useUnsuspendAgent = createMutationHook({
  mutationFn: ({ id }: AgentReference) => unwrap(agentsClient().unsuspend({ id })),
  onSuccess: (_, { id, accountId }) => cacheSuspension(id, accountId, false),
});

export const useDeleteAgent = createMutationHook({
  mutationFn: ({ id }: AgentReference) => unwrap(agentsClient().delete({ id })),
  onSuccess: (_, agent) => forgetAgent(agent),
});

export const useBatchApproveAgents = createMutationHook({
  mutationFn: (agents: AgentReference[]) =>
    unwrap(agentsClient().batchApprove({ requests: agents.map(({ id }) => ({ id })) })),
  async onSuccess({ responses }, agents) {
    const approved = agents.filter((_, at) => !responses[at]?.error);
    for (const { id } of approved) agentQuery.update(id, (agent) => ({ ...agent, awaiting_approval: false }));
    await Promise.all(approved.map(({ accountId }) => refreshRights(accountId)));
  },
});

export const useRejectAgent = createMutationHook({
  mutationFn: ({ id }: AgentReference) => unwrap(agentAccessClient().reject({ id })),
  onSuccess: (_, agent) => forgetAgent(agent),
});

/** Ends an agent's sessions on all devices. */
export const useLogOutAgent = createMutationHook({
  mutationFn: (agentId: string) => unwrap(agentAccessClient().logOut({ agent_id: agentId })),
});
