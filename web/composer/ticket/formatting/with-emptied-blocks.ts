/*
 * Turns a quotation or heading into a paragraph once it is empty.
 */
import { Editor, Element, Range, Transforms } from "slate";

/** What is written in an emptied quotation or heading is the agent's own text. */
export function withEmptiedBlocks(editor: Editor): Editor {
  const { insertText, normalizeNode } = editor;
  editor.insertText = (text, options) => {
    const { selection } = editor;
    const isReplacingAll =
      selection && Range.isExpanded(selection) && Editor.string(editor, selection) === Editor.string(editor, []);
    // Deleting first lets normalization see the empty block before the new text fills it. Text
    // with its own `at` doesn't replace the selection.
    if (isReplacingAll && !options?.at) Transforms.delete(editor);
    insertText(text, options);
  };
  editor.normalizeNode = (entry, options) => {
    const [node, at] = entry;
    const isQuotationOrHeading = Element.isElement(node) && /^(block-quote|heading-)/.test(node.type);
    // The changed node is normalized again, then as a paragraph.
    if (isQuotationOrHeading && Editor.isEmpty(editor, node))
      Transforms.setNodes(editor, { type: "paragraph" }, { at });
    else normalizeNode(entry, options);
  };
  return editor;
}
