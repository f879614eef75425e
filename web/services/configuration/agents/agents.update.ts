import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { AccountRole } from "../../accounts/account-roles";
import { accountQuery } from "../../accounts/accounts.get";
import { Product } from "../../accounts/products/products";
import { routingStatusesQuery } from "../../agent-chat/routing-status/routing-status";
import { NO_WORK_SCHEDULE } from "../configuration.types";
import { agentQuery } from "./agents.get";
import { type AgentChanges, agentsClient } from "./agents.instance";

/** Syncs a teammate's account role with their new chat role. Inviters keep their role. */
export function updateAccountRole(accountId: string, role: AccountRole): Promise<void> {
  return accountQuery.update(accountId, (account) => ({
    ...account,
    roles: account.roles.map((entry) =>
      entry.product === Product.Quintaro && entry.role !== AccountRole.Inviter ? { ...entry, role } : entry,
    ),
  }));
}

async function cacheAgentChanges(changes: AgentChanges, accountId: string | undefined): Promise<void> {
  if (changes.role && accountId) await updateAccountRole(accountId, changes.role);

  // The service fills in schedule defaults, so refetch the agent.
  if (changes.work_scheduler) await agentQuery.invalidate(changes.id);
  else agentQuery.update(changes.id, (agent) => ({ ...agent, ...changes }));
}

interface AgentUpdate {
  data: AgentChanges;
  accountId: string;
  /** The fields that a form has started with, where they differ from the cached ones by now. */
  opened?: Partial<AgentChanges>;
}

export const useUpdateAgent = createMutationHook({
  async mutationFn({ data, opened }: AgentUpdate): Promise<AgentChanges> {
    const { id } = data;
    const changes = { ...(await agentQuery.rebase(id, data, opened && { ...agentQuery.read(id), ...opened })), id };
    // The service takes a schedule whole. Of somebody's first one, only the hours have changed.
    if (changes.work_scheduler) changes.work_scheduler = { ...NO_WORK_SCHEDULE, ...changes.work_scheduler };
    await unwrap(agentsClient().update(changes));
    return changes;
  },
  onSuccess: (changes, { accountId }) => cacheAgentChanges(changes, accountId),
});

/** `accountIds` holds the account of each request, in the same order. */
export const useBatchUpdateAgents = createMutationHook({
  mutationFn: ({ data }: { data: { requests: AgentChanges[] }; accountIds: string[] }) =>
    unwrap(agentsClient().batchUpdate(data)),
  async onSuccess({ responses }, { data, accountIds }) {
    await Promise.all(
      responses.map((response, at) => {
        const request = data.requests[at];
        return request && !response?.error ? cacheAgentChanges(request, accountIds[at]) : undefined;
      }),
    );
  },
});

export async function cacheSuspension(agentId: string, accountId: string | undefined, suspended: boolean) {
  agentQuery.update(agentId, (agent) => ({ ...agent, suspended }));
  // A suspended agent gets no chats, which no push about the status says.
  void routingStatusesQuery.invalidate();
  if (!accountId) return;
  await accountQuery.update(accountId, (account) => ({
    ...account,
    properties: { ...account.properties, quintaro: { ...account.properties.quintaro, suspended } },
  }));
}
