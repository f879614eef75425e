/*
 * Parses Markdown into a small tree of strings and allowed elements, which renderers and the plain
 * text export share. `convert` walks the parser's tree and sends blocks, lists, links and inline
 * content to helpers that call it again for their children. Raw HTML goes through `addHtml`, which
 * keeps known tags and drops the others, and strikethrough is matched last, on the finished
 * siblings.
 */
import type { List, Nodes } from "mdast";
import { fromMarkdown } from "mdast-util-from-markdown";
import { isParsableMarkdown } from "@/foundation/format/is-parsable-markdown";
import { findUrls } from "@/foundation/links/find-urls";

const ALLOWED_TAGS = ["a", "ul", "ol", "li", "strong", "em", "br", "del", "code", "pre"] as const;
export type MarkupTag = (typeof ALLOWED_TAGS)[number];

export interface MarkupElement {
  tagName: MarkupTag;
  attrs: { href?: string; start?: number };
  children: MarkupNode[];
}

/** A message's text reduced to the tags that the widget shows. No markup ever reaches the document as a string. */
export type MarkupNode = string | MarkupElement;

const element = (tagName: MarkupTag, children: MarkupNode[] = [], attrs: MarkupElement["attrs"] = {}) => ({
  tagName,
  attrs,
  children,
});

export function textOf(nodes: MarkupNode[]): string {
  return nodes
    .map((node) => (typeof node === "string" ? node : node.tagName === "br" ? "\n" : textOf(node.children)))
    .join("");
}

/**
 * The last two alternatives take whatever is no comment or tag, so a stray "<" survives as text.
 */
const HTML_TOKEN = /<!--[\s\S]*?-->|<(\/?)([a-z][a-z\d]*)((?:\s[^<>]*)?)\/?>|[^<]+|</gi;

/** A browser takes 0.6 s to lay out 2500 elements that are nested in one another. */
const MAX_DEPTH = 25;

/** Adds raw HTML to `open`, the stack of elements whose closing tag is still to come. */
function addHtml(html: string, open: MarkupElement[]): void {
  for (const [token, closing, name, attributes = ""] of html.matchAll(HTML_TOKEN)) {
    const siblings = open.at(-1)?.children;
    const tagName = ALLOWED_TAGS.find((tag) => tag === name?.toLowerCase());
    // A token without a name is text, or a comment, which is dropped. An unknown tag is skipped
    // below, but the text inside it comes as tokens of its own and stays.
    if (!name && !token.startsWith("<!--")) siblings?.push(token);
    if (!tagName) continue;
    if (closing) {
      const depth = open.findLastIndex((candidate) => candidate.tagName === tagName);
      // Index 0 is the caller's container, itself an "em", so a stray "</em>" finds it and must
      // not remove it. Cutting the stack also closes whatever was opened inside the element.
      if (depth > 0) open.length = depth;
      continue;
    }
    // No attributes but these two are read, so event handlers and styles are lost. A `start` that
    // is missing, zero or no number becomes undefined.
    const read = (attribute: string) => new RegExp(`\\s${attribute}=["']?([^"'\\s]*)`, "i").exec(attributes)?.[1];
    const child = element(tagName, [], { href: read("href"), start: Number(read("start")) || undefined });
    siblings?.push(child);
    // At the limit an element is still added, but not opened, so what follows becomes its sibling
    // instead of its child.
    if (tagName !== "br" && open.length < MAX_DEPTH) open.push(child);
  }
}

/** CommonMark has no strikethrough, so pairs of "~~" are matched here. */
function strikeThrough(nodes: MarkupNode[]): MarkupNode[] {
  const pieces = nodes.flatMap<MarkupNode>((node) => (typeof node === "string" ? node.split(/(~~)/) : node));
  // True for no mark (both -1) and for a single one, which stays as text.
  if (pieces.indexOf("~~") === pieces.lastIndexOf("~~")) return nodes;
  const struck: MarkupNode[] = [];
  let opening: number | undefined;
  for (const piece of pieces) {
    const length = struck.push(piece);
    if (piece !== "~~") continue;
    if (opening === undefined) {
      opening = length - 1;
    } else {
      // In "a~~b~~", `struck` is "a", "~~", "b", "~~" and `opening` is 1. `splice` takes out the
      // last three, `slice` drops both marks, and "a" is followed by a "del" with "b". A third
      // mark without a partner stays visible.
      struck.push(element("del", struck.splice(opening).slice(1, -1)));
      opening = undefined;
    }
  }
  return struck;
}

