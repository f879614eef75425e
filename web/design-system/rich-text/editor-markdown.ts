import { $convertFromMarkdownString, $convertToMarkdownString, type ElementTransformer } from "@lexical/markdown";
import { $isParagraphNode, ParagraphNode } from "lexical";
import { noop } from "@/foundation/async/noop";
import { isParsableMarkdown } from "@/foundation/format/is-parsable-markdown";
import { escapeLineStart } from "./escape-line-start";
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

/** What was typed as text comes back as text, also "# " or "1. " at the start of a line. */
const paragraph: ElementTransformer = {
  type: "element",
  dependencies: [ParagraphNode],
  export: (node, exportChildren) =>
    $isParagraphNode(node) ? exportChildren(node).split("\n").map(escapeLineStart).join("\n") : null,
  regExp: /(?!)/,
  replace: noop,
};

/** The content as markdown, inside an update or while the state is read. */
export function exportEditorMarkdown(): string {
  return $convertToMarkdownString([paragraph, ...markdownTransformers], undefined, true);
}
