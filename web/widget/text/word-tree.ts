import { logError } from "@/foundation/observability/log-error";
import { type MarkupElement, type MarkupNode, parseMarkdown } from "./parse-markdown";

export interface WordText {
  kind: "text";
  segments: { kind: "word" | "blank"; text: string }[];
  /** The index in the whole message of each word segment. */
  wordIndexes: number[];
}

export type WordNode =
  WordText | { kind: "br" } | ({ kind: "element"; children: WordNode[] } & Pick<MarkupElement, "tagName" | "attrs">);

export interface WordTree {
  roots: WordNode[];
  totalWordCount: number;
}

// Chinese and Japanese have no blanks between words, so they are revealed character by character.
const SEGMENT = /\s+|[\u3040-\u30ff\u4e00-\u9fff]|[^\s\u3040-\u30ff\u4e00-\u9fff]+/g;

function numberWords(nodes: MarkupNode[]): WordTree {
  let totalWordCount = 0;
  function convert(node: MarkupNode): WordNode {
    if (typeof node === "string") {
      const segments = (node.match(SEGMENT) ?? []).map((text) => ({
        kind: text.trim() ? ("word" as const) : ("blank" as const),
        text,
      }));
      const wordIndexes = segments.filter(({ kind }) => kind === "word").map(() => totalWordCount++);
      return { kind: "text", segments, wordIndexes };
    }
    if (node.tagName === "br") return { kind: "br" };
    return { kind: "element", tagName: node.tagName, attrs: node.attrs, children: node.children.map(convert) };
  }
  const roots = nodes.map(convert);
  return { roots, totalWordCount };
}

export const parsePlainTextToWordTree = (text: string): WordTree => numberWords(text ? [text] : []);

export function parseMarkdownToWordTree(text: string): WordTree {
  try {
    return numberWords(parseMarkdown(text));
  } catch (error) {
    logError(`parseMarkdownToWordTree: error while parsing markdown: '${text}'`, error);
    return parsePlainTextToWordTree(text);
  }
}

/** A chunk may end inside a link or a bold run, whose marks would show until the rest arrives. */
export function completeStreamedMarkdown(text: string): string {
  const withoutOpenLink = text.replace(/\[([^[\]\n]*)\]\([^)\s]*$/, "$1");
  const hasOpenBoldRun = /(^|\s)\*\*[^\s*][^*\n]*$/.test(withoutOpenLink);
  return hasOpenBoldRun ? `${withoutOpenLink.trimEnd()}**` : withoutOpenLink;
}
