import { Editor, Node, Transforms } from "slate";
import { EDITOR_TO_ELEMENT } from "slate-dom";
import { HistoryEditor } from "slate-history";
import { ReactEditor } from "slate-react";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import { toEditableDocument } from "./editable-document";

/** Makes a change that can't be undone. The earlier steps go too, since their paths may no longer exist. */
export function changeAndForgetHistory(editor: Editor, change: () => void): void {
  HistoryEditor.withoutSaving(editor, change);
  editor.history = { undos: [], redos: [] };
}

/** The end of the agent's own text: before the signature and the blank line above it. */
export function getContentEnd(editor: Editor) {
  const signatureIndex = editor.children.findIndex((node) => "signature" in node && node.signature);
  if (signatureIndex < 1) return Editor.end(editor, []);
  const lastWritten = editor.children.slice(0, signatureIndex).findLastIndex((node) => Node.string(node) !== "");
  return Editor.end(editor, [Math.max(lastWritten, signatureIndex - 2, 0)]);
}

export function ensureSelection(editor: Editor): void {
  if (!editor.selection) Transforms.select(editor, getContentEnd(editor));
}

function hasRenderedSelection(editor: Editor): boolean {
  try {
    if (editor.selection) ReactEditor.toDOMRange(editor, editor.selection);
    return true;
  } catch {
    return false;
  }
}

/** Puts the caret at once where it was, else behind the agent's own text. */
export function focusEditor(editor: Editor): void {
  ensureSelection(editor);
  editor.view?.focus();
  if (editor.view) return;
  EDITOR_TO_ELEMENT.get(editor)?.focus({ preventScroll: true });
  // Slate places the caret itself once React has rendered a change.
  if (!editor.selection || !hasRenderedSelection(editor)) return;
  const { startContainer, startOffset, endContainer, endOffset } = ReactEditor.toDOMRange(editor, editor.selection);
  getSelection()?.setBaseAndExtent(startContainer, startOffset, endContainer, endOffset);
}

/** Replaces the whole document; without one, empties the editor. */
export function replaceDocument(editor: Editor, document?: RichTextDocument): void {
  const hadSelection = editor.selection !== null;
  changeAndForgetHistory(editor, () => {
    Editor.withoutNormalizing(editor, () => {
      editor.selection = null;
      for (const node of [...editor.children]) editor.apply({ type: "remove_node", path: [0], node });
      for (const [index, node] of toEditableDocument(document).entries())
        editor.apply({ type: "insert_node", path: [index], node });
    });
    editor.marks = null;
    if (hadSelection) ensureSelection(editor);
  });
}