const isBlock = (node: MarkupNode | undefined) =>
  typeof node === "object" && ["ul", "ol", "pre"].includes(node.tagName);

/** With `preserveLists`, lists stay as numbered or dashed lines of text. */
export function parseMarkdown(template: string, { preserveLists = false } = {}): MarkupNode[] {
  if (!isParsableMarkdown(template)) return [template];
  const root = fromMarkdown(template);
  const definitions = root.children.filter((node) => node.type === "definition");

  function convertInline(nodes: Nodes[]): MarkupNode[] {
    const container = element("em");
    // The stack lives as long as these siblings, because the parser splits "<em>a</em>" into two
    // HTML nodes with a text node between them.
    const open = [container];
    for (const node of nodes) {
      if (node.type === "html") addHtml(node.value, open);
      else open.at(-1)?.children.push(...convert(node));
    }
    return strikeThrough(container.children);
  }

  function convertBlocks(nodes: Nodes[], separator: string): MarkupNode[] {
    // Drops blocks that yield nothing, such as link definitions, and those that are a lone line
    // break, which would double the gap.
    const blocks = nodes.map(convert).filter((block) => textOf(block) !== "\n" && block.length > 0);
    // Lists and code blocks bring their own margins, so no separator is put next to them.
    // Preserved lists are strings and do get one.
    return blocks.flatMap((block, index) =>
      index === 0 || isBlock(block[0]) || isBlock(blocks[index - 1]?.at(-1)) ? block : [separator, ...block],
    );
  }

  function convertList({ children, ordered, start }: List): MarkupNode[] {
    const items = children.map((item) => convertBlocks(item.children, "\n"));
    if (preserveLists) {
      return items.flatMap((item, at) => [`${at ? "\n" : ""}${ordered ? `${(start ?? 1) + at}.` : "-"} `, ...item]);
    }
    const listItems = items.map((item) => element("li", item));
    return [ordered ? element("ol", listItems, { start: start ?? 1 }) : element("ul", listItems)];
  }

  function convertLink(href: string | undefined, content: Nodes[]): MarkupNode[] {
    const children = convertInline(content);
    // Each of several URLs becomes a link of its own later.
    return findUrls(textOf(children)).length > 1 ? children : [element("a", children, { href })];
  }

  function convert(node: Nodes): MarkupNode[] {
    switch (node.type) {
      case "root":
      case "blockquote":
        return convertBlocks(node.children, "\n\n");
      case "list":
        return convertList(node);
      case "link":
        return convertLink(node.url, node.children);
      case "linkReference":
        return convertLink(definitions.find(({ identifier }) => identifier === node.identifier)?.url, node.children);
      case "strong":
      case "heading":
        return [element("strong", convertInline(node.children))];
      case "emphasis":
        return [element("em", convertInline(node.children))];
      case "inlineCode":
        return [element("code", [node.value])];
      case "code":
        return [element("pre", [element("code", [node.value])])];
      case "break":
        return [element("br")];
      case "html":
        return convertInline([node]);
      case "text":
        return [node.value];
      // Paragraphs end here, as do nodes without children, such as images, which vanish.
      default:
        return "children" in node ? convertInline(node.children) : [];
    }
  }

  return convert(root);
}

export function markdownToPlainText(markdown: string): string {
  // Without `preserveLists`, the items "S" and "M" would run together as "SM".
  return textOf(parseMarkdown(markdown, { preserveLists: true })).replace(/\n+$/, "");
}
