/*
 * Builds one zustand store for chats and one for tickets, both from the same factory and kept in
 * memory only. A suggestion's entry begins with the first loading mark or with a full suggestion,
 * and later calls replace it by key. Changes go through copies of the maps, so subscribers of
 * other keys keep the same entry objects. The session ids are merely held here; comparing a
 * response's session with the current one is left to the caller.
 */
import { omit } from "es-toolkit";
import { create } from "zustand";
import type { ReplyKnowledgeStatus, ReplySource } from "@/services/copilot/reply-suggestions.types";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";

export interface ReplySuggestionError {
  /** The HTTP status. */
  code: number;
  message: string;
  reasonCode: string | number;
}

export interface ReplySuggestion<Content> {
  isLoading: boolean;
  response: Content;
  sources: ReplySource[];
  knowledgeStatus?: ReplyKnowledgeStatus;
  traceId?: string;
  sessionId?: string;
  error?: ReplySuggestionError;
}

/** Every map is keyed by the chat or ticket. */
interface ReplySuggestionsState<Content> {
  suggestions: Record<string, ReplySuggestion<Content>>;
  /** The session of the latest request; the responses of other sessions are dropped. */
  currentContextSessionIds: Record<string, string>;
  /** The suggestion that was inserted, until the message is sent. */
  usedSuggestions: Record<string, ReplySuggestion<Content>>;

  setSuggestion: (key: string, suggestion: ReplySuggestion<Content>) => void;
  setLoading: (key: string, isLoading: boolean) => void;
  setError: (key: string, error: ReplySuggestionError) => void;
  removeSuggestion: (key: string) => void;
  setCurrentContextSessionId: (key: string, id: string) => void;
  removeCurrentContextSessionId: (key: string) => void;
  setUsedSuggestion: (key: string, suggestion: ReplySuggestion<Content>) => void;
  removeUsedSuggestion: (key: string) => void;
}

/**
 * The default suggestion is copied shallowly into new entries, so its nested values are shared
 * between keys and must not be changed in place.
 */
function createReplySuggestionsStore<Content>(defaultSuggestion: ReplySuggestion<Content>) {
  return create<ReplySuggestionsState<Content>>()((set, get) => ({
    suggestions: {},
    currentContextSessionIds: {},
    usedSuggestions: {},

    setSuggestion: (key, suggestion) => set({ suggestions: { ...get().suggestions, [key]: suggestion } }),
    // Overwrites only the flag, so an earlier response or error stays in place while a new request
    // runs. A key without an entry starts from the default.
    setLoading: (key, isLoading) =>
      get().setSuggestion(key, { ...(get().suggestions[key] ?? defaultSuggestion), isLoading }),
    // Ends loading as well. A key without an entry is ignored, so a failure that arrives after the
    // suggestion was removed doesn't bring it back.
    setError(key, error) {
      const suggestion = get().suggestions[key];
      if (suggestion) get().setSuggestion(key, { ...suggestion, isLoading: false, error });
    },
    removeSuggestion: (key) => set({ suggestions: omit(get().suggestions, [key]) }),
    setCurrentContextSessionId: (key, id) =>
      set({ currentContextSessionIds: { ...get().currentContextSessionIds, [key]: id } }),
    removeCurrentContextSessionId: (key) =>
      set({ currentContextSessionIds: omit(get().currentContextSessionIds, [key]) }),
    setUsedSuggestion: (key, suggestion) => set({ usedSuggestions: { ...get().usedSuggestions, [key]: suggestion } }),
    removeUsedSuggestion: (key) => set({ usedSuggestions: omit(get().usedSuggestions, [key]) }),
  }));
}

/**
 * The factory's return type is inferred, so this names it for a given content type.
 */
export type ReplySuggestionsStore<Content> = ReturnType<typeof createReplySuggestionsStore<Content>>;

/** A chat's response is markdown. */
export const useChatReplySuggestionsStore = createReplySuggestionsStore<string>({
  isLoading: false,
  response: "",
  sources: [],
});

export const useTicketReplySuggestionsStore = createReplySuggestionsStore<RichTextDocument>({
  isLoading: false,
  response: [],
  sources: [],
});
