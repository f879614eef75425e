import type { Account } from "@/services/accounts/accounts.types";
import type { Backend } from "../core/backend";
import { ServiceError } from "../core/service-error";

export interface AccountCaller {
  account: Account;
  token: string;
}

/** Throws a 401 error of the given type unless the token belongs to an account. */
export function authenticateAccount(
  { workspace, signIns }: Backend,
  token: string,
  errorType = "authentication",
): AccountCaller {
  const accountId = signIns.findSession(token)?.accountId;
  const account = workspace.accounts.find(({ account_id }) => account_id === accountId);
  if (!account) throw new ServiceError(errorType, "The access token is missing, unknown or expired", { status: 401 });
  return { account, token };
}
