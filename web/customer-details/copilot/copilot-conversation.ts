import { noop } from "@/foundation/async/noop";
import { logError } from "@/foundation/observability/log-error";
import { getLocationFromPathname } from "@/foundation/paths/location-name";
import { getCurrentAgentEmail } from "@/services/accounts/get-current-agent-email";
import { track } from "@/services/analytics/analytics.instance";
import { copilotHistoryQuery, streamCopilotAnswer } from "@/services/copilot/copilot-chat";
import {
  type CopilotEntity,
  type CopilotEvent,
  type CopilotSource,
  CopilotStreamAction,
  type CopilotStreamMessage,
} from "@/services/copilot/copilot-chat.types";
import {
  createAgentCopilotEvent,
  createCopilotAnswerEvent,
  mapCopilotSources,
} from "@/services/copilot/copilot-event-factories";
import { useCopilotStore } from "./copilot-store";

export const TELL_ME_ABOUT_THIS_CUSTOMER = "Tell me about this customer";

const NO_PROGRESS = { streamingResponse: null, streamingReasoning: null };

/** Queues a question for the panel to ask. It is dropped while an answer is streaming. */
export function queueQuestion(contextId: string, text: string): void {
  const event = createAgentCopilotEvent({ text, authorId: getCurrentAgentEmail() ?? "" });
  useCopilotStore.getState().enqueueEvent(contextId, event);
}

/** Writes the messages of one stream into its thread. */
function createAnswerWriter(contextId: string, page: string) {
  const store = useCopilotStore.getState();
  let text = "";
  let sources: CopilotSource[] = [];
  let lastEventId: string | undefined;

  function complete(): void {
    if (!text) return;
    lastEventId = crypto.randomUUID();
    store.addEvent(contextId, createCopilotAnswerEvent({ eventId: lastEventId, text, properties: { sources } }));
    store.updateContext(contextId, NO_PROGRESS);
    text = "";
    sources = [];
    track().copilotMessageSent({ location: getLocationFromPathname(page) });
  }

  function handleMessage(message: CopilotStreamMessage): void {
    switch (message.action) {
      case CopilotStreamAction.PartialTextMessage:
        text = message.text;
        store.updateContext(contextId, { streamingResponse: text });
        break;
      case CopilotStreamAction.TextMessage:
        text = message.text;
        complete();
        break;
      case CopilotStreamAction.Sources: {
        const mapped = mapCopilotSources(message.sources);
        if (lastEventId) store.updateEvent(contextId, lastEventId, { properties: { sources: mapped } });
        else sources = mapped;
        break;
      }
      case CopilotStreamAction.SkillExecution: {
        const { title, type } = message.displayContext;
        const streamingReasoning = { title: title ?? undefined, thinking: type === "THINKING" };
        store.updateContext(contextId, { streamingReasoning });
        break;
      }
      case CopilotStreamAction.Error:
        // Throwing closes the stream, so that it can't write into the answer to a retry.
        throw new Error("The Copilot reported an error.");
    }
  }
  return { handleMessage, complete };
}

/** Puts the stored conversation before the question. Once that has been sent, the service would return it as well. */
async function restoreHistory(contextId: string, question: CopilotEvent): Promise<void> {
  const store = useCopilotStore.getState();
  if (store.getContext(contextId).hasHistory) return;
  // Without its history a thread still takes questions, and the next one asks for it again.
  const history = await copilotHistoryQuery.fetch(contextId).catch(noop);
  if (history) store.initializeContext(contextId, [...history, question]);
}

/**
 * Asks the queued question, if there is one, and streams the answer into the entity's own thread, whatever the panel
 * shows by then. `page` is the current path.
 */
export async function askQueuedQuestion({ contextId, entityMode, customerId }: CopilotEntity, page: string) {
  const store = useCopilotStore.getState();
  const question = store.getContext(contextId).isStreaming ? undefined : store.dequeueEvent(contextId);
  if (!question) return;
  store.addEvent(contextId, question);
  store.updateContext(contextId, { isStreaming: true, isError: false, failedMessageContent: null });
  await restoreHistory(contextId, question);
  const writer = createAnswerWriter(contextId, page);
  const context = { entity_mode: entityMode, context_id: contextId, customer_id: customerId ?? "", page };
  try {
    await streamCopilotAnswer({ message: question.text, context }, writer.handleMessage);
    // A stream that ends without a final text leaves its last partial one.
    writer.complete();
  } catch (error) {
    logError("The Copilot failed to answer:", error);
    store.updateContext(contextId, { isError: true, failedMessageContent: question.text });
  } finally {
    store.updateContext(contextId, { ...NO_PROGRESS, isStreaming: false });
  }
}
