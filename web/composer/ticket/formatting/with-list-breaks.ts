import { Editor, Element, Node, Path, Range, Transforms } from "slate";
import { getEmptyParagraph, hasContent } from "@/conversation/ticket-text/rich-text-document";
import { isList } from "../editable-document";

/** Enter in an empty list item leaves the list. */
export function withListBreaks(editor: Editor): Editor {
  const { insertBreak } = editor;
  editor.insertBreak = () => {
    const entry =
      editor.selection && Range.isCollapsed(editor.selection)
        ? Editor.above<Element>(editor, { match: (node) => Element.isElement(node) && node.type === "list-item" })
        : undefined;
    if (!entry || hasContent([entry[0]])) return insertBreak();
    const itemPath = entry[1];
    const list = Node.parent(editor, itemPath);
    if (!isList(list)) return Transforms.setNodes(editor, { type: "paragraph" }, { at: itemPath });
    const listPath = Path.parent(itemPath);
    const isOnlyItem = list.children.length === 1;
    Editor.withoutNormalizing(editor, () => {
      Transforms.removeNodes(editor, { at: isOnlyItem ? listPath : itemPath });
      const at = isOnlyItem ? listPath : Path.next(listPath);
      Transforms.insertNodes(editor, getEmptyParagraph(), { at, select: true });
    });
  };
  return editor;
}
