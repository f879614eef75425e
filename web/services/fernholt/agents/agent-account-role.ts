import { AccountRole } from "../../accounts/account-roles";
import { FernholtAgentRole } from "../fernholt-api.types";
import type { FernholtAgent } from "../help-desk.types";

/** An agent's account role: help-desk owners are called administrators there. */
export function getAccountRole({ roles }: Pick<FernholtAgent, "roles">): AccountRole | undefined {
  const [role] = roles;
  return role === AccountRole.Owner ? AccountRole.Admin : role;
}

/** The help desk's name for an account role. */
export function toFernholtRole(role: AccountRole): FernholtAgentRole {
  if (role === AccountRole.Admin || role === AccountRole.Owner) return FernholtAgentRole.Admin;
  return role === AccountRole.Viewer ? FernholtAgentRole.Viewer : FernholtAgentRole.Agent;
}
