import { $isLinkNode } from "@lexical/link";
import { $getRoot, $isElementNode, $isLineBreakNode, $isTextNode, type LexicalNode, type TextNode } from "lexical";
import { escapeLineStart } from "@/design-system/rich-text/escape-line-start";
import { safeLink } from "@/foundation/links/safe-link";

/** A hard line break. Unlike two trailing spaces, it also keeps empty lines. */
const LINE_SEPARATOR = "\\\n";
const BOLD = "**";
const PUNCTUATION = /[\p{P}\p{S}]/u;
/** Next to such a character, bold markers around punctuation don't count as markers. */
const BLOCKS_DELIMITER = /[^\s\p{P}\p{S}]/u;

const encode = (character: string) => `&#${character.codePointAt(0)};`;

/** Leaves alone what is harmless, such as the underscores and ampersands inside a URL. */
const escapeText = (text: string) =>
  text.replace(/[\\`*[\]<~|]|&(?=#?\w+;)|(?<![\p{L}\p{N}])_|_(?![\p{L}\p{N}])/gu, "\\$&");

const escapeDestination = (url: string) => url.replace(/[\\()<>]|&(?=#?\w+;)/g, "\\$&").replaceAll(" ", "%20");

/** Keeps a line's start from reading as indentation, a heading, a quote or a list. */
const protectLine = (line: string) => escapeLineStart(line.replace(/^[ \t]/, encode));

function toCodeSpan(code: string): string {
  const fence = "`".repeat(Math.max(0, ...(code.match(/`+/g) ?? []).map((run) => run.length)) + 1);
  const padding = /^`|`$/.test(code) ? " " : "";
  return fence + padding + code + padding + fence;
}

function join(left: string, right: string): string {
  if (left.endsWith(BOLD) && right.startsWith(BOLD)) return left.slice(0, -2) + right.slice(2);
  const [before, after] = [[...left], [...right]];
  const [last = " ", first = " "] = [before.at(-1), after[0]];
  if (last === "!" && first === "[") return `${left.slice(0, -1)}\\!${right}`;
  if (right.startsWith(BOLD) && PUNCTUATION.test(after[2] ?? "") && BLOCKS_DELIMITER.test(last)) {
    return left.slice(0, -last.length) + encode(last) + right;
  }
  if (left.endsWith(BOLD) && PUNCTUATION.test(before.at(-3) ?? "") && BLOCKS_DELIMITER.test(first)) {
    return left + encode(first) + right.slice(first.length);
  }
  return left + right;
}

/** Exports the editor's content, inside a read. The text is only of use when `isFormatted` is true. */
export function toCommonmarkText(): { text: string; isFormatted: boolean } {
  let isFormatted = false;

  function exportRun(text: string, node: TextNode): string {
    const [isBold, isCode] = [node.hasFormat("bold"), node.hasFormat("code")];
    const core = text.trim();
    if (!core || !(isBold || isCode)) return escapeText(text);
    isFormatted = true;
    const content = isCode ? toCodeSpan(core) : escapeText(core);
    // Markers don't count next to whitespace, so it stays outside them.
    return text.replace(core, () => (isBold ? BOLD + content + BOLD : content));
  }

  function exportInline(node: LexicalNode): string {
    if ($isTextNode(node)) return exportRun(node.getTextContent(), node);
    if ($isLineBreakNode(node)) return "&#10;";
    if (!$isLinkNode(node)) return escapeText(node.getTextContent());
    const label = node.getChildren().map(exportInline).reduce(join, "");
    if (!safeLink(node.getURL(), { inMessage: true })) return label;
    isFormatted = true;
    return `[${label}](${escapeDestination(node.getURL())})`;
  }

  const lines: string[] = [];
  const append = (piece: string) => lines.push(join(lines.pop() ?? "", piece));
  for (const block of $getRoot().getChildren()) {
    lines.push("");
    for (const node of $isElementNode(block) ? block.getChildren() : [block]) {
      if ($isLineBreakNode(node)) lines.push("");
      else if (!$isTextNode(node)) append(exportInline(node));
      else {
        for (const [at, piece] of node.getTextContent().split(/\r?\n/).entries()) {
          if (at > 0) lines.push("");
          append(exportRun(piece, node));
        }
      }
    }
  }
  // A hard line break at the very end would show as a backslash.
  while (lines.at(-1)?.trim() === "") lines.pop();
  return { text: lines.map(protectLine).join(LINE_SEPARATOR), isFormatted };
}
