/*
 * Mirrors the editor's selection, focus and editability in React state. Listeners feed each of the
 * three, and an update that leaves the selection's summary equal keeps the old object.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { mergeRegister } from "@lexical/utils";
import { isEqual } from "es-toolkit";
import { $getSelection, $isRangeSelection, BLUR_COMMAND, COMMAND_PRIORITY_LOW, FOCUS_COMMAND } from "lexical";
import { useEffect, useState } from "react";
import { hasEditorFocus } from "../editor/editor-text";

/**
 * Needs an active read or update of the editor.
 */
function $readSelection() {
  const selection = $getSelection();
  const range = $isRangeSelection(selection) ? selection : null;
  const text = range?.getTextContent() ?? "";
  // A caret gives an empty text and selected spaces trim to nothing, so neither counts as a
  // selection.
  const points = range && text.trim() ? [range.anchor, range.focus] : null;
  return {
    /** Identifies a selection of text that isn't blank; null without one. */
    selectionKey: points?.map(({ key, offset }) => `${key}:${offset}`).join(":") ?? null,
    selectedTextLength: points ? text.length : 0,
    isCode: range?.hasFormat("code") ?? false,
  };
}

/** What decides whether the inline text actions may show. Typing causes no render. */
export function useEditorSelectionState() {
  const [editor] = useLexicalComposerContext();
  const [selection, setSelection] = useState(() => editor.getEditorState().read($readSelection));
  const [isEditorFocused, setIsEditorFocused] = useState(false);
  const [isEditable, setIsEditable] = useState(() => editor.isEditable());

  useEffect(() => {
    const followFocus = (isFocused: boolean) => () => {
      setIsEditorFocused(isFocused);
      // False lets other handlers of the command run as well.
      return false;
    };
    function followSelection(): void {
      const next = editor.getEditorState().read($readSelection);
      // Returning the last object lets React skip the render. While someone types, the key stays
      // null and the length 0.
      setSelection((last) => (isEqual(last, next) ? last : next));
    }
    // The selection may have changed since the first render, which Suspense can hold back.
    followSelection();
    // The root listener also runs once on registration, which catches an editor that already has
    // the focus.
    return mergeRegister(
      editor.registerUpdateListener(followSelection),
      editor.registerRootListener(() => setIsEditorFocused(hasEditorFocus(editor))),
      editor.registerEditableListener(setIsEditable),
      editor.registerCommand(FOCUS_COMMAND, followFocus(true), COMMAND_PRIORITY_LOW),
      editor.registerCommand(BLUR_COMMAND, followFocus(false), COMMAND_PRIORITY_LOW),
    );
  }, [editor]);

  return { ...selection, isEditorFocused, isEditable };
}
