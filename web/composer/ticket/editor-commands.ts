import { Editor, Node, Transforms } from "slate";
import { HistoryEditor } from "slate-history";
import { ReactEditor } from "slate-react";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import { toEditableDocument } from "./editable-document";

/** Makes a change that can't be undone. The earlier steps go too, since their paths may no longer exist. */
export function changeAndForgetHistory(editor: Editor, change: () => void): void {
  HistoryEditor.withoutSaving(editor, change);
  editor.history = { undos: [], redos: [] };
}

/** The end of the agent's own text: before the signature and the blank lines above it. */
export function getContentEnd(editor: Editor) {
  const signatureIndex = editor.children.findIndex((node) => "signature" in node && node.signature);
  if (signatureIndex < 1) return Editor.end(editor, []);
  const lastWritten = editor.children.slice(0, signatureIndex).findLastIndex((node) => Node.string(node) !== "");
  return Editor.end(editor, [Math.max(lastWritten, 0)]);
}

export function ensureSelection(editor: Editor): void {
  if (!editor.selection) Transforms.select(editor, getContentEnd(editor));
}

const FOCUS_ATTEMPTS = 10;

/** Slate throws when it focuses a selection that React hasn't rendered yet, so this waits for the render. */
export function focusEditor(editor: Editor): void {
  ensureSelection(editor);
  function attempt(attemptsLeft: number): void {
    const isRendered = editor.operations.length === 0 && hasRenderedSelection(editor);
    if (editor.view) editor.view.focus();
    else if (isRendered) ReactEditor.focus(editor);
    else if (attemptsLeft > 0) requestAnimationFrame(() => attempt(attemptsLeft - 1));
  }
  setTimeout(attempt, 0, FOCUS_ATTEMPTS);
}

function hasRenderedSelection(editor: Editor): boolean {
  try {
    if (editor.selection) ReactEditor.toDOMRange(editor, editor.selection);
    return true;
  } catch {
    return false;
  }
}

/** Like `focusEditor`, for an editor in use: the key that is being pressed lands in it, for which that would be too late. */
export function focusAtOnce(editor: Editor): void {
  ensureSelection(editor);
  if (editor.view) editor.view.focus();
  else if (editor.selection && hasRenderedSelection(editor)) {
    const { startContainer, startOffset, endContainer, endOffset } = ReactEditor.toDOMRange(editor, editor.selection);
    ReactEditor.toDOMNode(editor, editor).focus({ preventScroll: true });
    getSelection()?.setBaseAndExtent(startContainer, startOffset, endContainer, endOffset);
  }
  focusEditor(editor);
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
