/*
 * Sums up the numbers and the channel's error state as flags, reporting a failed list through
 * `hasIntegrationError` instead of throwing it.
 */
import { useCachedEntities } from "@/foundation/query/hooks";
import { useChatChannelErrorState } from "../channels/use-chat-channel-error-state";
import { whatsAppNumbersQuery } from "./phone-numbers.get";
import { whatsAppNumbersKeys } from "./phone-numbers.keys";
import { isServingInbox, WhatsAppNumberStatus, type WhatsAppPhoneNumber } from "./whatsapp.types";

/** Never suspends or throws, so that the frame can ask for it. */
export function useNativeWhatsAppStatus({ enabled }: { enabled: boolean }) {
  // With `retryOnMount` off, a list that has failed isn't requested again just because another
  // component mounts.
  const list = whatsAppNumbersQuery.useQuery({ enabled, retryOnMount: false });
  const numbers = useCachedEntities<WhatsAppPhoneNumber>(list.data, whatsAppNumbersKeys.get);
  const { errorConfig, isLoading } = useChatChannelErrorState("whatsapp", { enabled });
  // One offline number is enough for an integration error, even while another number serves the
  // inbox.
  const isAnyOffline = numbers.some(({ status }) => status === WhatsAppNumberStatus.Offline);
  return {
    hasConnectedNumber: numbers.some(isServingInbox),
    hasIntegrationError: list.isError || isAnyOffline || errorConfig?.kind === "error",
    isLoading: list.isLoading || isLoading,
  };
}
