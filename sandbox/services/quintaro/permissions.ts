/*
 * Decides by role who counts as an admin, and stops an action with a 403 when its caller doesn't.
 */
import { AccountRole } from "@/services/accounts/account-roles";
import type { ConfigurationAgent } from "@/services/configuration/configuration.types";
import { ServiceError } from "../../service-error";
import type { Caller } from "./actions";

/**
 * Typed as plain strings so that `includes` accepts whatever role an agent has.
 */
const ADMIN_ROLES: string[] = [AccountRole.Owner, AccountRole.ViceOwner, AccountRole.Admin];

export const isAdmin = ({ role }: ConfigurationAgent) => ADMIN_ROLES.includes(role);

/**
 * Throws instead of returning a result, so call it before the action changes anything.
 */
export function requireAdmin({ agent }: Caller): void {
  if (!isAdmin(agent)) throw new ServiceError("authorization", "Only admins may do this", { status: 403 });
}
