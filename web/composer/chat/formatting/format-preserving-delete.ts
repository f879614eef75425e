/*
 * Handles Lexical's delete commands to settle which format typing has once a deletion leaves a
 * line empty. Four commands share one routine, which runs the selection's own delete method and
 * then looks at where the caret has landed. By default the format is dropped, and a further pair
 * of listeners guards the end of a formatted passage; with keepFormatting the caret's former
 * format stays and that pair is left out.
 */
import { mergeRegister } from "@lexical/utils";
import {
  $getSelection,
  $isElementNode,
  $isLineBreakNode,
  $isRangeSelection,
  $isTextNode,
  COMMAND_PRIORITY_LOW,
  DELETE_CHARACTER_COMMAND,
  DELETE_LINE_COMMAND,
  DELETE_WORD_COMMAND,
  type LexicalEditor,
  type RangeSelection,
  REMOVE_TEXT_COMMAND,
  SELECTION_CHANGE_COMMAND,
} from "lexical";

/** Deletes, and gives a line that has become empty either no format or the one that the caret had. */
function $delete(remove: (selection: RangeSelection) => void, keepFormatting: boolean): boolean {
  const selection = $getSelection();
  if (!$isRangeSelection(selection)) return false;
  // Read before the removal, which may change the selection's format.
  const format = keepFormatting ? selection.format : 0;
  remove(selection);
  const caret = $getSelection();
  if (!$isRangeSelection(caret) || !caret.isCollapsed()) return true;
  const block = caret.anchor.getNode();
  // A caret inside a text node means that the line still has text. On an element, the caret's
  // offset is a child index.
  if (!$isElementNode(block)) return true;
  const after = block.getChildAtIndex(caret.anchor.offset);
  // Between two line breaks, or behind the last one. With the children text, break, break and the
  // offset 2, the children at 1 and 2 are both breaks, so the line is empty.
  const isEmptyLine =
    $isLineBreakNode(block.getChildAtIndex(caret.anchor.offset - 1)) && (!after || $isLineBreakNode(after));
  // An empty block keeps a text format of its own, apart from the caret's, so both are set.
  if (block.isEmpty()) block.setTextFormat(format);
  if (block.isEmpty() || isEmptyLine) caret.setFormat(format);
  return true;
}

/** Keeps the format of a passage that was selected and formatted from spreading to what is typed behind it. */
function registerFormatBoundary(editor: LexicalEditor): () => void {
  let selectedKeys = new Set<string>();
  return mergeRegister(
    editor.registerUpdateListener(({ editorState }) =>
      editorState.read(() => {
        const selection = $getSelection();
        // A collapsed selection leaves the keys as they are, so the command below can still
        // recognise the passage once the caret stands at its end.
        if (!$isRangeSelection(selection) || selection.isCollapsed()) return;
        selectedKeys = new Set(selection.getNodes().map((node) => node.getKey()));
      }),
    ),
    editor.registerCommand(
      SELECTION_CHANGE_COMMAND,
      () => {
        const caret = $getSelection();
        if (!$isRangeSelection(caret) || !caret.isCollapsed() || !selectedKeys.has(caret.anchor.key)) return false;
        const node = caret.anchor.getNode();
        if (!$isTextNode(node) || node.getFormat() === 0 || caret.anchor.offset < node.getTextContentSize())
          return false;
        const next = node.getNextSibling();
        // Typing goes on in the format of the text behind the caret, or in none: after a bold word
        // that ends its line, the format becomes 0.
        caret.format = $isTextNode(next) ? next.getFormat() : 0;
        // Lets the other handlers of the selection change run as well.
        return false;
      },
      COMMAND_PRIORITY_LOW,
    ),
  );
}

export function registerFormatPreservingDelete(editor: LexicalEditor, { keepFormatting = false } = {}): () => void {
  // Makes a command handler from a method's name; isBackward is the command's payload.
  const deleting = (method: "deleteCharacter" | "deleteWord" | "deleteLine") => (isBackward: boolean) =>
    $delete((selection) => selection[method](isBackward), keepFormatting);
  const removeText = () => $delete((selection) => selection.removeText(), keepFormatting);
  return mergeRegister(
    editor.registerCommand(DELETE_CHARACTER_COMMAND, deleting("deleteCharacter"), COMMAND_PRIORITY_LOW),
    editor.registerCommand(DELETE_WORD_COMMAND, deleting("deleteWord"), COMMAND_PRIORITY_LOW),
    editor.registerCommand(DELETE_LINE_COMMAND, deleting("deleteLine"), COMMAND_PRIORITY_LOW),
    editor.registerCommand(REMOVE_TEXT_COMMAND, removeText, COMMAND_PRIORITY_LOW),
    ...(keepFormatting ? [] : [registerFormatBoundary(editor)]),
  );
}
