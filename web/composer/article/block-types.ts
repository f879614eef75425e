/*
 * Names the block types that the toolbar offers, finds the one at the selection and applies
 * another. Lists go through list commands, while paragraphs and headings are replaced directly.
 */
import {
  $isListNode,
  INSERT_ORDERED_LIST_COMMAND,
  INSERT_UNORDERED_LIST_COMMAND,
  ListNode,
  REMOVE_LIST_COMMAND,
} from "@lexical/list";
import { $createHeadingNode, $isHeadingNode, type HeadingTagType } from "@lexical/rich-text";
import { $setBlocksType } from "@lexical/selection";
import { $getNearestNodeOfType } from "@lexical/utils";
import { $createParagraphNode, $getSelection, type LexicalEditor, type RangeSelection } from "lexical";

export type ArticleBlockType = "paragraph" | HeadingTagType | "bullet" | "number";

export const BLOCK_TYPE_LABELS: Record<ArticleBlockType, string> = {
  paragraph: "Normal text",
  h1: "Heading 1",
  h2: "Heading 2",
  h3: "Heading 3",
  h4: "Heading 4",
  h5: "Heading 5",
  h6: "Heading 6",
  bullet: "Bulleted list",
  number: "Numbered list",
};

/**
 * Also narrows the type, so the tag can be passed to `$createHeadingNode`.
 */
export const isHeading = (type: ArticleBlockType): type is HeadingTagType => /^h\d$/.test(type);

/**
 * Goes by the anchor, the end where the selection began, even if it spans several blocks. It needs
 * an active editor state.
 */
export function $getBlockType({ anchor }: RangeSelection): ArticleBlockType {
  const node = anchor.getNode();
  const block = node.getTopLevelElement() ?? node;
  if ($isHeadingNode(block)) return block.getTag();
  // Finds the innermost list, so a numbered list nested in a bulleted one gives "number".
  const list = $isListNode(node) ? node : $getNearestNodeOfType(node, ListNode);
  if (!list) return "paragraph";
  return list.getListType() === "bullet" ? "bullet" : "number";
}

/** Choosing a list's own type again removes the list. */
export function applyBlockType(editor: LexicalEditor, type: ArticleBlockType, current: ArticleBlockType): void {
  if (type === "bullet" || type === "number") {
    const insert = type === "bullet" ? INSERT_UNORDERED_LIST_COMMAND : INSERT_ORDERED_LIST_COMMAND;
    // With "bullet" chosen and current, the list is removed; with "number" current, it becomes
    // bulleted.
    editor.dispatchCommand(type === current ? REMOVE_LIST_COMMAND : insert, undefined);
    return;
  }
  editor.update(() => {
    $setBlocksType($getSelection(), () => (isHeading(type) ? $createHeadingNode(type) : $createParagraphNode()));
  });
}
