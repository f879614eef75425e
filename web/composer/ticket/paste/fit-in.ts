import { Editor, Element, Transforms } from "slate";
import type { RichTextDocument, RichTextElement } from "@/services/fernholt/tickets/rich-text.types";
import { isList } from "../editable-document";

const toItems = (blocks: RichTextDocument) =>
  blocks.flatMap((block) => (isList(block) ? block.children : [{ ...block, type: "list-item" as const }]));

/**
 * Prepares blocks and the caret for `insertFragment`, which joins the first and the last block with the text around
 * the caret: it would tear lists apart and put paragraphs into them.
 */
export function fitIn(editor: Editor, blocks: RichTextDocument): RichTextDocument {
  const caret = editor.selection?.anchor;
  const entry = Editor.above<Element>(editor, { match: (node) => Element.isElement(node) && editor.isBlock(node) });
  if (!caret || !entry) return blocks;
  const [block, path] = entry;
  const items = toItems(blocks);
  if (block.type === "list-item") return items as RichTextElement[];
  if (items.length === 1) return blocks;

  if (isList(blocks.at(-1)) && !Editor.isEnd(editor, caret, path)) {
    Transforms.splitNodes(editor, { always: true });
    Transforms.select(editor, Editor.end(editor, path));
  }
  if (isList(blocks[0]) && !Editor.isStart(editor, caret, path)) Transforms.splitNodes(editor, { always: true });
  return blocks;
}
