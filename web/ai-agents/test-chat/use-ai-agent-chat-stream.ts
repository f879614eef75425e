import { useMemo, useRef } from "react";
import { noop } from "@/foundation/async/noop";
import { useLatest } from "@/foundation/react/use-latest";
import { chatWithAiAgent } from "@/services/ai-agents/agents/agents.chat";
import type { AiAgentChatEvent, AiAgentChatRequest } from "@/services/ai-agents/ai-agents.types";

interface StreamHandlers {
  /** Each event and error comes with the id of the message that it responds to. */
  onMessage: (messageId: string, event: AiAgentChatEvent) => void;
  onError: (messageId: string, error: unknown) => void;
}

interface StreamStart {
  agentId: string;
  chatId: string;
  messageId: string;
  messageText: string;
  appSection: string;
  welcome: boolean;
  attributes: AiAgentChatRequest["attributes"];
}

/** One message at a time to an AI agent, with its streamed reply. */
export function useAiAgentChatStream(handlers: StreamHandlers) {
  const latest = useLatest(handlers);
  const controller = useRef(new AbortController());
  return useMemo(
    () => ({
      /** Resolves at the end of the reply, also when it failed. */
      start({ agentId, chatId, messageId, messageText, appSection, welcome, attributes }: StreamStart): Promise<void> {
        const { signal } = controller.current;
        return chatWithAiAgent({
          data: {
            agent_id: agentId,
            chat_id: chatId,
            message: messageText,
            welcome,
            attributes,
            preview_context: { app_section: appSection, is_preview: true },
          },
          signal,
          handlers: {
            onMessage: (event) => !signal.aborted && latest.current.onMessage(messageId, event),
            onError: (error) => !signal.aborted && latest.current.onError(messageId, error),
          },
        }).catch(noop);
      },
      abort() {
        controller.current.abort();
        controller.current = new AbortController();
      },
    }),
    [latest],
  );
}
