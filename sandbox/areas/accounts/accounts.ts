import { AccountRole, AccountsScope } from "@/services/accounts/account-roles";
import type { Account } from "@/services/accounts/accounts.types";
import { InvitationMode } from "@/services/accounts/organizations/organizations.types";
import { Product } from "@/services/accounts/products/products";
import { newId } from "../../core/ids";
import type { Workspace } from "../../core/workspace";
import { getScopes } from "../../services/accounts";
import { getRoleScopes, ORGANIZATION_SCOPES } from "./scopes";

/** Everybody at this domain works for another business, and can't be invited. */
const OTHER_ORGANIZATION_DOMAIN = "aldermoss.example";

export const belongsElsewhere = (email: string): boolean =>
  email.toLowerCase().endsWith(`@${OTHER_ORGANIZATION_DOMAIN}`);

/** Returns the account with this e-mail address, creating an inactive one if there is none. */
export function ensureAccount(workspace: Workspace, email: string, name = email): Account {
  const known = workspace.accounts.find((account) => account.email.toLowerCase() === email.toLowerCase());
  if (known) return known;
  const account: Account = {
    account_id: newId(),
    email,
    name,
    created_at: new Date().toISOString(),
    roles: [],
    properties: { active: false },
  };
  setRole(workspace, account, Product.Accounts, AccountRole.Member);
  workspace.accounts.push(account);
  return account;
}

/** Gives the account a role in a product, in place of the one it had; without a role it loses the product. */
export function setRole(workspace: Workspace, account: Account, product: Product, role?: AccountRole) {
  const shared = getSharedScopes(workspace);
  const others = account.roles.filter((entry) => entry.product !== product);
  const { organization_id } = workspace.organization;
  account.roles = role ? [...others, { product, role, type: "default", organization_id }] : others;
  updateScopes(workspace, account, shared);
}

/** What every account of the organization may do, whatever its roles. */
function getSharedScopes({ organization, accounts }: Workspace): string[] {
  const shared = ORGANIZATION_SCOPES.filter((scope) => accounts.some((other) => getScopes(other).includes(scope)));
  return organization.invitation_mode === InvitationMode.Lax
    ? [...shared, AccountsScope.PerformZideVazInvitations]
    : shared;
}

export function updateScopes(workspace: Workspace, account: Account, shared = getSharedScopes(workspace)): void {
  const membership = account.roles.find((entry) => entry.product === Product.Accounts);
  if (membership) membership.scope = [...new Set([...getRoleScopes(account), ...shared])].join(",");
}
