import { uniq } from "es-toolkit";
import { create } from "zustand";
import type { CopilotEvent } from "@/services/copilot/copilot-chat.types";

export interface CopilotContext {
  events: { byIds: Record<string, CopilotEvent>; allIds: string[] };
  /** The events include the stored conversation. */
  hasHistory: boolean;
  isStreaming: boolean;
  /** The answer so far. */
  streamingResponse: string | null;
  /** What the Copilot reports doing before text arrives. */
  streamingReasoning: { title?: string; thinking: boolean } | null;
  isError: boolean;
  /** The question that failed, for a retry. */
  failedMessageContent: string | null;
  /** At most one question, which the panel asks once it shows this context. */
  eventQueue: CopilotEvent[];
  /** What the agent has typed and not asked yet. */
  draft: string;
}

const EMPTY_CONTEXT: CopilotContext = {
  events: { byIds: {}, allIds: [] },
  hasHistory: false,
  isStreaming: false,
  streamingResponse: null,
  streamingReasoning: null,
  isError: false,
  failedMessageContent: null,
  eventQueue: [],
  draft: "",
};

interface CopilotStore {
  contexts: { byIds: Record<string, CopilotContext> };
  getContext: (contextId: string) => CopilotContext;
  updateContext: (
    contextId: string,
    changes: Partial<Omit<CopilotContext, "events" | "hasHistory" | "eventQueue">>,
  ) => void;
  /** A known id replaces its event in place. */
  addEvent: (contextId: string, event: CopilotEvent) => void;
  updateEvent: (contextId: string, eventId: string, changes: Partial<CopilotEvent>) => void;
  /** Replaces the thread's events by its whole conversation. One that has its history is never overwritten. */
  initializeContext: (contextId: string, events: readonly CopilotEvent[]) => void;
  /** Replaces the queued question. Does nothing while an answer is streaming. */
  enqueueEvent: (contextId: string, event: CopilotEvent) => void;
  dequeueEvent: (contextId: string) => CopilotEvent | undefined;
}

/** The Copilot's threads, one per chat, ticket or customer, for as long as the page lives. */
export const useCopilotStore = create<CopilotStore>((set, get) => {
  const getContext = (contextId: string) => get().contexts.byIds[contextId] ?? EMPTY_CONTEXT;
  const updateContext = (contextId: string, changes: Partial<CopilotContext>) =>
    set({ contexts: { byIds: { ...get().contexts.byIds, [contextId]: { ...getContext(contextId), ...changes } } } });

  const withEvents = ({ byIds, allIds }: CopilotContext["events"], added: readonly CopilotEvent[]) => ({
    byIds: { ...byIds, ...Object.fromEntries(added.map((event) => [event.eventId, event])) },
    allIds: uniq([...allIds, ...added.map(({ eventId }) => eventId)]),
  });
  const addEvent = (contextId: string, event: CopilotEvent) =>
    updateContext(contextId, { events: withEvents(getContext(contextId).events, [event]) });

  return {
    contexts: { byIds: {} },
    getContext,
    updateContext,
    addEvent,
    updateEvent(contextId, eventId, changes) {
      const context = get().contexts.byIds[contextId];
      const event = context?.events.byIds[eventId];
      if (!context) console.warn(`[Copilot] Thread not found for update: ${contextId}`);
      else if (!event) console.warn(`[Copilot] Event not found for update: ${eventId} in context ${contextId}`);
      else addEvent(contextId, { ...event, ...changes, properties: { ...event.properties, ...changes.properties } });
    },
    initializeContext(contextId, events) {
      if (getContext(contextId).hasHistory) return;
      updateContext(contextId, { events: withEvents(EMPTY_CONTEXT.events, events), hasHistory: true });
    },
    enqueueEvent(contextId, event) {
      if (!getContext(contextId).isStreaming) updateContext(contextId, { eventQueue: [event] });
    },
    dequeueEvent(contextId) {
      const [event, ...eventQueue] = getContext(contextId).eventQueue;
      if (event) updateContext(contextId, { eventQueue });
      return event;
    },
  };
});

export const useCopilotContext = <Value>(contextId: string, select: (context: CopilotContext) => Value): Value =>
  useCopilotStore((state) => select(state.getContext(contextId)));
