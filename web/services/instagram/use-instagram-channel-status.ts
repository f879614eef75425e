/*
 * Sums up the health of the Instagram channel from the account list, the channel info and the
 * shared error state. The errors in the info decide which accounts fail, and the error state
 * matters only when all of them do.
 */
import { useChatChannelErrorState } from "../channels/use-chat-channel-error-state";
import { instagramAccountsQuery } from "./accounts.list";
import { instagramInfoQuery } from "./info.get";
import { type InstagramAccountError, InstagramErrorCode } from "./instagram.types";

/** An account that only lacks permissions still receives messages. */
const BLOCKING_CODES: string[] = [
  InstagramErrorCode.InvalidCredentials,
  InstagramErrorCode.AccountActionRequired,
  InstagramErrorCode.AccountNotProfessional,
];

/**
 * Accounts whose errors are not blocking are left out. Without loaded info the set is empty, so no
 * account counts as failing yet.
 */
const getFailingAccountIds = (errors: InstagramAccountError[] = []): Set<string> =>
  new Set(errors.filter(({ code }) => BLOCKING_CODES.includes(code)).map(({ meta }) => meta.ig_account_id));

export function useInstagramChannelStatus({ enabled = true } = {}) {
  const list = instagramAccountsQuery.useQuery({ enabled, retryOnMount: false });
  const info = instagramInfoQuery.useQuery(undefined, { enabled, retryOnMount: false });
  const state = useChatChannelErrorState("instagram", { enabled });
  // A disabled hook ignores cached accounts, so all its flags are false.
  const ids = (enabled && list.data) || [];
  const failingIds = getFailingAccountIds(info.data?.errors);
  // One working account is enough: with ids a and b and only a failing, this is true and
  // areAllFailing is false. With no accounts both are false.
  const hasConnectedAccount = ids.some((id) => !failingIds.has(id));
  const areAllFailing = ids.length > 0 && !hasConnectedAccount;
  const errorConfig = areAllFailing && state.errorConfig?.kind === "error" ? state.errorConfig : null;
  return {
    hasConnectedAccount,
    hasMetaBlockedAccount: areAllFailing && state.errorCode === InstagramErrorCode.AccountActionRequired,
    hasAccountDisconnected: areAllFailing && state.errorCode === InstagramErrorCode.InvalidCredentials,
    hasMultipleAccounts: ids.length > 1,
    errorConfig,
    hasErrorConfig: errorConfig !== null,
    hasIntegrationError: areAllFailing,
    isLoading: enabled && (list.isLoading || info.isLoading),
  };
}
