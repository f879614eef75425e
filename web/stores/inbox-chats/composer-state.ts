import { omit } from "es-toolkit";
import type { StateCreator } from "zustand/vanilla";
import type { AiRefinementState, DraftCustomForm, EditorMode, UsedCannedResponse } from "./inbox-chats.types";

/** What the composer keeps of each thread while the agent is elsewhere. */
export interface ComposerState {
  editorMode: Record<string, EditorMode>;
  /** The unsent text of each thread, as typed. */
  draftMessages: Record<string, string>;
  draftCustomForms: Record<string, DraftCustomForm[]>;
  aiRefinementStates: Record<string, AiRefinementState>;
  /** By chat. */
  usedCannedResponses: Record<string, UsedCannedResponse[]>;
  /** How often each emoji was inserted, by name. */
  emojiStats: Record<string, number>;

  getEditorMode: (threadId: string) => EditorMode | undefined;
  setEditorMode: (threadId: string, mode: EditorMode) => void;
  clearEditorMode: (threadId: string) => void;
  /** An empty text clears the draft. */
  setDraftMessage: (threadId: string, text: string) => void;
  clearDraftMessage: (threadId: string) => void;
  setDraftCustomForms: (threadId: string, forms: DraftCustomForm[]) => void;
  clearDraftCustomForms: (threadId: string) => void;
  getAiRefinementState: (threadId: string) => AiRefinementState;
  setAiRefinementState: (threadId: string, change: Partial<AiRefinementState>) => void;
  addUsedCannedResponse: (id: number, chatId: string, type: UsedCannedResponse["type"], placement?: string) => void;
  getUsedCannedResponses: (chatId: string) => UsedCannedResponse[];
  clearUsedCannedResponses: (chatId: string) => void;
  addEmojiToStats: (name: string) => void;
}

const NO_REFINEMENT: AiRefinementState = { loading: false, success: false, inlineOption: null, inlinePlacement: null };
const NO_RESPONSES: UsedCannedResponse[] = [];

export const createComposerState: StateCreator<ComposerState> = (set, get) => ({
  editorMode: {},
  draftMessages: {},
  draftCustomForms: {},
  aiRefinementStates: {},
  usedCannedResponses: {},
  emojiStats: {},

  getEditorMode: (threadId) => get().editorMode[threadId],
  setEditorMode: (threadId, mode) =>
    set((state) =>
      state.editorMode[threadId] === mode ? state : { editorMode: { ...state.editorMode, [threadId]: mode } },
    ),
  clearEditorMode: (threadId) =>
    set((state) => (threadId in state.editorMode ? { editorMode: omit(state.editorMode, [threadId]) } : state)),

  setDraftMessage: (threadId, text) => {
    if (!text) return get().clearDraftMessage(threadId);
    if (get().draftMessages[threadId] === text) return;
    set(({ draftMessages }) => ({ draftMessages: { ...draftMessages, [threadId]: text } }));
  },
  clearDraftMessage: (threadId) =>
    set((state) =>
      threadId in state.draftMessages ? { draftMessages: omit(state.draftMessages, [threadId]) } : state,
    ),
  setDraftCustomForms: (threadId, forms) =>
    set(({ draftCustomForms }) => ({ draftCustomForms: { ...draftCustomForms, [threadId]: forms } })),
  clearDraftCustomForms: (threadId) =>
    set((state) =>
      threadId in state.draftCustomForms ? { draftCustomForms: omit(state.draftCustomForms, [threadId]) } : state,
    ),

  getAiRefinementState: (threadId) => get().aiRefinementStates[threadId] ?? NO_REFINEMENT,
  setAiRefinementState: (threadId, change) =>
    set(({ aiRefinementStates }) => ({
      aiRefinementStates: {
        ...aiRefinementStates,
        [threadId]: { ...(aiRefinementStates[threadId] ?? NO_REFINEMENT), ...change },
      },
    })),

  addUsedCannedResponse: (id, chatId, type, placement) =>
    set(({ usedCannedResponses }) => ({
      usedCannedResponses: {
        ...usedCannedResponses,
        [chatId]: [...(usedCannedResponses[chatId] ?? []), { id, type, placement }],
      },
    })),
  getUsedCannedResponses: (chatId) => get().usedCannedResponses[chatId] ?? NO_RESPONSES,
  clearUsedCannedResponses: (chatId) =>
    set((state) =>
      chatId in state.usedCannedResponses ? { usedCannedResponses: omit(state.usedCannedResponses, [chatId]) } : state,
    ),
  addEmojiToStats: (name) =>
    set(({ emojiStats }) => ({ emojiStats: { ...emojiStats, [name]: (emojiStats[name] ?? 0) + 1 } })),
});
