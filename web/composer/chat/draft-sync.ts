import { mergeRegister } from "@lexical/utils";
import { isEqual } from "es-toolkit";
import { $getRoot, $setSelection, type LexicalEditor } from "lexical";
import type { DraftRun } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { $setText, hasEditorFocus, RESTORED_TEXT_TAG } from "../editor/editor-text";
import { $getDraftRuns, $setDraftRuns } from "./formatting/draft-runs";

/** Writing to storage with every letter would be felt while typing. A crash loses no more than this. */
const SAVE_DELAY = 1000;

interface Draft {
  text: string;
  runs: DraftRun[] | undefined;
}

const NO_DRAFT: Draft = { text: "", runs: undefined };

function readStoredDraft(threadId: string): Draft {
  const { draftMessages, draftFormatting } = useInboxChatsStore.getState();
  const text = draftMessages[threadId] ?? "";
  const runs = draftFormatting[threadId];
  // When two tabs write at once, the text of one can end up beside the formatting of the other.
  return { text, runs: runs?.map((run) => run.text).join("") === text ? runs : undefined };
}

const $readEditorDraft = (): Draft => ({ text: $getRoot().getTextContent(), runs: $getDraftRuns() });

/**
 * Fills the editor with the chat's draft and keeps the two in step: typing is saved, and what another tab types or
 * sends shows here. The chat must have a draft thread. Returns a function that saves and stops.
 */
export function registerDraftSync(editor: LexicalEditor, chatId: string): () => void {
  const getThreadId = () => useInboxChatsStore.getState().draftThreads[chatId]?.threadId;
  let threadId = getThreadId() ?? "";
  let stored = readStoredDraft(threadId);
  let unsaved: Draft | undefined;
  let saveTimer: ReturnType<typeof setTimeout> | undefined;

  function showDraft(): void {
    editor.update(
      () => {
        if (stored.runs) $setDraftRuns(stored.runs);
        else $setText(stored.text);
        // A selection would pull the focus into the editor.
        if (!hasEditorFocus(editor)) $setSelection(null);
      },
      { discrete: true, tag: RESTORED_TEXT_TAG },
    );
  }

  function save(): void {
    clearTimeout(saveTimer);
    saveTimer = undefined;
    if (!unsaved) return;
    stored = unsaved.text.trim() ? unsaved : NO_DRAFT;
    unsaved = undefined;
    useInboxChatsStore.getState().setDraftMessage(threadId, stored.text, stored.runs);
  }

  showDraft();
  window.addEventListener("pagehide", save);
  window.addEventListener("blur", save);
  return mergeRegister(
    editor.registerUpdateListener(({ editorState, prevEditorState, dirtyElements }) => {
      if (dirtyElements.size === 0) return;
      const draft = editorState.read($readEditorDraft);
      if (isEqual(draft, prevEditorState.read($readEditorDraft))) return;
      unsaved = isEqual(draft, stored) ? undefined : draft;
      // A sent message must not come back as a draft, however soon the page goes away. And whoever asks whether there is
      // a draft must not miss its first letters: a supervisor's note would turn into a message when they take the chat.
      if (draft.text && stored.text) saveTimer ??= setTimeout(save, SAVE_DELAY);
      else save();
    }),
    useInboxChatsStore.subscribe(() => {
      threadId = getThreadId() ?? threadId;
      const draft = readStoredDraft(threadId);
      if (isEqual(draft, stored)) return;
      stored = draft;
      if (!unsaved) showDraft();
    }),
    () => {
      window.removeEventListener("pagehide", save);
      window.removeEventListener("blur", save);
      save();
    },
  );
}
