import { $convertFromMarkdownString, $convertToMarkdownString } from "@lexical/markdown";
import { isParsableMarkdown } from "@/foundation/format/is-parsable-markdown";
import { markdownTransformers } from "./markdown-transformers";
import { normalizeEncodedEmphasis } from "./normalize-encoded-emphasis";

/** The editor converts each line by itself. One with this many marks takes it 0.2 s. */
const MAX_MARKS_IN_LINE = 1000;

/** Replaces the content, inside an update. Every line becomes a paragraph. */
export function importMarkdownIntoEditor(markdown: string): void {
  const text = normalizeEncodedEmphasis(markdown);
  const isParsable = text.split("\n").every((line) => isParsableMarkdown(line, MAX_MARKS_IN_LINE));
  $convertFromMarkdownString(text, isParsable ? markdownTransformers : [], undefined, true);
}

/** The content as markdown, inside an update or while the state is read. */
export function exportEditorMarkdown(): string {
  return $convertToMarkdownString(markdownTransformers, undefined, true);
}
