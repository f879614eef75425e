import { readLines } from "./cut-markdown";

/** The label of a footnote, and the beginning of its text. */
const FOOTNOTE = /^ {0,3}\[\^([^[\]\s]+)\]:[ \t]*(.*)/;
const INDENT = /^(?: {4}|\t)/;
/** Ends the footnote above even without an empty line. */
const BLOCK = /^ {0,3}(?:(?:[-+*]|\d{1,9}[.)]|#{1,6})[ \t]|[>|]|`{3}|~{3}|\[[^[\]]+\]:)/;
/** A reference to a footnote. Code in a line comes first, since it holds none. */
const REFERENCE = /`[^`]*`|(?<!\\)\[\^([^[\]\s]+)\]/g;

/**
 * Numbers a document's footnotes in the order in which the text refers to them, and lists them at its end. The numbers
 * are plain text, so the document can be cut anywhere.
 */
export function gatherFootnotes(markdown: string): string {
  const notes = new Map<string, string[]>();
  const body: ReturnType<typeof readLines> = [];
  let note: string[] | undefined;
  for (const line of readLines(markdown)) {
    const { text, isCode } = line;
    const [, label, start = ""] = (!isCode && FOOTNOTE.exec(text)) || [];
    if (label) {
      note = [start];
      // Of two with the same label, the first one counts.
      if (!notes.has(label.toLowerCase())) notes.set(label.toLowerCase(), note);
      body.push({ text: "", isCode });
    } else if (note && !isCode && (INDENT.test(text) || !text.trim() || (note.at(-1)?.trim() && !BLOCK.test(text)))) {
      note.push(text.replace(INDENT, ""));
    } else {
      note = undefined;
      body.push(line);
    }
  }
  if (notes.size === 0) return markdown;

  const numbers = new Map<string, number>();
  const numberReferences = (text: string) =>
    text.replace(REFERENCE, (reference, name = "") => {
      const label = name.toLowerCase();
      if (!notes.has(label)) return reference;
      if (!numbers.has(label)) numbers.set(label, numbers.size + 1);
      return `\\[${numbers.get(label)}\\]`;
    });
  const parts = [body.map(({ text, isCode }) => (isCode ? text : numberReferences(text))).join("\n")];
  if (numbers.size > 0) parts.push("## Footnotes");
  // A footnote may refer to further ones, which then follow.
  for (const [label, number] of numbers) {
    const text = notes.get(label)?.join("\n").trim() ?? "";
    parts.push(`\\[${number}\\] ${numberReferences(text)}`);
  }
  return parts.join("\n\n");
}
