import { $convertFromMarkdownString, $convertToMarkdownString } from "@lexical/markdown";
import { isParsableMarkdown } from "@/foundation/format/is-parsable-markdown";
import { markdownTransformers } from "./markdown-transformers";
import { normalizeEncodedEmphasis } from "./normalize-encoded-emphasis";

/** Replaces the content, inside an update. Every line becomes a paragraph. */
export function importMarkdownIntoEditor(markdown: string): void {
  const text = normalizeEncodedEmphasis(markdown);
  $convertFromMarkdownString(text, isParsableMarkdown(text) ? markdownTransformers : [], undefined, true);
}

/** The content as markdown, inside an update or while the state is read. */
export function exportEditorMarkdown(): string {
  return $convertToMarkdownString(markdownTransformers, undefined, true);
}
