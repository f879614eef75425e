import { AccountRole } from "../../accounts/account-roles";
import type { FernholtAgent } from "../help-desk.types";

/** An agent's account role: help-desk owners are called administrators there. */
export function getAccountRole({ roles }: FernholtAgent): AccountRole | undefined {
  const [role] = roles;
  return role === AccountRole.Owner ? AccountRole.Admin : role;
}
