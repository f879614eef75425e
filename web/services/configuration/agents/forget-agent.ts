import { omit } from "es-toolkit";
import { dropProductRole } from "../../accounts/products/drop-product-role";
import { Product } from "../../accounts/products/products";
import { forgetRoutingStatus } from "../../agent-chat/routing-status/routing-status";
import { groupQuery } from "../groups/groups.get";
import { readAllGroups } from "../groups/groups.list";
import { agentQuery } from "./agents.get";
import { agentsQuery } from "./agents.list";

/** Removes somebody who no longer has access to chats from every cache that says they have. */
export async function forgetAgent(id: string, accountId = agentQuery.read(id)?.account_id): Promise<void> {
  agentsQuery.removeId(id);
  agentQuery.remove(id);
  forgetRoutingStatus(id);
  for (const group of readAllGroups()) {
    if (!group?.agent_priorities?.[id]) continue;
    groupQuery.update(String(group.id), (team) => ({
      ...team,
      agent_priorities: omit(team.agent_priorities ?? {}, [id]),
    }));
  }
  if (accountId) await dropProductRole(accountId, Product.Quintaro);
}
