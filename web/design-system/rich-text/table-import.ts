import {
  $createParagraphNode,
  $createTextNode,
  $isElementNode,
  $isTextNode,
  type DOMConversionMap,
  type LexicalNode,
  type ParagraphNode,
} from "lexical";

const isBlock = (node: LexicalNode) => $isElementNode(node) && !node.isInline();
const isBlank = (node: LexicalNode) => $isTextNode(node) && !node.getTextContent().trim();

/** The cells that hold a single line. */
const lines = new WeakSet<LexicalNode>();

/** Leaves a cell with several blocks as it is: many e-mails and pages are laid out with tables. */
function $readCell(content: LexicalNode[]): LexicalNode[] {
  const [first, ...others] = content.filter((node) => !isBlank(node));
  const isLine = others.length === 0 || !content.some(isBlock);
  if (!isLine) return content;
  const line = $createParagraphNode().append(
    ...($isElementNode(first) && isBlock(first) ? first.getChildren() : content),
  );
  lines.add(line);
  return [line];
}

function $joinCells(content: LexicalNode[]): LexicalNode[] {
  const cells = content.filter((node) => !isBlank(node));
  if (!cells.every((cell): cell is ParagraphNode => lines.has(cell))) return content;
  const texts = cells.flatMap((cell, index) => [...(index > 0 ? [$createTextNode(" | ")] : []), ...cell.getChildren()]);
  return [$createParagraphNode().append(...texts)];
}

const importCell = () => ({ conversion: () => ({ node: null, after: $readCell }), priority: 0 as const });

/** The editors have no tables: each row of a pasted one becomes a paragraph, so that its cells stay together. */
export const tableImport: DOMConversionMap = {
  td: importCell,
  th: importCell,
  tr: () => ({ conversion: () => ({ node: null, after: $joinCells }), priority: 0 }),
};
