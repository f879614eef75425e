/*
 * Puts a newly created agent into the record cache and the list, then, if asked, adds the
 * help-desk role to the cached account.
 */
import { accountQuery } from "../../accounts/accounts.get";
import { Product } from "../../accounts/products/products";
import type { FernholtAgent } from "../help-desk.types";
import { getAccountRole } from "./agent-account-role";
import { fernholtAgentQuery } from "./agents.get";
import { fernholtAgentsQuery } from "./agents.list";

async function addAccountRole(agent: FernholtAgent): Promise<void> {
  const role = getAccountRole(agent);
  // Without a role or a cached account there is nothing to extend.
  if (!role || !accountQuery.find(agent.ID)) return;
  await accountQuery.update(agent.ID, (account) => {
    // Handling the same agent twice must not add a second help-desk role.
    if (account.roles.some(({ product }) => product === Product.Fernholt)) return account;
    const organization_id = account.roles[0]?.organization_id ?? "";
    return {
      ...account,
      roles: [...account.roles, { product: Product.Fernholt, role, type: "default", organization_id }],
    };
  });
}

/** Caches a new help-desk agent and, optionally, the role that their account gained. */
export async function cacheCreatedAgent(agent: FernholtAgent, { withAccountRole = false } = {}): Promise<void> {
  // The record goes in before its id, so the list doesn't name an agent that has no cached record.
  fernholtAgentQuery.set(agent.ID, agent);
  await fernholtAgentsQuery.addId(agent.ID);
  if (withAccountRole) await addAccountRole(agent);
}
