import { Product } from "@/services/accounts/products/products";
import { createApi } from "../core/endpoint";
import { forbidden } from "../core/service-error";
import { type AccountCaller, authenticateAccount } from "./authenticate";

/** The part of the bot product that Ruxo App talks to. */
export const mirroweApi = createApi(
  {
    basePath: "/services/mirrowe-integrations",
    describeError: ({ type, message, status }, path) => ({
      status: { type, code: status, details: message, path },
      timestamp: new Date().toISOString(),
    }),
  },
  authenticateAccount,
);

/** Throws unless the caller has a role in the bot product. */
export function requireMirroweAccess({ account }: Pick<AccountCaller, "account">): void {
  if (!account.roles.some(({ product }) => product === Product.Mirrowe))
    throw forbidden("You have no access to Mirrowe");
}
