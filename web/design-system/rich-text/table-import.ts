import {
  $createParagraphNode,
  $createTextNode,
  $isElementNode,
  type DOMConversionMap,
  type LexicalNode,
} from "lexical";

/** The content of cells, or of a cell's own blocks, in one line. */
const $joinBlocks = (nodes: LexicalNode[], separator: string): LexicalNode[] =>
  nodes.flatMap((node, index) => {
    if (!$isElementNode(node) || node.isInline()) return [node];
    const content = $joinBlocks(node.getChildren(), " ");
    return index > 0 ? [$createTextNode(separator), ...content] : content;
  });

const importCell = () => ({ conversion: () => ({ node: $createParagraphNode() }), priority: 0 as const });

/** The editors have no tables: each row of a pasted one becomes a paragraph, so that its cells stay together. */
export const tableImport: DOMConversionMap = {
  td: importCell,
  th: importCell,
  tr: () => ({
    conversion: () => ({
      node: $createParagraphNode(),
      after: (cells) => $joinBlocks(cells.filter($isElementNode), " | "),
    }),
    priority: 0,
  }),
};
