import { isEqual, omit } from "es-toolkit";
import type { StateCreator } from "zustand/vanilla";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import type {
  AiRefinementState,
  DraftCustomForm,
  DraftFile,
  DraftRun,
  EditorMode,
  UsedCannedResponse,
} from "./inbox-chats.types";

/**
 * The thread under which a chat's mode, draft and queued forms are stored: the first one that a composer had open.
 * It stays when the chat restarts, because a tab that moved the draft could overwrite what another has just typed.
 */
interface DraftThread {
  threadId: string;
  /** Roughly when a composer last had the chat open, in milliseconds since the epoch. */
  usedAt: number;
}

/** What the composer keeps of each thread while the agent is elsewhere. */
export interface ComposerState {
  editorMode: Record<string, EditorMode>;
  /** The unsent text of each thread, as typed. */
  draftMessages: Record<string, string>;
  /** The same text with its marks and links, for the drafts that have any. */
  draftFormatting: Record<string, DraftRun[]>;
  draftCustomForms: Record<string, DraftCustomForm[]>;
  /** The uploaded files that are still to be sent, by chat. */
  draftFiles: Record<string, DraftFile[]>;
  /** By chat. */
  draftThreads: Record<string, DraftThread>;
  aiRefinementStates: Record<string, AiRefinementState>;
  /** By chat. */
  usedCannedResponses: Record<string, UsedCannedResponse[]>;
  /** How often each emoji was inserted, by name. */
  emojiStats: Record<string, number>;

  /** The key of the chat's mode, draft and forms while `threadId` is its current thread. */
  getDraftThreadId: (chatId: string, threadId: string) => string;
  /** Notes that a composer has the chat open. */
  markDraftInUse: (chatId: string, threadId: string) => void;
  clearDraftThread: (chatId: string) => void;
  getEditorMode: (threadId: string) => EditorMode | undefined;
  setEditorMode: (threadId: string, mode: EditorMode) => void;
  clearEditorMode: (threadId: string) => void;
  /** For a chat that comes back: the customer gets what is written then, but never a half-written note. */
  leaveNoteMode: (chatId: string, threadId: string) => void;
  /** An empty text clears the draft. */
  setDraftMessage: (threadId: string, text: string, runs?: DraftRun[]) => void;
  clearDraftMessage: (threadId: string) => void;
  setDraftCustomForms: (threadId: string, forms: DraftCustomForm[]) => void;
  clearDraftCustomForms: (threadId: string) => void;
  getDraftFiles: (chatId: string) => DraftFile[];
  setDraftFiles: (chatId: string, files: DraftFile[]) => void;
  getAiRefinementState: (threadId: string) => AiRefinementState;
  setAiRefinementState: (threadId: string, change: Partial<AiRefinementState>) => void;
  addUsedCannedResponse: (id: number, chatId: string, type: UsedCannedResponse["type"], placement?: string) => void;
  getUsedCannedResponses: (chatId: string) => UsedCannedResponse[];
  clearUsedCannedResponses: (chatId: string) => void;
  addEmojiToStats: (name: string) => void;
}

const NO_REFINEMENT: AiRefinementState = { loading: false, success: false, inlineOption: null, inlinePlacement: null };
const NO_RESPONSES: UsedCannedResponse[] = [];
const NO_FILES: DraftFile[] = [];

/** Spares the storage a write on every switch between chats. */
const USED_AT_PRECISION = 5 * MS_PER_MINUTE;

export const createComposerState: StateCreator<ComposerState> = (set, get) => ({
  editorMode: {},
  draftMessages: {},
  draftFormatting: {},
  draftCustomForms: {},
  draftFiles: {},
  draftThreads: {},
  aiRefinementStates: {},
  usedCannedResponses: {},
  emojiStats: {},

  getDraftThreadId: (chatId, threadId) => get().draftThreads[chatId]?.threadId ?? threadId,
  markDraftInUse: (chatId, threadId) =>
    set((state) => {
      const usedAt = Date.now();
      const current = state.draftThreads[chatId];
      if (current && usedAt - current.usedAt < USED_AT_PRECISION) return state;
      return { draftThreads: { ...state.draftThreads, [chatId]: { threadId: current?.threadId ?? threadId, usedAt } } };
    }),
  clearDraftThread: (chatId) => set(({ draftThreads }) => ({ draftThreads: omit(draftThreads, [chatId]) })),

  getEditorMode: (threadId) => get().editorMode[threadId],
  setEditorMode: (threadId, mode) =>
    set((state) =>
      state.editorMode[threadId] === mode ? state : { editorMode: { ...state.editorMode, [threadId]: mode } },
    ),
  clearEditorMode: (threadId) =>
    set((state) => (threadId in state.editorMode ? { editorMode: omit(state.editorMode, [threadId]) } : state)),

  leaveNoteMode(chatId, threadId) {
    const { draftMessages, getDraftFiles, getDraftThreadId, clearEditorMode } = get();
    const draftThreadId = getDraftThreadId(chatId, threadId);
    if (!draftMessages[draftThreadId]?.trim() && getDraftFiles(chatId).length === 0) clearEditorMode(draftThreadId);
  },

  setDraftMessage: (threadId, text, runs) => {
    if (!text) return get().clearDraftMessage(threadId);
    if (get().draftMessages[threadId] === text && isEqual(get().draftFormatting[threadId], runs)) return;
    set(({ draftMessages, draftFormatting }) => ({
      draftMessages: { ...draftMessages, [threadId]: text },
      draftFormatting: runs ? { ...draftFormatting, [threadId]: runs } : omit(draftFormatting, [threadId]),
    }));
  },
  clearDraftMessage: (threadId) =>
    set((state) =>
      threadId in state.draftMessages
        ? {
            draftMessages: omit(state.draftMessages, [threadId]),
            draftFormatting: omit(state.draftFormatting, [threadId]),
          }
        : state,
    ),
  setDraftCustomForms: (threadId, forms) =>
    set(({ draftCustomForms }) => ({ draftCustomForms: { ...draftCustomForms, [threadId]: forms } })),
  clearDraftCustomForms: (threadId) =>
    set((state) =>
      threadId in state.draftCustomForms ? { draftCustomForms: omit(state.draftCustomForms, [threadId]) } : state,
    ),

  getDraftFiles: (chatId) => get().draftFiles[chatId] ?? NO_FILES,
  setDraftFiles: (chatId, files) =>
    set((state) => {
      const { draftFiles } = state;
      if (isEqual(files, get().getDraftFiles(chatId))) return state;
      return { draftFiles: files.length > 0 ? { ...draftFiles, [chatId]: files } : omit(draftFiles, [chatId]) };
    }),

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
