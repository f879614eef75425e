/*
 * Combines the Facebook login, the channel's error state and the numbers into one status, in which
 * an integration error means an offline number or an error configuration.
 */
import { useChatChannelErrorState } from "../channels/use-chat-channel-error-state";
import { useFacebookLoginState } from "../facebook/use-facebook-auth";
import { useWhatsAppNumbers } from "./phone-numbers.get";
import { isServingInbox, WhatsAppNumberStatus } from "./whatsapp.types";

/** Suspends until the numbers are there. */
export function useWhatsAppChannelStatus() {
  const { isLoggedIn } = useFacebookLoginState("whatsapp");
  const { hasErrorConfig } = useChatChannelErrorState("whatsapp");
  const numbers = useWhatsAppNumbers();
  const hasNumbersDisconnected = numbers.some(({ status }) => status === WhatsAppNumberStatus.Offline);
  // The flags don't exclude each other: one registered number that is connected and a second that
  // is offline set both `hasConnectedNumber` and `hasIntegrationError`.
  return {
    accountConnected: isLoggedIn,
    hasConnectedNumber: numbers.some(isServingInbox),
    hasNumbersDisconnected,
    hasErrorConfig,
    hasIntegrationError: hasNumbersDisconnected || hasErrorConfig,
  };
}
