/*
 * Translates ticket documents into Lexical nodes and back. On the way in, leaves are cut at line
 * feeds into text and line break nodes, known elements become containers that are filled
 * recursively, and images and elements without an editable counterpart are held whole in a single
 * node. Properties that a node has no field for travel in the otherProperties state and are spread
 * out again on the way back. Creating nodes needs a running editor update.
 */
import { $createLinkNode, $isLinkNode } from "@lexical/link";
import { $createListItemNode, $createListNode, $isListItemNode, $isListNode } from "@lexical/list";
import {
  $createHeadingNode,
  $createQuoteNode,
  $isHeadingNode,
  $isQuoteNode,
  type HeadingTagType,
} from "@lexical/rich-text";
import { isEqual, omit } from "es-toolkit";
import {
  $create,
  $createParagraphNode,
  $createTextNode,
  $getState,
  $isElementNode,
  $isLineBreakNode,
  $isTextNode,
  $setState,
  type ElementNode,
  type LexicalNode,
} from "lexical";
import { isLeaf } from "@/conversation/ticket-text/rich-text-document";
import type { RichTextElement, RichTextLeaf, RichTextNode } from "@/services/fernholt/tickets/rich-text.types";
import { omitMarks, toFormat, toMarks } from "./text-format";
import {
  $createOpaqueNode,
  $getHeldElement,
  $setHeldElement,
  otherProperties,
  TicketImageNode,
  TicketLineBreakNode,
  TicketSignatureNode,
} from "./ticket-nodes";

const HEADINGS: RichTextElement["type"][] = [
  "heading-one",
  "heading-two",
  "heading-three",
  "heading-four",
  "heading-five",
  "heading-six",
];

/**
 * With nothing to keep, the state stays unset; it then reads as undefined, which adds no
 * properties when it is spread on the way back.
 */
const $attach = <Node extends LexicalNode>(node: Node, properties: object): Node =>
  Object.keys(properties).length > 0 ? $setState(node, otherProperties, properties) : node;

function $leafToNodes({ text, ...properties }: RichTextLeaf): LexicalNode[] {
  const format = toFormat(properties);
  const others = omitMarks(properties);
  const $toText = (piece: string) => $attach($createTextNode(piece).setFormat(format), others);
  // An empty text node survives only when it can't be merged.
  if (text === "") return Object.keys(properties).length > 0 ? [$toText("").toggleUnmergeable()] : [];
  // For "a\nb" this gives a text, a break and a text. Empty pieces give no text node, so "\n"
  // alone becomes a single break, which carries the leaf's format and other properties itself.
  return text
    .split("\n")
    .flatMap((piece, index) => [
      ...(index > 0 ? [$attach($create(TicketLineBreakNode).setFormat(format), others)] : []),
      ...(piece ? [$toText(piece)] : []),
    ]);
}

function $createContainer({ type, signature, url = "" }: RichTextElement): ElementNode | undefined {
  // indexOf gives -1 for other types, so 0 means no heading, while heading-two at index 1 gives
  // level 2 and the tag h2.
  const level = HEADINGS.indexOf(type) + 1;
  // Has to come before the tests of the type, because a signature block is a paragraph by type.
  if (signature) return $create(TicketSignatureNode);
  if (level > 0) return $createHeadingNode(`h${level}` as HeadingTagType);
  if (type === "paragraph") return $createParagraphNode();
  if (type === "block-quote") return $createQuoteNode();
  if (type === "bulleted-list") return $createListNode("bullet");
  if (type === "numbered-list") return $createListNode("number");
  if (type === "list-item") return $createListItemNode();
  return type === "link" ? $createLinkNode(url) : undefined;
}

/** Converts a document from `toEditableDocument` into nodes. */
export function $toNodes(nodes: readonly RichTextNode[], isInline = false): LexicalNode[] {
  return nodes.flatMap((node) => {
    if (isLeaf(node)) return $leafToNodes(node);
    if (node.type === "image") return $setHeldElement($create(TicketImageNode), node);
    const container = $createContainer(node);
    if (!container) return $createOpaqueNode(node, isInline);
    if (node.align) container.setFormat(node.align);
    // What the container already expresses is left out, so that a stale copy isn't written back
    // later. Direct children of a signature are blocks and those of other containers count as
    // inline, which decides how an opaque child is shown.
    return $attach(container, omit(node, ["type", "children", "signature", "url", "align"])).append(
      ...$toNodes(node.children, !node.signature),
    );
  });
}

function $describe(node: ElementNode): Omit<RichTextElement, "children"> {
  if (node instanceof TicketSignatureNode) return { type: "paragraph", signature: true };
  if ($isLinkNode(node)) return { type: "link", url: node.getURL() };
  if ($isListNode(node)) return { type: node.getListType() === "number" ? "numbered-list" : "bulleted-list" };
  if ($isListItemNode(node)) return { type: "list-item" };
  // The reverse of the level above: h2 gives 2, and index 1 is heading-two.
  if ($isHeadingNode(node)) return { type: HEADINGS[Number(node.getTag().slice(1)) - 1] ?? "paragraph" };
  return { type: $isQuoteNode(node) ? "block-quote" : "paragraph" };
}

function $toDocumentNode(node: LexicalNode): RichTextNode {
  const others = $getState(node, otherProperties);
  if ($isTextNode(node) || $isLineBreakNode(node)) {
    // A plain line break node has no format, so it comes out without marks.
    const format = $isTextNode(node) || node instanceof TicketLineBreakNode ? node.getFormat() : 0;
    return { ...others, ...toMarks(format), text: node.getTextContent() };
  }
  if (!$isElementNode(node)) return $getHeldElement(node);
  const align = node.getFormatType();
  const children = $toDocument(node.getChildren());
  // The stored properties come first, so that the node's current type, address and alignment win
  // over them. An element without children gets an empty leaf, since Slate needs a text in each
  // element.
  return {
    ...others,
    ...$describe(node),
    ...(align && align !== "start" && align !== "end" && { align }),
    children: children.length > 0 ? children : [{ text: "" }],
  };
}

/** Converts nodes back. Neighbouring texts and line breaks with the same properties become one leaf. */
export function $toDocument(nodes: LexicalNode[]): RichTextNode[] {
  const converted: RichTextNode[] = [];
  for (const node of nodes.map($toDocumentNode)) {
    const last = converted.at(-1);
    if (isLeaf(last) && isLeaf(node) && isEqual({ ...last, text: "" }, { ...node, text: "" })) last.text += node.text;
    else converted.push(node);
  }
  return converted;
}
