import {
  $createParagraphNode,
  $getRoot,
  $getSelection,
  $isDecoratorNode,
  $isRangeSelection,
  type LexicalNode,
  type RangeSelection,
} from "lexical";
import { $getSelectedInline, $selectAsText } from "./inline-nodes";

/*
 * The text form of a field without formatting: a line for each paragraph, and each inline node as its own text. These
 * functions run inside an update.
 */

type CreateNodes = (line: string) => LexicalNode[];

const splitLines = (text: string): string[] => text.replace(/\r\n?/g, "\n").split("\n");

/** The root's own text has an empty line between paragraphs. */
export const $readText = (): string =>
  $getRoot()
    .getChildren()
    .map((paragraph) => paragraph.getTextContent())
    .join("\n");

/** Replaces all content. */
export function $writeText(text: string, $createNodes: CreateNodes): void {
  const paragraphs = splitLines(text).map((line) => $createParagraphNode().append(...$createNodes(line)));
  $getRoot()
    .clear()
    .append(...paragraphs);
}

/** The selection to insert at: the end of the text when the field has none. */
export function $getInsertionPoint(): RangeSelection {
  const node = $getSelectedInline($isDecoratorNode);
  if (node) return $selectAsText(node);
  const selection = $getSelection();
  return $isRangeSelection(selection) ? selection : $getRoot().selectEnd();
}

/** Inserts the text at the caret, or in place of what is selected. Returns the inserted nodes. */
export function $insertText(text: string, $createNodes: CreateNodes): LexicalNode[] {
  return splitLines(text).flatMap((line, at) => {
    if (at > 0) $getInsertionPoint().insertParagraph();
    const nodes = $createNodes(line);
    for (const node of nodes) $getInsertionPoint().insertNodes([node]);
    return nodes;
  });
}
