import { useMemo } from "react";
import { EventVisibility } from "@/services/agent-chat/chat.types";
import { agentChatRtm } from "./agent-chat-rtm.instance";
import { useRtmAvailable } from "./use-realtime-availability";

/** Sends the agent's typing indicator. Does nothing without a chat or a healthy connection. */
export function useTypingIndicator(chatId: string | undefined) {
  const isAvailable = useRtmAvailable();
  return useMemo(() => {
    async function sendTypingIndicator(
      isTyping: boolean,
      visibility: EventVisibility = EventVisibility.All,
    ): Promise<void> {
      if (!chatId || !isAvailable) return;
      const payload = { chat_id: chatId, is_typing: isTyping, visibility };
      try {
        await agentChatRtm().send("send_typing_indicator", payload, { enableRetry: true });
      } catch (error) {
        console.warn("Error sending typing indicator:", error);
      }
    }
    return {
      sendTypingIndicator,
      startTyping: (visibility?: EventVisibility) => sendTypingIndicator(true, visibility),
      stopTyping: (visibility?: EventVisibility) => sendTypingIndicator(false, visibility),
    };
  }, [chatId, isAvailable]);
}
