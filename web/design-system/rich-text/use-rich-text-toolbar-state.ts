/*
 * Mirrors the formatting at the editor's selection into React state and returns it with functions
 * that change it. Data runs in a circle: a function dispatches a command, the editor updates, and
 * the update listener reads the selection again. Nothing here sets the state directly after a
 * click, so the editor stays the only source of it.
 */
import {
  INSERT_ORDERED_LIST_COMMAND,
  INSERT_UNORDERED_LIST_COMMAND,
  ListNode,
  REMOVE_LIST_COMMAND,
} from "@lexical/list";
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { $getNearestNodeOfType } from "@lexical/utils";
import { isEqual } from "es-toolkit";
import { $getSelection, $isRangeSelection, FORMAT_TEXT_COMMAND } from "lexical";
import { useEffect, useState } from "react";
import { $getSelectedLink, toggleLink } from "./link-handling";

interface SelectionState {
  isBold: boolean;
  isItalic: boolean;
  isLink: boolean;
  listType: "bullet" | "number" | undefined;
}

/**
 * Shown until the first update that finds a range selection.
 */
const PLAIN: SelectionState = { isBold: false, isItalic: false, isLink: false, listType: undefined };

/** Undefined while the editor has no selection or caret. */
function $readSelectionState(): SelectionState | null {
  const selection = $getSelection();
  if (!$isRangeSelection(selection)) return null;
  // Only the anchor counts, where the selection was started; in nested lists the innermost one is
  // found.
  const list = $getNearestNodeOfType(selection.anchor.getNode(), ListNode);
  // A list that isn't a bullet list is reported as "number".
  return {
    isBold: selection.hasFormat("bold"),
    isItalic: selection.hasFormat("italic"),
    isLink: $getSelectedLink() !== null,
    listType: list ? (list.getListType() === "bullet" ? "bullet" : "number") : undefined,
  };
}

/** The formatting of the editor's selection, and the commands available for it. */
export function useRichTextToolbarState() {
  const [editor] = useLexicalComposerContext();
  const [state, setState] = useState(PLAIN);
  useEffect(
    () =>
      editor.registerUpdateListener(({ editorState }) => {
        const next = editorState.read($readSelectionState);
        // Without a range selection the last state stays. Returning the same object for equal
        // formatting spares a render on updates such as plain typing.
        if (next) setState((last) => (isEqual(next, last) ? last : next));
      }),
    [editor],
  );

  const toggleList = (type: "bullet" | "number") => {
    const insert = type === "bullet" ? INSERT_UNORDERED_LIST_COMMAND : INSERT_ORDERED_LIST_COMMAND;
    // The button of the current type removes the list; the other one converts it, or starts one
    // where there is none.
    editor.dispatchCommand(state.listType === type ? REMOVE_LIST_COMMAND : insert, undefined);
  };
  return {
    ...state,
    formatBold: () => void editor.dispatchCommand(FORMAT_TEXT_COMMAND, "bold"),
    formatItalic: () => void editor.dispatchCommand(FORMAT_TEXT_COMMAND, "italic"),
    insertLink: () => toggleLink(editor),
    toggleBulletList: () => toggleList("bullet"),
    toggleNumberedList: () => toggleList("number"),
  };
}
