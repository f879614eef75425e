/*
 * Keeps what the client alone knows about threads: messages on their way out, typing indicators,
 * sneak peeks, summary progress, offered tags and audio players. Pending messages, indicators and
 * peeks are filed by chat and then by thread, and go through readThread and writeThread, which
 * drop a thread or chat once nothing is left in it. Changes to pending messages pass through one
 * helper that writes only if an entry really changed. A pending message is added, perhaps updated
 * for a retry, and removed either on confirmation or once the thread's events show that it
 * arrived.
 */
import { mapValues, omit } from "es-toolkit";
import type { StateCreator } from "zustand/vanilla";
import { newRequestId } from "@/foundation/async/request-id";
import { readThreadEventIds } from "@/services/agent-chat/threads/thread-events";
import type {
  AudioPlayerState,
  PendingEvent,
  PendingEventPayload,
  SneakPeek,
  SneakPeeks,
  SneakPeekType,
  ThreadSummaryGenerationState,
  TypingIndicator,
} from "./inbox-chats.types";
import { hasArrived } from "./pending-events";
import { readThread, type ThreadMap, writeThread } from "./thread-map";

/** Client-side thread state that no service response contains. */
export interface ThreadState {
  /**
   * A thread without pending messages has no entry here, so readers get undefined and never an
   * empty array.
   */
  pendingEvents: ThreadMap<PendingEvent[]>;
  incomingTypingIndicators: ThreadMap<TypingIndicator>;
  sneakPeeks: ThreadMap<SneakPeeks>;
  threadSummaryStates: Record<string, ThreadSummaryGenerationState>;
  /** The tags offered for a chat, by its sorted team ids joined with a comma. */
  chatTags: Record<string, string[]>;
  audioPlayers: Record<string, AudioPlayerState>;

  /** Returns the id of the new entry. */
  addPendingEvent: (chatId: string, threadId: string, payload: PendingEventPayload) => string;
  updatePendingEvent: (
    chatId: string,
    threadId: string,
    id: string,
    change: Partial<Pick<PendingEvent, "status" | "requestId">>,
  ) => void;
  getPendingEvents: (chatId: string, threadId: string) => PendingEvent[] | undefined;
  clearPendingEvent: (chatId: string, threadId: string, requestId: string) => void;
  /** Drops the entries whose message has arrived in its thread after all. */
  clearOutdatedPendingEvents: () => void;

  getIncomingTypingIndicator: (chatId: string, threadId: string) => TypingIndicator | undefined;
  setIncomingTypingIndicator: (chatId: string, threadId: string, indicator: TypingIndicator) => void;
  clearIncomingTypingIndicator: (chatId: string, threadId: string) => void;
  setSneakPeek: (chatId: string, threadId: string, peek: SneakPeek, type: SneakPeekType) => void;
  getSneakPeek: (chatId: string, threadId: string, type: SneakPeekType) => SneakPeek | undefined;
  getAllSneakPeeks: (chatId: string, threadId: string) => SneakPeeks;
  clearSneakPeek: (chatId: string, threadId: string, type: SneakPeekType) => void;
  /** What was typed or sent during an outage never arrives as a sneak peek. */
  clearAllSneakPeeks: () => void;

  getThreadSummaryGenerationState: (threadId: string) => ThreadSummaryGenerationState;
  setThreadSummaryGenerationState: (threadId: string, change: Partial<ThreadSummaryGenerationState>) => void;
  getChatTags: (teamKey: string) => string[] | undefined;
  setChatTags: (teamKey: string, tags: string[]) => void;

  registerAudioPlayer: (key: string) => void;
  unregisterAudioPlayer: (key: string) => void;
  /** Pauses every other player. */
  playAudioPlayer: (key: string) => void;
  pauseAudioPlayer: (key: string) => void;
  /** Without a message the error is cleared. */
  setAudioPlayerError: (key: string, message?: string) => void;
  getAudioPlayer: (key: string) => AudioPlayerState | undefined;
}

const NO_SUMMARY: ThreadSummaryGenerationState = { loading: false, error: false, completed: false };
const NO_SNEAK_PEEKS: SneakPeeks = {};

