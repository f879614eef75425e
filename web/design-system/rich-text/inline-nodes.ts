import {
  $createNodeSelection,
  $getSelection,
  $isElementNode,
  $isNodeSelection,
  $isRangeSelection,
  $isTextNode,
  $setSelection,
  type LexicalNode,
  type RangeSelection,
} from "lexical";

/*
 * An inline node that isn't text, such as a pill, behaves as one character. These functions run inside an update.
 */

export type IsInline<Node extends LexicalNode> = (node: LexicalNode | null | undefined) => node is Node;

/** Returns the node that is selected as a whole. */
export function $getSelectedInline<Node extends LexicalNode>(isInline: IsInline<Node>): Node | undefined {
  const selection = $getSelection();
  return $isNodeSelection(selection) ? selection.getNodes().find(isInline) : undefined;
}

/** Returns the node that is selected as a whole, or the one right beside the caret. */
export function $findInlineAtCaret<Node extends LexicalNode>(
  isInline: IsInline<Node>,
  direction: "backward" | "forward",
): Node | undefined {
  const selection = $getSelection();
  if (!$isRangeSelection(selection)) return $getSelectedInline(isInline);
  if (!selection.isCollapsed()) return;
  const { anchor } = selection;
  const isBackward = direction === "backward";
  const node = anchor.getNode();
  let neighbour: LexicalNode | null = null;
  if ($isElementNode(node)) neighbour = node.getChildAtIndex(isBackward ? anchor.offset - 1 : anchor.offset);
  else if ($isTextNode(node) && anchor.offset === (isBackward ? 0 : node.getTextContentSize()))
    neighbour = isBackward ? node.getPreviousSibling() : node.getNextSibling();
  return isInline(neighbour) ? neighbour : undefined;
}

export function $moveCaretPast(node: LexicalNode, direction: "backward" | "forward"): void {
  if (direction === "backward") node.selectPrevious();
  else node.selectNext(0, 0);
}

/** Leaves the caret where the node was. */
export function $removeInline(node: LexicalNode): void {
  node.selectPrevious();
  node.remove();
}

export function $selectInline(node: LexicalNode): void {
  const selection = $createNodeSelection();
  selection.add(node.getKey());
  $setSelection(selection);
}

/** Selects the node as a character of its text, so that whatever is entered next replaces it. */
export function $selectAsText(node: LexicalNode): RangeSelection {
  const index = node.getIndexWithinParent();
  return node.getParentOrThrow().select(index, index + 1);
}
