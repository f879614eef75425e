import { getConfig } from "@/foundation/config/config.instance";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { unwrap } from "@/foundation/http/api-client";
import { openEventStream } from "@/foundation/http/event-stream";
import { createEntityQuery } from "@/foundation/query/resource";
import { getCurrentAgentEmail } from "../accounts/get-current-agent-email";
import { checkOpening, createParseError, hasAction, parseMessage } from "../ai-agents/ai-stream";
import { streamRequestHeaders } from "../ai-agents/stream-request-headers";
import { copilotClient } from "./copilot.instance";
import type { CopilotChatRequest, CopilotEvent, CopilotHistoryEvent, CopilotStreamMessage } from "./copilot-chat.types";
import { createCopilotAnswerEvent, mapCopilotSources } from "./copilot-event-factories";

/** A thread takes no question while it streams, so a stream that hangs must not stay open. */
const SILENCE_LIMIT = 2 * MS_PER_MINUTE;

/**
 * Asks the Copilot a question. Resolves when the stream ends. A refusal, a lost connection, a long silence, an
 * unreadable message or an exception in `onMessage` closes the stream and rejects; it is never retried.
 */
export async function streamCopilotAnswer(
  request: CopilotChatRequest,
  onMessage: (message: CopilotStreamMessage) => void,
): Promise<void> {
  const path = `${getConfig().api.ruxo}nlp-gateway/v3/agents/copilot/chat`;
  const headers = await streamRequestHeaders();
  await openEventStream(path, {
    method: "POST",
    headers,
    maxSilence: SILENCE_LIMIT,
    body: JSON.stringify(request),
    onOpen: (response) => checkOpening(response, path),
    onMessage({ data }) {
      if (!data) return;
      const message = parseMessage(data, path);
      if (!hasAction(message)) throw createParseError(path);
      onMessage(message as CopilotStreamMessage);
    },
  });
}

function toCopilotEvent({ id: eventId, author, text, sources, is_cancelled }: CopilotHistoryEvent): CopilotEvent {
  if (author === "agent") return { eventId, text, authorId: getCurrentAgentEmail() ?? "", authorType: "agent" };
  const properties = { sources: mapCopilotSources(sources), isCancelled: is_cancelled };
  return createCopilotAnswerEvent({ eventId, text, properties });
}

/** The signed-in agent's stored conversation, by context id. */
export const copilotHistoryQuery = createEntityQuery<CopilotEvent[]>({
  getKey: (contextId) => ["copilot", "history", contextId],
  fetch: async (contextId) => (await unwrap(copilotClient().getHistory(contextId))).events.map(toCopilotEvent),
  freshness: "fixed",
});
