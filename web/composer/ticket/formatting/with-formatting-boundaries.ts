/*
 * Controls which marks the next typed text gets. `addMark` remembers the leaves of a formatted
 * selection, and `apply` resets the marks when the caret lands at the end of one. Line breaks, and
 * deletions that leave an empty block, clear them too.
 */
import { omit } from "es-toolkit";
import { Editor, Element, Node, Path, Range, Text } from "slate";

/**
 * Formatting applied to a selection doesn't spread into text typed after it, and a new line starts unformatted.
 * Does nothing while `keepFormatting` returns true.
 */
export function withFormattingBoundaries(editor: Editor, keepFormatting: () => boolean): Editor {
  // Holds the leaf objects, not paths. Slate replaces a leaf when it changes, so one that is typed
  // into is no longer remembered.
  const formattedLeaves = new WeakSet<Text>();
  const getCaret = () => (editor.selection && Range.isCollapsed(editor.selection) ? editor.selection.anchor : null);
  const { addMark, apply, insertBreak, insertSoftBreak, deleteBackward, deleteForward, deleteFragment } = editor;

  editor.addMark = (key, value) => {
    addMark(key, value);
    if (keepFormatting() || !editor.selection || getCaret()) return;
    for (const [leaf] of Editor.nodes(editor, { match: Text.isText })) formattedLeaves.add(leaf);
  };

  editor.apply = (operation) => {
    apply(operation);
    const caret = operation.type === "set_selection" && !keepFormatting() ? getCaret() : null;
    const leaf = caret && Node.getIf(editor, caret.path);
    // In a remembered leaf "bold", offset 4 goes on, but offset 3 is still inside and keeps the
    // formatting.
    if (!caret || !Text.isText(leaf) || !formattedLeaves.has(leaf) || caret.offset < leaf.text.length) return;
    const next = Node.getIf(editor, Path.next(caret.path));
    // Typing continues in the style of the following text, or plain if there is none.
    editor.marks = Text.isText(next) ? omit(next, ["text"]) : {};
  };

  function isInEmptyBlock(): boolean {
    const block = Editor.above<Element>(editor, { match: (node) => Element.isElement(node) && editor.isBlock(node) });
    return block !== undefined && Editor.isEmpty(editor, block[0]);
  }

  function thenClearMarks<Args extends unknown[]>(edit: (...args: Args) => void, applies = () => true) {
    return (...args: Args) => {
      edit(...args);
      // Set after the edit, since Slate resets the marks as it applies the operations.
      if (!keepFormatting() && applies()) editor.marks = {};
    };
  }

  editor.insertBreak = thenClearMarks(insertBreak);
  editor.insertSoftBreak = thenClearMarks(insertSoftBreak);
  editor.deleteBackward = thenClearMarks(deleteBackward, isInEmptyBlock);
  editor.deleteForward = thenClearMarks(deleteForward, isInEmptyBlock);
  editor.deleteFragment = thenClearMarks(deleteFragment, isInEmptyBlock);
  return editor;
}
