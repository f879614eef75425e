import type { Account } from "@/services/accounts/accounts.types";
import { found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { requireAccountManager } from "../../services/accounts";

interface AccountRequest {
  workspace: Workspace;
  account: Account;
  params: { id: string };
}

/** The account that the path names; "me" is the caller's. */
export const findAccount = ({ workspace, account, params: { id } }: AccountRequest): Account =>
  id === "me"
    ? account
    : found(
        workspace.accounts.find(({ account_id }) => account_id === id),
        "Account",
      );

/** As `findAccount`, for changes: only admins may change somebody else's account. */
export function findEditableAccount(request: AccountRequest): Account {
  const account = findAccount(request);
  if (account !== request.account) requireAccountManager(request);
  return account;
}
