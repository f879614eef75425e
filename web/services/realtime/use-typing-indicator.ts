/*
 * Gives a component functions that send typing indicators for one chat, both short forms going
 * through `sendTypingIndicator`.
 */
import { useMemo } from "react";
import { EventVisibility } from "../agent-chat/chat.types";
import { sendTypingIndicatorEvent } from "../agent-chat/sending/chat-events.send";
import { useRtmAvailable } from "./use-realtime-availability";

/** Sends the agent's typing indicator, and returns whether it was sent: not without a chat or a healthy connection. */
export function useTypingIndicator(chatId: string | undefined) {
  const isAvailable = useRtmAvailable();
  // The functions keep their identity until the chat or the availability changes. One held from an
  // earlier render goes on using the old values.
  return useMemo(() => {
    async function sendTypingIndicator(
      isTyping: boolean,
      visibility: EventVisibility = EventVisibility.All,
    ): Promise<boolean> {
      if (!chatId || !isAvailable) return false;
      try {
        await sendTypingIndicatorEvent({ chatId, isTyping, visibility });
        return true;
      } catch (error) {
        // A failed send resolves to false instead of rejecting, so callers need no catch.
        console.warn("Error sending typing indicator:", error);
        return false;
      }
    }
    return {
      sendTypingIndicator,
      startTyping: (visibility?: EventVisibility) => sendTypingIndicator(true, visibility),
      stopTyping: (visibility?: EventVisibility) => sendTypingIndicator(false, visibility),
    };
  }, [chatId, isAvailable]);
}
