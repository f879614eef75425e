import type { AccountRole } from "@/services/accounts/account-roles";
import type { Account } from "@/services/accounts/accounts.types";
import type { Product } from "@/services/accounts/products/products";

/** The name is also the account's id and, with its capitals, the start of its e-mail address. */
export const sampleAccount = (
  name: string,
  roles: Partial<Record<Product, AccountRole>>,
  properties: Account["properties"] = {},
): Account => ({
  account_id: name,
  email: `${name}@shop.example`,
  name,
  roles: Object.entries(roles).map(([product, role]) => ({
    product: product as Product,
    role,
    type: "default",
    organization_id: "org",
  })),
  properties,
});
