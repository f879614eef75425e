/*
 * Changes what Enter and Shift+Enter do in a list item. Both look for the item around a collapsed
 * caret, and fall back to the earlier behaviour without one.
 */
import { Editor, Element, Node, Path, Range, Transforms } from "slate";
import { getEmptyParagraph, hasContent } from "@/conversation/ticket-text/rich-text-document";
import { isList } from "../editable-document";

function findItem(editor: Editor) {
  if (!editor.selection || Range.isExpanded(editor.selection)) return undefined;
  return Editor.above<Element>(editor, { match: (node) => Element.isElement(node) && node.type === "list-item" });
}

/** Enter in an empty list item leaves the list, and with Shift it begins a new line within the item. */
export function withListBreaks(editor: Editor): Editor {
  const { insertBreak, insertSoftBreak } = editor;
  editor.insertSoftBreak = () => (findItem(editor) ? editor.insertText("\n") : insertSoftBreak());
  editor.insertBreak = () => {
    const entry = findItem(editor);
    if (!entry || hasContent([entry[0]])) return insertBreak();
    const itemPath = entry[1];
    const list = Node.parent(editor, itemPath);
    // An item outside a list has no list to leave, so it just becomes a paragraph.
    if (!isList(list)) return Transforms.setNodes(editor, { type: "paragraph" }, { at: itemPath });
    const listPath = Path.parent(itemPath);
    const isOnlyItem = list.children.length === 1;
    // `listPath` has to stay valid between the two steps, so normalization waits.
    Editor.withoutNormalizing(editor, () => {
      Transforms.removeNodes(editor, { at: isOnlyItem ? listPath : itemPath });
      // With the list at [2], the paragraph goes to [3], or to [2] if the list went with its only
      // item.
      const at = isOnlyItem ? listPath : Path.next(listPath);
      Transforms.insertNodes(editor, getEmptyParagraph(), { at, select: true });
    });
  };
  return editor;
}
