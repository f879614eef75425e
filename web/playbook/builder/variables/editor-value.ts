import {
  $createParagraphNode,
  $createTextNode,
  $getRoot,
  $getSelection,
  $isElementNode,
  $isRangeSelection,
  type LexicalNode,
  type RangeSelection,
} from "lexical";
import type { VariableSource } from "@/services/skill-builder/variable-source";
import { $getSelectedInline, $selectAsText } from "./inline-nodes";
import { $createVariableTag, $isVariableTag, type VariableTagNode } from "./VariableTagNode";
import { type TextSegment, tokenize } from "./variable-references";

/*
 * The field's text form: a line for each paragraph, and each pill as `${path}`. These functions run inside an update.
 */

/** The root's own text has an empty line between paragraphs. */
export const $readValue = (): string =>
  $getRoot()
    .getChildren()
    .map((paragraph) => paragraph.getTextContent())
    .join("\n");

function createNode(segment: TextSegment): LexicalNode {
  if (segment.type === "text") return $createTextNode(segment.text);
  const { id, label, valueType, sourceLabel, pathInSource } = segment;
  return $createVariableTag({ variableId: id, label, valueType, tooltip: { sourceLabel, pathInSource } });
}

const splitLines = (text: string, sources: readonly VariableSource[]): TextSegment[][] =>
  text.split("\n").map((line) => tokenize(line, sources));

/** Replaces all content. */
export function $writeValue(value: string, sources: readonly VariableSource[]): void {
  const paragraphs = splitLines(value, sources).map((line) => $createParagraphNode().append(...line.map(createNode)));
  $getRoot()
    .clear()
    .append(...paragraphs);
}

/** The selection to insert at: the end of the text when the field has none. */
export function $getInsertionPoint(): RangeSelection {
  const tag = $getSelectedInline($isVariableTag);
  if (tag) return $selectAsText(tag);
  const selection = $getSelection();
  return $isRangeSelection(selection) ? selection : $getRoot().selectEnd();
}

/** Inserts text with its references as pills. Returns the last pill. */
export function $insertText(text: string, sources: readonly VariableSource[]): VariableTagNode | undefined {
  let lastTag: VariableTagNode | undefined;
  for (const [at, line] of splitLines(text, sources).entries()) {
    if (at > 0) $getInsertionPoint().insertParagraph();
    for (const segment of line) {
      const node = createNode(segment);
      $getInsertionPoint().insertNodes([node]);
      if ($isVariableTag(node)) lastTag = node;
    }
  }
  return lastTag;
}

/** Indents every line that the selection touches. */
export function $indentLines(selection: RangeSelection, indentation: string): void {
  const lines = new Set(selection.getNodes().map((node) => node.getTopLevelElementOrThrow()));
  for (const line of lines) {
    if (!$isElementNode(line)) continue;
    const first = line.getFirstChild();
    if (first) first.insertBefore($createTextNode(indentation));
    else line.append($createTextNode(indentation));
  }
}
