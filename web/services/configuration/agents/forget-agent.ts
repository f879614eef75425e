import { dropProductRole } from "../../accounts/products/drop-product-role";
import { Product } from "../../accounts/products/products";
import { forgetRoutingStatus } from "../../agent-chat/routing-status/routing-status";
import { updateMembersOfTeams } from "../groups/group-members";
import { agentQuery } from "./agents.get";
import { agentsQuery } from "./agents.list";

/** Removes somebody who no longer has access to chats from every cache that says they have. */
export async function forgetAgent(id: string, accountId = agentQuery.read(id)?.account_id): Promise<void> {
  agentsQuery.removeId(id);
  agentQuery.remove(id);
  forgetRoutingStatus(id);
  updateMembersOfTeams({ id, groups: [] });
  if (accountId) await dropProductRole(accountId, Product.Quintaro);
}
