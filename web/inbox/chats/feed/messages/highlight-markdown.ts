import { escapeRegExp } from "es-toolkit";

export interface HighlightSegment {
  text: string;
  shouldHighlight: boolean;
  startIndex: number;
  endIndex: number;
}

/** Where a mark would break the text: inside code, tags, character references and URLs. */
const PROTECTED = [
  /```[\s\S]*?```/g,
  /<pre\b[^>]*>[\s\S]*?<\/pre>/gi,
  /<code\b[^>]*>[\s\S]*?<\/code>/gi,
  /<script\b[^>]*>[\s\S]*?<\/script>/gi,
  /`[^`\n]+`/g,
  /&lt;[^&]*?&gt;/g,
  /&[a-z\d#]+;/gi,
  /<[^<>]*>/g,
  /^(?:(?: {4})+|\t+).*$/gm,
  /\]\([^)]*\)/g,
  /\b(?:https?:\/\/|www\.)[^\s<>]+/gi,
];

/** Splits a text into segments that may be highlighted and segments that must stay unchanged. */
export function splitHighlightableSegments(text: string): HighlightSegment[] {
  const spans = PROTECTED.flatMap((pattern) =>
    [...text.matchAll(pattern)].map(({ index, 0: match }) => ({ start: index, end: index + match.length })),
  ).sort((a, b) => a.start - b.start);

  const segments: HighlightSegment[] = [];
  const add = (startIndex: number, endIndex: number, shouldHighlight: boolean) => {
    if (startIndex < endIndex || text === "") {
      segments.push({ text: text.slice(startIndex, endIndex), shouldHighlight, startIndex, endIndex });
    }
  };
  let end = 0;
  for (let at = 0; at < spans.length; ) {
    const start = spans[at]?.start ?? 0;
    let spanEnd = start;
    for (; at < spans.length && (spans[at]?.start ?? 0) <= spanEnd; at++)
      spanEnd = Math.max(spanEnd, spans[at]?.end ?? 0);
    add(end, start, true);
    add(start, spanEnd, false);
    end = spanEnd;
  }
  add(end, text.length, true);
  return segments;
}

/** A pattern that matches any word of the query; null for a blank query. */
export function getWordPattern(query: string): RegExp | null {
  const words = query.split(/\s+/).filter(Boolean).map(escapeRegExp);
  return words.length > 0 ? new RegExp(words.join("|"), "gi") : null;
}

/** Markdown with the words of a search marked. The search service's own marks count instead, where there are any. */
export function highlightMarkdown(text: string, query: string): string {
  if (text.includes("<highlight>") && text.includes("</highlight>")) {
    return text.replaceAll("<highlight>", "<mark>").replaceAll("</highlight>", "</mark>");
  }
  const pattern = getWordPattern(query);
  if (!pattern) return text;
  return splitHighlightableSegments(text)
    .map((segment) => (segment.shouldHighlight ? segment.text.replace(pattern, "<mark>$&</mark>") : segment.text))
    .join("");
}
