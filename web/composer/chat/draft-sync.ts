import { mergeRegister } from "@lexical/utils";
import { debounce } from "es-toolkit";
import { $getRoot, $parseSerializedNode, $setSelection, type LexicalEditor, type SerializedLexicalNode } from "lexical";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { $setText, getEditorText, hasEditorFocus, RESTORED_TEXT_TAG } from "../editor/editor-text";

/** Writing to storage with every letter would be felt while typing. */
const SAVE_DELAY = 300;

/** Drafts are stored as plain text. These keep their formatting, by chat, until the page is closed. */
const formattedDrafts = new Map<string, { text: string; nodes: SerializedLexicalNode[] }>();

function keepFormatting(editor: LexicalEditor, chatId: string): void {
  const state = editor.getEditorState();
  const hasFormatting = state.read(() =>
    $getRoot()
      .getAllTextNodes()
      .some((node) => node.getFormat() !== 0 || node.getParent()?.isInline()),
  );
  if (hasFormatting) formattedDrafts.set(chatId, { text: getEditorText(editor), nodes: state.toJSON().root.children });
  else formattedDrafts.delete(chatId);
}

/**
 * Fills the editor with the chat's draft and keeps the two in step: typing is saved, and what another tab types or
 * sends shows here. The chat must have a draft thread. Returns a function that saves and stops.
 */
export function registerDraftSync(editor: LexicalEditor, chatId: string): () => void {
  const getThreadId = () => useInboxChatsStore.getState().draftThreads[chatId]?.threadId;
  let threadId = getThreadId() ?? "";
  const readDraft = () => useInboxChatsStore.getState().draftMessages[threadId] ?? "";
  let draft = readDraft();
  let hasUnsavedText = false;

  function showDraft(): void {
    editor.update(
      () => {
        const formatted = formattedDrafts.get(chatId);
        if (formatted?.text === draft)
          $getRoot()
            .clear()
            .append(...formatted.nodes.map($parseSerializedNode))
            .selectEnd();
        else $setText(draft);
        // A selection would pull the focus into the editor.
        if (!hasEditorFocus(editor)) $setSelection(null);
      },
      { discrete: true, tag: RESTORED_TEXT_TAG },
    );
  }

  function save(): void {
    saveSoon.cancel();
    if (!hasUnsavedText) return;
    hasUnsavedText = false;
    const text = getEditorText(editor);
    draft = text.trim() ? text : "";
    useInboxChatsStore.getState().setDraftMessage(threadId, draft);
  }
  const saveSoon = debounce(save, SAVE_DELAY);

  showDraft();
  window.addEventListener("pagehide", save);
  window.addEventListener("blur", save);
  return mergeRegister(
    editor.registerTextContentListener((text) => {
      hasUnsavedText = text !== draft;
      // A sent message must not come back as a draft, however soon the page goes away.
      if (text) saveSoon();
      else save();
    }),
    useInboxChatsStore.subscribe(() => {
      threadId = getThreadId() ?? threadId;
      if (readDraft() === draft) return;
      draft = readDraft();
      if (!hasUnsavedText) showDraft();
    }),
    () => {
      window.removeEventListener("pagehide", save);
      window.removeEventListener("blur", save);
      save();
      keepFormatting(editor, chatId);
    },
  );
}
