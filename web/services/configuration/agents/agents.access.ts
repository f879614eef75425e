/*
 * Holds the mutations that suspend, approve, reject, delete or log out agents. Each sends its
 * request first and, except for the logout, brings the cached agents or rights into line only
 * after it has succeeded. Most go through the configuration client; rejecting and logging out use
 * an agent chat client.
 */
import { singleton } from "@/foundation/config/singleton";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { orFind } from "@/foundation/http/or-find";
import { createMutationHook } from "@/foundation/query/resource";
import { createAgentChatClient } from "../../agent-chat/create-agent-chat-client";
import { refreshRights } from "../../permissions/refresh-rights";
import { agentQuery } from "./agents.get";
import { agentsClient } from "./agents.instance";
import { agentsQuery } from "./agents.list";
import { cacheSuspension } from "./agents.update";
import { forgetAgent } from "./forget-agent";

// The writes that give an agent access to chats or take it away.

export interface AgentReference {
  /** The e-mail address in lower case. */
  id: string;
  /**
   * Not sent to the server by these writes; it serves the updates of cached data and rights
   * afterwards.
   */
  accountId: string;
}

const agentAccessClient = singleton(() => {
  const client = createAgentChatClient();
  return {
    logOut: (json: { agent_id: string }) => client.post("logout_agent", { json, kind: "change" }),
    reject: (json: { id: string }) => client.post("reject_agent", { json }),
  };
});

export const useSuspendAgent = createMutationHook({
  mutationFn: ({ id }: AgentReference) => unwrap(agentsClient().suspend({ id })),
  onSuccess: (_, { id, accountId }) => cacheSuspension(id, accountId, true),
});

export const useUnsuspendAgent = createMutationHook({
  mutationFn: ({ id }: AgentReference) => unwrap(agentsClient().unsuspend({ id })),
  onSuccess: (_, { id, accountId }) => cacheSuspension(id, accountId, false),
});

export const useDeleteAgent = createMutationHook({
  mutationFn: ({ id }: AgentReference) => unwrapDeletion(agentsClient().delete({ id })),
  onSuccess: (_, { id, accountId }) => forgetAgent(id, accountId),
});

export const useBatchApproveAgents = createMutationHook({
  mutationFn: (agents: AgentReference[]) =>
    unwrap(agentsClient().batchApprove({ requests: agents.map(({ id }) => ({ id })) })),
  async onSuccess({ responses }, agents) {
    // Responses are matched to agents by position. With three agents and the responses [{}, {
    // error }, null], the first and third count as approved.
    const approved = agents.filter((_, at) => !responses[at]?.error);
    for (const { id } of approved) agentQuery.update(id, (agent) => ({ ...agent, awaiting_approval: false }));
    // Awaited, so onSuccess finishes only when the rights of every approved account have been
    // refreshed.
    await Promise.all(approved.map(({ accountId }) => refreshRights(accountId)));
  },
});

export const useRejectAgent = createMutationHook({
  // If the request fails, the check given to orFind fetches the list anew and looks whether the
  // agent is gone from it, which is what the rejection was to achieve.
  mutationFn: ({ id }: AgentReference) =>
    unwrap(agentAccessClient().reject({ id })).catch(orFind(async () => !(await agentsQuery.fetch()).includes(id))),
  onSuccess: (_, { id, accountId }) => forgetAgent(id, accountId),
});

/** Ends an agent's sessions on all devices. */
export const useLogOutAgent = createMutationHook({
  // Takes the bare agent id, since no cached data is changed afterwards.
  mutationFn: (agentId: string) => unwrap(agentAccessClient().logOut({ agent_id: agentId })),
});
