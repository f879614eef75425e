/*
 * Converts message bodies between plain text, HTML and the editor's tree of nodes.
 * `getDocumentText` and `getDocumentHtml` walk the tree by recursion, through `getNodeText` and
 * `renderNode`, and treat leaves, inline elements and blocks differently. `linkImages` returns a
 * tree whose images point to the stored attachments, which the HTML then names by content id.
 */
import { escape as escapeHtml } from "es-toolkit";
import type {
  RichTextDocument,
  RichTextElement,
  RichTextLeaf,
  RichTextMark,
  RichTextNode,
} from "@/services/fernholt/tickets/rich-text.types";
import type { TicketAttachment } from "@/services/fernholt/tickets/tickets.types";

const isLeaf = (node: RichTextNode): node is RichTextLeaf => "text" in node;

const INLINE_TYPES = new Set<RichTextElement["type"]>(["link", "mention", "textVariable", "strikethrough", "image"]);
/**
 * Any element type not listed as inline counts as a block, so a new inline type has to be added
 * above, or it will break lines.
 */
const isBlock = (node: RichTextNode) => !isLeaf(node) && !INLINE_TYPES.has(node.type);

/**
 * `getHtmlText` decodes these after removing the tags, so an escaped angle bracket stays as text.
 * It does so in one pass: "&amp;lt;" becomes "&lt;", not "<". Entities not listed here stay as
 * written.
 */
const ENTITIES: Record<string, string> = { nbsp: " ", amp: "&", lt: "<", gt: ">", quot: '"', "#39": "'" };

/** The plain text of an e-mail that came as HTML alone. */
export const getHtmlText = (html: string): string =>
  html
    .replace(/<(head|style|script)\b[\s\S]*?<\/\1>/gi, "")
    .replace(/\s+/g, " ")
    .replace(/<br\b[^>]*>|<\/(p|div|tr|li|h\d)>/gi, "\n")
    .replace(/<\/t[dh]>/gi, " ")
    .replace(/<[^>]*>/g, "")
    .replace(/&(#?\w+);/g, (entity, name: string) => ENTITIES[name] ?? entity)
    .replace(/\s*\n\s*/g, "\n")
    .trim();

function getNodeText(node: RichTextNode): string {
  if (isLeaf(node)) return node.text;
  if (node.type === "mention") return `@${node.agentName}`;
  if (node.type === "htmlSnippet") return getHtmlText(node.content ?? "");
  // An element's own `content` takes precedence over its children.
  return node.content ?? getDocumentText(node.children);
}

/** The words of an editor's document, a line for each of its blocks. */
export const getDocumentText = (nodes: RichTextDocument = []): string =>
  nodes.map(getNodeText).join(nodes.some(isBlock) ? "\n" : "");

/**
 * Escapes before adding tags, so that only the text is escaped. An empty line gets a line break,
 * without which its element would have no height: "a\n\nb" keeps its gap.
 */
export const toHtml = (text: string): string =>
  escapeHtml(text)
    .split("\n")
    .map((line) => `<div>${line || "<br>"}</div>`)
    .join("");

const MARK_TAGS: Record<RichTextMark, string> = {
  bold: "strong",
  italic: "em",
  underline: "u",
  code: "code",
  strikethrough: "s",
};

const ELEMENT_TAGS: Partial<Record<RichTextElement["type"], string>> = {
  "heading-one": "h1",
  "heading-two": "h2",
  "heading-three": "h3",
  "heading-four": "h4",
  "heading-five": "h5",
  "heading-six": "h6",
  "block-quote": "blockquote",
  "bulleted-list": "ul",
  "numbered-list": "ol",
  "list-item": "li",
  strikethrough: "s",
};

/**
 * Starts from the escaped text and wraps it once for each mark that is set, in the order of
 * `MARK_TAGS`. The first is innermost: for bold italic text, `em` encloses `strong`.
 */
const renderLeaf = (leaf: RichTextLeaf): string =>
  Object.entries(MARK_TAGS).reduce(
    (html, [mark, tag]) => (leaf[mark as RichTextMark] ? `<${tag}>${html}</${tag}>` : html),
    escapeHtml(leaf.text).replaceAll("\n", "<br>"),
  );

/**
 * Leaves the attribute out if there is no value. Escaping the quotes keeps a value from ending the
 * attribute early.
 */
const attribute = (name: string, value?: string | null) => (value ? ` ${name}="${escapeHtml(value)}"` : "");

function renderNode(node: RichTextNode): string {
  if (isLeaf(node)) return renderLeaf(node);
  const { type, children, url, cid, align } = node;
  switch (type) {
    case "image":
      // The content id wins over the URL. The endpoint for a message's original content looks for
      // this quoted "cid:" form, so the two must stay in step.
      return `<img${attribute("src", cid ? `cid:${cid}` : url)}${attribute("alt", node.alt)}${attribute("width", node.width)}>`;
    case "link":
      return `<a${attribute("href", url)}>${getDocumentHtml(children)}</a>`;
    case "htmlSnippet":
      return node.content ?? "";
    case "mention":
    case "textVariable":
      return escapeHtml(getNodeText(node));
    default: {
      // HTML doesn't allow blocks inside a `p`, and a parser would close it early, so an element
      // that holds blocks becomes a `div`.
      const tag = ELEMENT_TAGS[type] ?? (children.some(isBlock) ? "div" : "p");
      return `<${tag}${attribute("style", align && `text-align: ${align}`)}>${getDocumentHtml(children) || "<br>"}</${tag}>`;
    }
  }
}

/** The e-mail's HTML, in which inline images are named by their content id. */
export const getDocumentHtml = (nodes: RichTextDocument): string => nodes.map(renderNode).join("");

/** An editor names an uploaded image by its attachment's ID; a stored document names it by its content id. */
export const linkImages = (nodes: RichTextDocument, attachments: TicketAttachment[]): RichTextDocument =>
  nodes.map((node) => {
    if (isLeaf(node)) return node;
    if (node.type !== "image") return { ...node, children: linkImages(node.children, attachments) };
    // Both comparisons ask for a value first; otherwise a missing ID on either side would count as
    // a match.
    const file = attachments.find(({ ID, cid }) => (ID && ID === node.resourceID) || (cid && cid === node.cid));
    // Takes out the fields that only the editor needs. An image without a matching attachment is
    // returned as it was, with these fields.
    const { resourceID, localImageUrl, fileName, ...image } = node;
    return file ? { ...image, cid: file.cid, url: file.url } : node;
  });
