/*
 * Turns HTML into text by parsing it inside a template element and walking the nodes. Markup that
 * fails the check on parsing effort is returned as it came, tags included.
 */
import { isParsableHtml } from "./is-parsable-html";

const BLOCKS =
  /^(?:address|article|aside|blockquote|d[dlt]|div|figcaption|figure|footer|h[1-6]|header|hr|li|main|nav|ol|p|pre|section|table|tr|ul)$/i;

export const isBlock = (node: Node | null) => node !== null && BLOCKS.test(node.nodeName);

const isSpaceBetweenBlocks = (node: Node) =>
  node instanceof Text && !node.data.trim() && (isBlock(node.previousSibling) || isBlock(node.nextSibling));

/** Such as the preview line of a newsletter. */
const isHidden = (node: Node) => node instanceof HTMLElement && (node.hidden || node.style.display === "none");

function readText(node: Node): string {
  if (node instanceof Text) return node.data;
  if (node.nodeName === "BR") return "\n";
  if (/^(?:script|style|template)$/i.test(node.nodeName) || isHidden(node)) return "";
  let text = "";
  let isAtBoundary = false;
  for (const child of node.childNodes) {
    // Whitespace next to a block is source formatting and would otherwise add stray spaces to the
    // lines.
    if (isSpaceBetweenBlocks(child)) continue;
    const part = readText(child);
    // Stays set across empty parts, so an empty div between "a" and "b" still separates them.
    isAtBoundary ||= isBlock(child);
    if (!part) continue;
    // Two paragraphs "a" and "b" give "a\nb"; a line break already at the seam isn't doubled.
    const needsBreak = isAtBoundary && text !== "" && !text.endsWith("\n") && !part.startsWith("\n");
    text += needsBreak ? `\n${part}` : part;
    isAtBoundary = isBlock(child);
  }
  return text;
}

/** The text of an HTML fragment, one line per block. A template's content runs no script and loads nothing. */
export function htmlToPlainText(html: string): string {
  if (!isParsableHtml(html)) return html;
  const template = document.createElement("template");
  template.innerHTML = html;
  return readText(template.content);
}
