/*
 * Reads and toggles marks and lists at the selection.
 */
import { Editor, Element, Transforms } from "slate";
import type { RichTextListType, RichTextMark } from "@/services/fernholt/tickets/rich-text.types";
import { isList } from "../editable-document";
import { ensureSelection } from "../editor-commands";

export const isMarkActive = (editor: Editor, mark: RichTextMark): boolean => Editor.marks(editor)?.[mark] === true;

export function toggleMark(editor: Editor, mark: RichTextMark): void {
  ensureSelection(editor);
  if (editor.view) editor.view.toggleMark(mark);
  else if (isMarkActive(editor, mark)) Editor.removeMark(editor, mark);
  else Editor.addMark(editor, mark, true);
}

export function isBlockActive(editor: Editor, type: Element["type"]): boolean {
  if (!editor.selection) return false;
  // A selection that ends at the very start of the next block doesn't count that block.
  const at = Editor.unhangRange(editor, editor.selection);
  const [match] = Editor.nodes(editor, { at, match: (node) => Element.isElement(node) && node.type === type });
  return match !== undefined;
}

export function toggleList(editor: Editor, type: RichTextListType): void {
  ensureSelection(editor);
  // Read before the unwrapping, which removes the list it looks for.
  const wasActive = isBlockActive(editor, type);
  Editor.withoutNormalizing(editor, () => {
    // `split` leaves the unselected items in their list.
    Transforms.unwrapNodes(editor, { match: isList, split: true });
    Transforms.setNodes(editor, { type: wasActive ? "paragraph" : "list-item" });
    // Going from numbered to bulleted, `wasActive` is false: the old list is unwrapped, and its
    // items get a new one.
    if (!wasActive) Transforms.wrapNodes(editor, { type, children: [] });
  });
}
