import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import { AccountRole } from "../../accounts/account-roles";
import { accountQuery } from "../../accounts/accounts.get";
import { Product } from "../../accounts/products";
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

export const useUpdateAgent = createMutationHook({
  mutationFn: ({ data }: { data: AgentChanges; accountId: string }) => unwrap(agentsClient().update(data)),
  async onSuccess(_, { data, accountId }) {
    if (data.role) await updateAccountRole(accountId, data.role);
    // The service fills in schedule defaults, so refetch the agent.
    if (data.work_scheduler) await agentQuery.invalidate(data.id);
    else agentQuery.update(data.id, (agent) => ({ ...agent, ...data }));
  },
});
