import { uniq } from "es-toolkit";
import { create } from "zustand";
import type { CopilotEvent } from "@/services/copilot/copilot-chat.types";

export interface CopilotContext {
  events: { byIds: Record<string, CopilotEvent>; allIds: string[] };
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
  updateContext: (contextId: string, changes: Partial<Omit<CopilotContext, "events" | "eventQueue">>) => void;
  /** A known id replaces its event in place. */
  addEvent: (contextId: string, event: CopilotEvent) => void;
  updateEvent: (contextId: string, eventId: string, changes: Partial<CopilotEvent>) => void;
  /** Fills an empty thread with its history; one that holds events is never overwritten. */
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

  function addEvents(contextId: string, added: readonly CopilotEvent[]): void {
    const { byIds, allIds } = getContext(contextId).events;
    const events = {
      byIds: { ...byIds, ...Object.fromEntries(added.map((event) => [event.eventId, event])) },
      allIds: uniq([...allIds, ...added.map(({ eventId }) => eventId)]),
    };
    updateContext(contextId, { events });
  }

  return {
    contexts: { byIds: {} },
    getContext,
    updateContext,
    addEvent: (contextId, event) => addEvents(contextId, [event]),
    updateEvent(contextId, eventId, changes) {
      const context = get().contexts.byIds[contextId];
      const event = context?.events.byIds[eventId];
      if (!context) console.warn(`[Copilot] Thread not found for update: ${contextId}`);
      else if (!event) console.warn(`[Copilot] Event not found for update: ${eventId} in context ${contextId}`);
      else addEvents(contextId, [{ ...event, ...changes, properties: { ...event.properties, ...changes.properties } }]);
    },
    initializeContext(contextId, events) {
      if (events.length > 0 && getContext(contextId).events.allIds.length === 0) addEvents(contextId, events);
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
