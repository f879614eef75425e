/*
 * Decides from the last paragraph alone whether the sentence goes on with a trigger or an action.
 * The caret must be at its end; then either a chip, with or without its keyword after it, or a
 * lone opening word gives the point. The result also carries the text that has to precede the new
 * chip.
 */
import {
  $getRoot,
  $getSelection,
  $isParagraphNode,
  $isRangeSelection,
  $isTextNode,
  type LexicalNode,
  type NodeKey,
  type ParagraphNode,
} from "lexical";
import { $isCommandChip } from "../CommandChipNode";

export type SuggestionStage = "trigger" | "first-action" | "next-action";

/** A place at which the sentence goes on with a trigger or an action. */
export interface KeywordSuggestionPoint {
  stage: SuggestionStage;
  /** What it follows. */
  anchorKey: NodeKey;
  /** Written before the chip. */
  prefix: string;
}

function $isCaretAtEnd(line: ParagraphNode, last: LexicalNode): boolean {
  const selection = $getSelection();
  // Without a selection, as in an editor not yet focused, the end of the text counts as the caret.
  if (!selection) return true;
  if (!$isRangeSelection(selection) || !selection.isCollapsed()) return false;
  const { key, offset } = selection.anchor;
  // On the paragraph itself the offset counts children; on a text node, below, it counts
  // characters.
  if (key === line.getKey()) return offset === line.getChildrenSize();
  return $isTextNode(last) && key === last.getKey() && offset === last.getTextContentSize();
}

/** Finds where the text ends with "when", "then", "and" or a chip. Runs inside a read or an update. */
export function $detectKeywordSuggestion(allowTrigger: boolean): KeywordSuggestionPoint | null {
  const root = $getRoot();
  const line = root.getLastChild();
  const last = $isParagraphNode(line) ? line.getLastChild() : null;
  if (!$isParagraphNode(line) || !last || !$isCaretAtEnd(line, last)) return null;
  const text = $isTextNode(last) ? last.getTextContent() : "";
  const word = text.trim().toLowerCase();
  const space = /\s$/.test(text) ? "" : " ";

  const chip = $isTextNode(last) ? last.getPreviousSibling() : last;
  if ($isCommandChip(chip)) {
    const isTrigger = chip.getKind() === "trigger";
    const keyword = isTrigger ? "then" : "and";
    // After a trigger only "then" fits, after an action only "and". "when T" gives the prefix "
    // then ", and "when T then" just " ".
    if (word !== "" && word !== keyword) return null;
    return {
      stage: isTrigger ? "first-action" : "next-action",
      anchorKey: chip.getKey(),
      prefix: word === "" ? `${space}${keyword} ` : space,
    };
  }

  // Without a chip the keyword must be the whole prompt: one line with one node.
  if (root.getChildrenSize() !== 1 || line.getChildrenSize() !== 1) return null;
  const anchor = { anchorKey: last.getKey(), prefix: space };
  if (word === "then") return { stage: "first-action", ...anchor };
  return allowTrigger && word === "when" ? { stage: "trigger", ...anchor } : null;
}

/**
 * The prefix is left out, so typing a space or the keyword after a chip doesn't make a new point.
 * Two nulls are the same.
 */
export const isSamePoint = (a: KeywordSuggestionPoint | null, b: KeywordSuggestionPoint | null): boolean =>
  a?.stage === b?.stage && a?.anchorKey === b?.anchorKey;
