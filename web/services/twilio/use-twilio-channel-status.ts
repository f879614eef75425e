/*
 * Combines the Twilio account, its numbers and the channel's error state into one status. The
 * account is requested first, and the list of numbers waits until an account is there.
 */
import { useCachedEntities } from "@/foundation/query/hooks";
import { useChatChannelErrorState } from "../channels/use-chat-channel-error-state";
import { twilioAccountQuery } from "./account.get";
import { twilioNumbersQuery } from "./phone-numbers.list";
import { twilioKeys } from "./twilio.keys";
import type { TwilioPhoneNumber } from "./twilio.types";

/** The linked account and its numbers, which are only requested while there is one. */
export function useTwilioAccountNumbers({
  enabled = true,
  retryOnMount,
}: {
  enabled?: boolean;
  retryOnMount: boolean;
}) {
  const account = twilioAccountQuery.useQuery(undefined, { enabled, retryOnMount });
  const list = twilioNumbersQuery.useQuery({ enabled: enabled && Boolean(account.data), retryOnMount });
  // The list may still hold ids after the account is gone; without an account they are passed
  // over.
  const numbers = useCachedEntities<TwilioPhoneNumber>(account.data ? list.data : undefined, twilioKeys.number);
  return { account, list, numbers, isLoading: account.isLoading || list.isLoading };
}

export function useTwilioChannelStatus({ enabled = true } = {}) {
  const { account, list, numbers, isLoading } = useTwilioAccountNumbers({ enabled, retryOnMount: false });
  const { errorCode, hasErrorConfig } = useChatChannelErrorState("twilio", { enabled });
  // The enabled inside some is the number's own, not the hook's option. A configured error counts
  // as an integration error even when both requests succeed.
  return {
    accountConnected: Boolean(account.data),
    errorCode,
    hasEnabledNumber: numbers.some(({ enabled }) => enabled),
    hasErrorConfig,
    hasIntegrationError: account.isError || list.isError || hasErrorConfig,
    isLoading,
  };
}
