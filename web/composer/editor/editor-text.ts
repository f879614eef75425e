import { $createParagraphNode, $getRoot, type LexicalEditor } from "lexical";

/** The text as it stands. Never applies an update that is under way, so it may be read while drawing. */
export function getEditorText(editor: LexicalEditor): string {
  return editor.getEditorState().read(() => $getRoot().getTextContent());
}

/** Replaces everything by the text, inside an update. One paragraph holds it all, so line breaks stay as they are. */
export function $setText(text: string): void {
  const paragraph = $createParagraphNode();
  $getRoot().clear().append(paragraph);
  paragraph.select().insertRawText(text);
}

export function clearEditor(editor: LexicalEditor): void {
  editor.update(() => $setText(""));
}
