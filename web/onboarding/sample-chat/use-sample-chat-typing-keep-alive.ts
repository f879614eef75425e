import { useEffect } from "react";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { useTypingIndicator } from "@/services/realtime/use-typing-indicator";

/** Well below the shortest time after which a quiet chat is closed. */
const INTERVAL = 30_000;
const TYPING_DURATION = 1000;

/** Keeps the example chat from being closed for inactivity before the agent has tried it. */
export function useSampleChatTypingKeepAlive(sampleChatId: string | undefined): void {
  const { data: chat } = chatSummaryQuery.useQuery(sampleChatId ?? "", { enabled: sampleChatId !== undefined });
  const activeId = chat?.last_thread_summary.active ? sampleChatId : undefined;
  const { startTyping, stopTyping } = useTypingIndicator(activeId);

  useEffect(() => {
    if (!activeId) return;
    async function type(): Promise<void> {
      if (await startTyping()) setTimeout(stopTyping, TYPING_DURATION);
    }
    void type();
    const timer = setInterval(type, INTERVAL);
    return () => clearInterval(timer);
  }, [activeId, startTyping, stopTyping]);
}
