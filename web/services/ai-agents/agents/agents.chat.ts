import { getConfig } from "@/foundation/config/config.instance";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { openEventStream } from "@/foundation/http/event-stream";
import type { AiAgentChatEvent, AiAgentChatRequest } from "../ai-agents.types";
import { AGENTS_PREFIX } from "../ai-agents-api.constants";
import { checkOpening, hasAction, PublicAiAgentsStreamApiError, parseMessage } from "../ai-stream";
import { streamRequestHeaders } from "../stream-request-headers";

/** The test chat takes questions one after another, so a stream that hangs must not stay open. */
const SILENCE_LIMIT = 2 * MS_PER_MINUTE;

interface ChatHandlers {
  onOpen?: () => void;
  onMessage?: (event: AiAgentChatEvent) => void;
  onError?: (error: unknown) => void;
  onClose?: () => void;
}

export interface AiAgentChat {
  data: AiAgentChatRequest;
  signal?: AbortSignal;
  handlers: ChatHandlers;
}

/** Sends a message to an AI agent in a test chat and streams its reply. */
export async function chatWithAiAgent({ data, signal, handlers }: AiAgentChat): Promise<void> {
  const path = `${getConfig().api.ruxo}${AGENTS_PREFIX}chat`;
  try {
    await openEventStream(path, {
      method: "POST",
      headers: await streamRequestHeaders(),
      body: JSON.stringify(data),
      signal,
      maxSilence: SILENCE_LIMIT,
      onOpen(response) {
        checkOpening(response, path);
        handlers.onOpen?.();
      },
      onMessage({ data: text }) {
        if (!text) return;
        try {
          const event = parseMessage(text, path);
          if (hasAction(event)) handlers.onMessage?.(event as AiAgentChatEvent);
        } catch (error) {
          // One malformed event doesn't end the reply.
          if (!(error instanceof PublicAiAgentsStreamApiError)) throw error;
          handlers.onError?.(error);
        }
      },
    });
  } catch (error) {
    handlers.onError?.(error);
    throw error;
  }
  if (!signal?.aborted) handlers.onClose?.();
}
