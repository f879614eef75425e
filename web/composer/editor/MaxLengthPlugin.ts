/*
 * Enforces a maximum text length with a transform on the root node, which runs as part of the
 * update that made the text too long. It turns the caret into an offset in the whole text, picks a
 * range as long as the excess, and deletes that range leaf by leaf.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { sumBy } from "es-toolkit";
import {
  $getRoot,
  $getSelection,
  $isElementNode,
  $isRangeSelection,
  $isTextNode,
  type LexicalNode,
  type Point,
  RootNode,
} from "lexical";
import { useEffect } from "react";
import { $getLeaves } from "./editor-text";

const $sizeOf = (nodes: LexicalNode[]) => sumBy(nodes, (node) => node.getTextContentSize());

/**
 * An element point counts children and a text point counts characters. Adding everything before
 * the node and before its ancestors makes both offsets from the start of the text.
 */
function $getTextOffset(point: Point): number {
  const node = point.getNode();
  const inside = $isElementNode(node) ? $sizeOf(node.getChildren().slice(0, point.offset)) : point.offset;
  return inside + $sizeOf([node, ...node.getParents()].flatMap((each) => each.getPreviousSiblings()));
}

/** Deletes a range of the editor's text, counted in characters from its start. */
function $deleteText(from: number, to: number, movesCaret: boolean): void {
  const leaves = $getLeaves($getRoot());
  let end = $sizeOf(leaves);
  // Runs backwards, so a cut never shifts the offsets of leaves still to come. With "abc" and
  // "def", cutting 2 to 4 takes "d", then "c".
  for (const leaf of leaves.reverse()) {
    const start = end - leaf.getTextContentSize();
    const [cutFrom, cutTo] = [Math.max(from, start), Math.min(to, end)];
    end = start;
    if (cutFrom >= cutTo) continue;
    if ($isTextNode(leaf)) leaf.spliceText(cutFrom - start, cutTo - cutFrom, "", movesCaret);
    else leaf.remove();
  }
}

/** Keeps the text within a length by cutting the excess in front of the caret. */
export function MaxLengthPlugin({ maxLength }: { maxLength: number }) {
  const [editor] = useLexicalComposerContext();
  useEffect(() => {
    // Registering runs the transform once, on a text that the agent hasn't just typed.
    let isFirstRun = true;
    return editor.registerNodeTransform(RootNode, (root) => {
      const cutsAtEnd = isFirstRun;
      isFirstRun = false;
      const text = root.getTextContent();
      const excess = text.length - maxLength;
      // Text being composed with an input method may exceed the limit for now.
      if (excess <= 0 || editor.isComposing()) return;
      const selection = $getSelection();
      const hasCaret = $isRangeSelection(selection);
      const caret = hasCaret && !cutsAtEnd ? $getTextOffset(selection.anchor) : text.length;
      // With a limit of 10, 12 characters and the caret at 5, characters 3 to 5 go. With the caret
      // at 1 there is too little before it, so the last two go.
      const to = caret < excess ? text.length : caret;
      // A cut starting at the second half of a surrogate pair would leave the first half behind,
      // so it starts one earlier and the text ends up one below the limit.
      const splitsEmoji = /[\uDC00-\uDFFF]/.test(text.charAt(to - excess));
      $deleteText(to - excess - Number(splitsEmoji), to, hasCaret);
    });
  }, [editor, maxLength]);
  return null;
}
