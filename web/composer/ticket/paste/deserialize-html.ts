/*
 * Turns a DOM tree from pasted HTML into ticket document nodes, from the leaves upwards. An
 * element becomes a link or a block if it has such a counterpart; otherwise it dissolves, and its
 * marks go to the leaves directly among its converted children. The result can mix leaves and
 * blocks on one level, so the caller has to bring it into the shape of a document.
 */
import { compact } from "es-toolkit";
import { isLeaf } from "@/conversation/ticket-text/rich-text-document";
import { sanitizeLinkUrl } from "@/design-system/rich-text/link-url";
import type {
  RichTextElement,
  RichTextElementType,
  RichTextMark,
  RichTextNode,
} from "@/services/fernholt/tickets/rich-text.types";

const BLOCKS: Record<string, RichTextElementType> = {
  BLOCKQUOTE: "block-quote",
  DIV: "paragraph",
  H1: "heading-one",
  H2: "heading-two",
  H3: "heading-three",
  H4: "heading-four",
  H5: "heading-five",
  H6: "heading-six",
  LI: "list-item",
  OL: "numbered-list",
  P: "paragraph",
  TR: "paragraph",
  UL: "bulleted-list",
};

const MARKS: Record<string, RichTextMark> = {
  B: "bold",
  CODE: "code",
  DEL: "strikethrough",
  EM: "italic",
  I: "italic",
  S: "strikethrough",
  STRIKE: "strikethrough",
  STRONG: "bold",
  U: "underline",
};

const NOT_CONTENT = ["SCRIPT", "STYLE", "TEMPLATE", "TITLE"];

function readAttributes(element: Element): Omit<RichTextElement, "children"> | undefined {
  const href = element.nodeName === "A" ? element.getAttribute("href") : null;
  if (href) return { type: "link", url: sanitizeLinkUrl(href) };
  // An anchor without an address ends up here too and finds no block, so just its content is kept.
  const type = BLOCKS[element.nodeName];
  return type && { type };
}

/** Some word processors format by styles alone, and wrap whatever is copied in a `b` that isn't bold. */
function readMarks(element: Element): RichTextMark[] {
  const { fontWeight = "", fontStyle, textDecoration = "" } = element instanceof HTMLElement ? element.style : {};
  const mark = MARKS[element.nodeName];
  const marks: (RichTextMark | false | undefined)[] = [
    (fontWeight === "bold" || Number(fontWeight) >= 600) && "bold",
    fontStyle === "italic" && "italic",
    textDecoration.includes("line-through") && "strikethrough",
    !(mark === "bold" && fontWeight === "normal") && mark,
  ];
  // A strong element of weight 700 yields bold twice, which addMarks reduces to one property.
  return compact(marks);
}

function addMarks(nodes: RichTextNode[], marks: RichTextMark[]): RichTextNode[] {
  const properties = Object.fromEntries(marks.map((mark) => [mark, true]));
  // Links and blocks pass through unchanged; only leaves can carry marks.
  return nodes.map((node) => (isLeaf(node) ? { ...properties, ...node } : node));
}

/** Converts a DOM node to document nodes. */
export function deserializeHtml(node: Node): RichTextNode[] {
  if (node.nodeType === Node.TEXT_NODE) return [{ text: node.textContent ?? "" }];
  // Comments are no elements and give nothing. Names are upper-cased because elements inside an
  // SVG report theirs in lower case.
  if (!(node instanceof Element) || NOT_CONTENT.includes(node.nodeName.toUpperCase())) return [];
  if (node.nodeName === "BR") return [{ text: "\n" }];

  const children = [...node.childNodes].flatMap(deserializeHtml);
  // Comes before the block test, so an empty paragraph gives an empty leaf and no block without
  // children.
  if (children.length === 0) return [{ text: "" }];
  if (node.nodeName === "PRE") return [{ type: "paragraph", children: addMarks(children, ["code"]) }];
  const attributes = readAttributes(node);
  if (attributes) return [{ ...attributes, children }];
  // A span of weight 700 around "a" and an italic "b" gives a bold "a" and a bold italic "b".
  return addMarks(children, readMarks(node));
}
