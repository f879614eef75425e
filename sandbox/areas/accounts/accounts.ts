import type { AccountRole } from "@/services/accounts/account-roles";
import type { Account } from "@/services/accounts/accounts.types";
import type { Product } from "@/services/accounts/products";
import { newId } from "../../core/ids";
import type { Workspace } from "../../core/workspace";

/** Returns the account with this e-mail address, creating an inactive one if there is none. */
export function ensureAccount({ accounts }: Workspace, email: string, name = email): Account {
  const known = accounts.find((account) => account.email.toLowerCase() === email.toLowerCase());
  if (known) return known;
  const account: Account = {
    account_id: newId(),
    email,
    name,
    created_at: new Date().toISOString(),
    roles: [],
    properties: { active: false },
  };
  accounts.push(account);
  return account;
}

/** Gives the account a role in a product, in place of the one it had; without a role it loses the product. */
export function setRole({ organization }: Workspace, account: Account, product: Product, role?: AccountRole): void {
  const others = account.roles.filter((entry) => entry.product !== product);
  const { organization_id } = organization;
  account.roles = role ? [...others, { product, role, type: "default", organization_id }] : others;
}