export const createThreadState: StateCreator<ThreadState> = (set, get) => {
  // The callback must return new objects for the entries it changes and the same objects for the
  // others, because the comparison below goes by identity. An entry modified in place would count
  // as unchanged and never be written.
  function changePendingEvents(
    chatId: string,
    threadId: string,
    change: (events: PendingEvent[]) => PendingEvent[],
  ): void {
    const events = get().getPendingEvents(chatId, threadId) ?? [];
    const changed = change(events);
    // Both map and filter return a new array even when they change nothing, so the arrays
    // themselves can't be compared. Updating an unknown id, for example, yields the same entries
    // in the same order and stops here.
    if (changed.length === events.length && changed.every((event, at) => event === events[at])) return;
    set(({ pendingEvents }) => ({
      pendingEvents: writeThread(pendingEvents, chatId, threadId, changed.length > 0 ? changed : undefined),
    }));
  }

  // Does nothing for a key that isn't registered, so a pause or an error that comes in after a
  // player has gone doesn't bring its entry back.
  function changePlayer(key: string, change: Partial<AudioPlayerState>): void {
    set((state) => {
      const player = state.audioPlayers[key];
      return player ? { audioPlayers: { ...state.audioPlayers, [key]: { ...player, ...change } } } : state;
    });
  }

  return {
    pendingEvents: {},
    incomingTypingIndicators: {},
    sneakPeeks: {},
    threadSummaryStates: {},
    chatTags: {},
    audioPlayers: {},

    addPendingEvent: (chatId, threadId, payload) => {
      // The entry's id is separate from the request id: it stays the same across retries, so the
      // caller can keep it to find the entry in updatePendingEvent.
      const id = newRequestId();
      const event: PendingEvent = {
        id,
        status: "pending",
        requestId: payload.requestId,
        payload,
        createdAt: Date.now(),
        lastEventId: readThreadEventIds(chatId, threadId).at(-1),
      };
      changePendingEvents(chatId, threadId, (events) => [...events, event]);
      return id;
    },
    updatePendingEvent: (chatId, threadId, id, change) =>
      changePendingEvents(chatId, threadId, (events) =>
        events.map((event) => (event.id === id ? { ...event, ...change } : event)),
      ),
    getPendingEvents: (chatId, threadId) => readThread(get().pendingEvents, chatId, threadId),
    // Goes by the entry's current request id, not by the id that addPendingEvent returned.
    clearPendingEvent: (chatId, threadId, requestId) =>
      changePendingEvents(chatId, threadId, (events) => events.filter((event) => event.requestId !== requestId)),
    clearOutdatedPendingEvents: () => {
      // State is replaced and not mutated, so this loop runs safely over the maps as they were at
      // the start while entries are being removed.
      for (const [chatId, threads] of Object.entries(get().pendingEvents)) {
        for (const threadId of Object.keys(threads)) {
          changePendingEvents(chatId, threadId, (events) => events.filter((event) => !hasArrived(event, threadId)));
        }
      }
    },

    getIncomingTypingIndicator: (chatId, threadId) => readThread(get().incomingTypingIndicators, chatId, threadId),
    setIncomingTypingIndicator: (chatId, threadId, indicator) =>
      set(({ incomingTypingIndicators }) => ({
        incomingTypingIndicators: writeThread(incomingTypingIndicators, chatId, threadId, indicator),
      })),
    // writeThread returns the same map when the thread had no indicator, and passing the state
    // back then spares subscribers a call.
    clearIncomingTypingIndicator: (chatId, threadId) =>
      set((state) => {
        const indicators = writeThread(state.incomingTypingIndicators, chatId, threadId, undefined);
        return indicators === state.incomingTypingIndicators ? state : { incomingTypingIndicators: indicators };
      }),

    // The customer's and the agent's peek share one record per thread, so the other one has to be
    // copied over.
    setSneakPeek: (chatId, threadId, peek, type) =>
      set(({ sneakPeeks }) => ({
        sneakPeeks: writeThread(sneakPeeks, chatId, threadId, {
          ...readThread(sneakPeeks, chatId, threadId),
          [type]: peek,
        }),
      })),
    getSneakPeek: (chatId, threadId, type) => readThread(get().sneakPeeks, chatId, threadId)?.[type],
    // The shared constant gives the same reference on each call. A fresh object would look like a
    // change to a subscriber that compares results. Callers must not modify it.
    getAllSneakPeeks: (chatId, threadId) => readThread(get().sneakPeeks, chatId, threadId) ?? NO_SNEAK_PEEKS,
    clearSneakPeek: (chatId, threadId, type) =>
      set((state) => {
        const peeks = readThread(state.sneakPeeks, chatId, threadId);
        if (!peeks?.[type]) return state;
        const { [type]: _, ...others } = peeks;
        // With the last peek gone, undefined makes writeThread remove the thread instead of
        // keeping an empty record.
        const remaining = Object.keys(others).length > 0 ? others : undefined;
        return { sneakPeeks: writeThread(state.sneakPeeks, chatId, threadId, remaining) };
      }),
    clearAllSneakPeeks: () => set({ sneakPeeks: {} }),

    getThreadSummaryGenerationState: (threadId) => get().threadSummaryStates[threadId] ?? NO_SUMMARY,
    // Merges into the previous state or, for a new thread, into the defaults: { loading: true }
    // alone gives loading true, error false and completed false. An earlier error stays until the
    // change sets it to false.
    setThreadSummaryGenerationState: (threadId, change) =>
      set(({ threadSummaryStates }) => ({
        threadSummaryStates: {
          ...threadSummaryStates,
          [threadId]: { ...(threadSummaryStates[threadId] ?? NO_SUMMARY), ...change },
        },
      })),
    // Undefined means that no tags were stored for these teams, which differs from a stored empty
    // list.
    getChatTags: (teamKey) => get().chatTags[teamKey],
    setChatTags: (teamKey, tags) => set(({ chatTags }) => ({ chatTags: { ...chatTags, [teamKey]: tags } })),

    // Registering a key again starts it afresh, paused and without its error.
    registerAudioPlayer: (key) =>
      set(({ audioPlayers }) => ({ audioPlayers: { ...audioPlayers, [key]: { isPlaying: false } } })),
    unregisterAudioPlayer: (key) => set(({ audioPlayers }) => ({ audioPlayers: omit(audioPlayers, [key]) })),
    playAudioPlayer: (key) =>
      set((state) => {
        // Without this check, an unknown key would match no player and the call would pause all of
        // them.
        if (!state.audioPlayers[key]) return state;
        // Only players whose flag differs get a new object. With "a" playing and "b" and "c"
        // paused, playing "b" replaces "a" and "b" and leaves "c" as it was.
        return {
          audioPlayers: mapValues(state.audioPlayers, (player, other) =>
            player.isPlaying === (other === key) ? player : { ...player, isPlaying: other === key },
          ),
        };
      }),
    pauseAudioPlayer: (key) => changePlayer(key, { isPlaying: false }),
    // An omitted message overwrites the old error with undefined. Whether the player is playing
    // isn't touched.
    setAudioPlayerError: (key, message) => changePlayer(key, { error: message }),
    getAudioPlayer: (key) => get().audioPlayers[key],
  };
};
