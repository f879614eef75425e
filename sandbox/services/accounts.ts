/*
 * Sets up the accounts API with its base path, its form of error body and the authentication that
 * gives handlers their `account`. The checks below it read the scope text from that account's role
 * for the Accounts product, and throw `forbidden` when the wanted scope isn't there.
 */
import { AccountsScope } from "@/services/accounts/account-roles";
import type { Account } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products/products";
import { SsoApiErrorType } from "@/services/accounts/sso-api.error";
import { createApi } from "../core/endpoint";
import { newId } from "../core/ids";
import { forbidden } from "../core/service-error";
import { authenticateAccount } from "./authenticate";

/** This service's names for the error types that all services share. */
const ERROR_TYPES: Record<string, string> = {
  validation: SsoApiErrorType.InvalidRequest,
  authorization: SsoApiErrorType.AccessDenied,
  not_found: SsoApiErrorType.ResourceNotFound,
  internal: SsoApiErrorType.ServerError,
};

/** Sign-in, accounts and organizations. Handlers get the caller's `account`. */
export const accountsApi = createApi(
  {
    basePath: "/services/accounts",
    // A type without an entry in `ERROR_TYPES` goes out as it is. `data` is spread last, so its
    // fields win over the general ones.
    describeError: ({ type, message, data }) => ({
      error: ERROR_TYPES[type] ?? type,
      error_description: message,
      request_id: newId(),
      ...data,
    }),
  },
  (backend, token) => authenticateAccount(backend, token, SsoApiErrorType.Unauthorized),
);

/**
 * Uses the first role for Accounts. Without such a role, or without a scope in it, the result is
 * an empty text.
 */
export const getScopes = ({ roles }: Account): string =>
  roles.find(({ product }) => product === Product.Accounts)?.scope ?? "";

/** For endpoints that only the holders of a scope may call. */
export const requireScope =
  (scope: AccountsScope) =>
  ({ account }: { account: Account }): void => {
    if (!getScopes(account).split(",").includes(scope)) throw forbidden("Only admins may do this");
  };

export function requireAccountManager({ account }: { account: Account }): void {
  if (!getScopes(account).includes(AccountsScope.ManageAccounts)) throw forbidden("Only admins may do this");
}
