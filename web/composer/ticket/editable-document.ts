/*
 * Converts stored or pasted nodes into a list of blocks the editor can hold. `toEditableDocument`
 * settles local images and passes the result to `toBlocks`, which gathers neighbouring inline
 * nodes into paragraphs and sends other elements to `flattenBlock`. That calls `toBlocks` again
 * for nested content, while `toInlines` cleans the inline nodes.
 */
import { getEmptyParagraph, isElement, isInlineNode, isLeaf } from "@/conversation/ticket-text/rich-text-document";
import { sanitizeLinkUrl } from "@/design-system/rich-text/link-url";
import type {
  RichTextDocument,
  RichTextElement,
  RichTextListType,
  RichTextNode,
} from "@/services/fernholt/tickets/rich-text.types";
import { settleLocalImages } from "./images/image-uploads";

export const isList = (node: unknown): node is RichTextElement & { type: RichTextListType } =>
  isElement(node) && (node.type === "bulleted-list" || node.type === "numbered-list");

const orEmptyLeaf = (nodes: RichTextNode[]): RichTextNode[] => (nodes.length > 0 ? nodes : [{ text: "" }]);

function toInlines(nodes: readonly RichTextNode[]): RichTextNode[] {
  return nodes.flatMap((node): RichTextNode[] => {
    if (!isElement(node)) return isLeaf(node) ? [node] : [];
    if (node.type === "image") return [{ ...node, children: [{ text: "" }] }];
    const children = toInlines(node.children);
    // A link that never got its URL is plain text.
    if (node.type !== "link" || !node.url) return children;
    return [{ ...node, url: sanitizeLinkUrl(node.url), children: orEmptyLeaf(children) }];
  });
}

function flattenBlock(block: RichTextElement): RichTextElement[] {
  if (isList(block)) {
    // A nested list gives its items to the outer one. A bulleted list of "a" and a numbered list
    // of "b" becomes one bulleted list of "a" and "b".
    const items = toBlocks(block.children).flatMap((child): RichTextNode[] =>
      isList(child) ? child.children : [{ ...child, type: "list-item" }],
    );
    return items.length > 0 ? [{ ...block, children: items }] : [];
  }
  if (block.children.every(isInlineNode)) return [{ ...block, children: orEmptyLeaf(toInlines(block.children)) }];
  const children = toBlocks(block.children);
  // Unlike other blocks with nested blocks, a signature keeps them inside it.
  if (block.signature) return [{ ...block, children }];
  // The outer block dissolves: a quotation holding a paragraph and a heading becomes a quotation
  // followed by a heading.
  return children.map((child) => (child.type === "paragraph" ? { ...block, ...child, type: block.type } : child));
}

function toBlocks(nodes: readonly RichTextNode[]): RichTextElement[] {
  const blocks: RichTextElement[] = [];
  let run: RichTextNode[] = [];
  function endRun(): void {
    const children = toInlines(run);
    run = [];
    // Whitespace between blocks makes no paragraph, but a link or an image does.
    if (children.some((node) => isElement(node) || node.text.trim())) blocks.push({ type: "paragraph", children });
  }
  for (const node of nodes) {
    if (isElement(node) && !isInlineNode(node)) {
      endRun();
      blocks.push(...flattenBlock(node));
    } else run.push(node);
  }
  endRun();
  return blocks;
}

/**
 * Returns a copy of stored or pasted nodes that the editor can hold without losing text. Slate drops text that stands
 * beside blocks, so it is wrapped in paragraphs; link URLs are sanitized.
 */
export function toEditableDocument(nodes: readonly RichTextNode[] = []): RichTextDocument {
  const blocks = toBlocks(settleLocalImages(nodes));
  return blocks.length > 0 ? blocks : [getEmptyParagraph()];
}
