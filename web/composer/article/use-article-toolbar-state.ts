/*
 * Mirrors the editor into React state for the toolbar and returns the actions next to it. An
 * update listener reads the formatting at the selection, and two commands report whether undo and
 * redo are possible. The actions send commands to the editor rather than touching this state,
 * which then follows through the listener.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { mergeRegister } from "@lexical/utils";
import { isEqual } from "es-toolkit";
import {
  $getSelection,
  $isRangeSelection,
  CAN_REDO_COMMAND,
  CAN_UNDO_COMMAND,
  COMMAND_PRIORITY_LOW,
  FORMAT_TEXT_COMMAND,
  REDO_COMMAND,
  UNDO_COMMAND,
} from "lexical";
import { useEffect, useState } from "react";
import { $getSelectedLink, toggleLink } from "@/design-system/rich-text/link-handling";
import { $getBlockType, type ArticleBlockType, applyBlockType, BLOCK_TYPE_LABELS } from "./block-types";

interface SelectionState {
  isBold: boolean;
  isItalic: boolean;
  isStrikethrough: boolean;
  isLink: boolean;
  blockType: ArticleBlockType;
}

/**
 * Shown until the editor first has a range selection.
 */
const PLAIN: SelectionState = {
  isBold: false,
  isItalic: false,
  isStrikethrough: false,
  isLink: false,
  blockType: "paragraph",
};

/**
 * Built once, in the order of the labels, which is the order of the menu.
 */
const blockTypeOptions = Object.entries(BLOCK_TYPE_LABELS).map(([key, element]) => ({
  key: key as ArticleBlockType,
  element,
}));

/**
 * Null means that there is no text selection. The caller then keeps the last state, so the toolbar
 * does not flicker to plain when the selection is lost.
 */
function $readSelectionState(): SelectionState | null {
  const selection = $getSelection();
  if (!$isRangeSelection(selection)) return null;
  return {
    isBold: selection.hasFormat("bold"),
    isItalic: selection.hasFormat("italic"),
    isStrikethrough: selection.hasFormat("strikethrough"),
    isLink: $getSelectedLink() !== null,
    blockType: $getBlockType(selection),
  };
}

/** The formatting of the article's selection, and what the toolbar can change about it. */
export function useArticleToolbarState() {
  const [editor] = useLexicalComposerContext();
  const [state, setState] = useState(PLAIN);
  const [isUndoAvailable, setIsUndoAvailable] = useState(false);
  const [isRedoAvailable, setIsRedoAvailable] = useState(false);

  useEffect(() => {
    // Returning false lets other handlers of the same command hear it too.
    const follow = (report: (isAvailable: boolean) => void) => (isAvailable: boolean) => {
      report(isAvailable);
      return false;
    };
    return mergeRegister(
      editor.registerUpdateListener(({ editorState }) => {
        const next = editorState.read($readSelectionState);
        // The listener runs on each update, typing included. Handing back the old object when
        // nothing differs lets React skip the render.
        if (next) setState((last) => (isEqual(next, last) ? last : next));
      }),
      editor.registerCommand(CAN_UNDO_COMMAND, follow(setIsUndoAvailable), COMMAND_PRIORITY_LOW),
      editor.registerCommand(CAN_REDO_COMMAND, follow(setIsRedoAvailable), COMMAND_PRIORITY_LOW),
    );
  }, [editor]);

  return {
    ...state,
    formatBold: () => void editor.dispatchCommand(FORMAT_TEXT_COMMAND, "bold"),
    formatItalic: () => void editor.dispatchCommand(FORMAT_TEXT_COMMAND, "italic"),
    formatStrikethrough: () => void editor.dispatchCommand(FORMAT_TEXT_COMMAND, "strikethrough"),
    insertLink: () => toggleLink(editor),
    blockTypeOptions,
    handleBlockTypeChange(type: ArticleBlockType) {
      // `state.blockType` is the type that the menu showed as selected, and decides whether
      // choosing a list type adds the list or removes it.
      applyBlockType(editor, type, state.blockType);
      // The menu gives the focus back to its trigger first.
      requestAnimationFrame(() => editor.focus());
    },
    isUndoAvailable,
    isRedoAvailable,
    // Undo and redo are carried out by the history plugin, which must be mounted in the same
    // composer.
    formatUndo: () => void editor.dispatchCommand(UNDO_COMMAND, undefined),
    formatRedo: () => void editor.dispatchCommand(REDO_COMMAND, undefined),
  };
}
