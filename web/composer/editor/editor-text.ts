import {
  $createParagraphNode,
  $getRoot,
  $getSelection,
  $isElementNode,
  $isRangeSelection,
  $setSelection,
  CLEAR_HISTORY_COMMAND,
  type LexicalEditor,
  type LexicalNode,
  type RangeSelection,
} from "lexical";

/** The editor's current text. Never flushes a pending update, so it is safe to call during render. */
export function getEditorText(editor: LexicalEditor): string {
  return editor.getEditorState().read(() => $getRoot().getTextContent());
}

/** The text nodes and line breaks inside a node, in order. */
export const $getLeaves = (node: LexicalNode): LexicalNode[] =>
  $isElementNode(node) ? node.getChildren().flatMap($getLeaves) : [node];

/** Replaces everything by the text, inside an update. One paragraph holds it all, so line breaks stay as they are. */
export function $setText(text: string): void {
  const paragraph = $createParagraphNode();
  $getRoot().clear().append(paragraph);
  paragraph.select().insertRawText(text);
}

/** The selection to insert at, inside an update: the end of the text when the editor has none. */
export function $getCaret(): RangeSelection {
  const selection = $getSelection();
  return $isRangeSelection(selection) ? selection : $getRoot().selectEnd();
}

/** Adds text behind what is written and focuses the editor. */
export function appendText(editor: LexicalEditor, text: string): void {
  editor.update(() => {
    const root = $getRoot();
    root.selectEnd().insertRawText(/\S$/.test(root.getTextContent()) ? ` ${text}` : text);
  });
  editor.focus();
}

/** Empties the editor for good: undo begins anew. Resolves once its listeners have seen it empty, in the same task. */
export function clearEditor(editor: LexicalEditor): Promise<void> {
  // Before the change, which then becomes the state that undo ends at.
  editor.dispatchCommand(CLEAR_HISTORY_COMMAND, undefined);
  return new Promise((resolve) => editor.update(() => $setText(""), { onUpdate: resolve }));
}

/** Marks an update that shows stored text, as opposed to text that the agent has just entered. */
export const RESTORED_TEXT_TAG = "restored-text";

export const hasEditorFocus = (editor: LexicalEditor): boolean =>
  editor.getRootElement()?.contains(document.activeElement) ?? false;

/** Puts the caret at once where it was, else at the end. The editor's own `focus` would miss the key that is being pressed. */
export function focusAtOnce(editor: LexicalEditor): void {
  const caret = editor.read($getSelection)?.clone();
  editor.getRootElement()?.focus({ preventScroll: true });
  // By then, the browser has placed one of its own before the text.
  editor.update(() => (caret ? $setSelection(caret) : void $getRoot().selectEnd()), { discrete: true });
}
