/*
 * Turns account roles and Fernholt agent roles into labels and badge colours. Account roles go
 * through tables with a fallback, Fernholt roles through comparisons whose last branch takes
 * whatever is left.
 */
import { upperFirst } from "es-toolkit";
import type { TagKind } from "@/design-system/tag/Tag";
import { AccountRole } from "@/services/accounts/account-roles";
import { FernholtAgentRole } from "@/services/fernholt/fernholt-api.types";

const LABELS: Partial<Record<AccountRole, string>> = {
  [AccountRole.ViceOwner]: "Admin",
  [AccountRole.Admin]: "Admin",
  [AccountRole.Agent]: "Agent",
};

const BADGE_KINDS: Partial<Record<AccountRole, TagKind>> = {
  [AccountRole.Owner]: "black",
  [AccountRole.ViceOwner]: "purple",
  [AccountRole.Admin]: "purple",
  [AccountRole.Agent]: "info",
  [AccountRole.Member]: "info",
  [AccountRole.Viewer]: "warning",
};

/**
 * A role that the table lacks shows its own value with the first letter raised, so `member` would
 * read "Member". Without a role the label is empty.
 */
export const getRoleLabel = (role?: AccountRole): string => (role ? (LABELS[role] ?? upperFirst(role)) : "");

export const getRoleBadgeKind = (role: AccountRole): TagKind => BADGE_KINDS[role] ?? "default";

export function getFernholtRoleLabel(role?: FernholtAgentRole): string {
  if (!role) return "";
  if (role === FernholtAgentRole.Admin) return "Admin";
  return role === FernholtAgentRole.Agent ? "Agent" : "Viewer";
}

export function getFernholtRoleBadgeKind(role: FernholtAgentRole): TagKind {
  if (role === FernholtAgentRole.Admin) return "purple";
  return role === FernholtAgentRole.Viewer ? "warning" : "info";
}
