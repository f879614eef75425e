import { COMMAND_PRIORITY_LOW, KEY_ESCAPE_COMMAND, type LexicalEditor } from "lexical";

/** Lets the editor keep the focus on Escape, which only what is around it takes, such as a dialog. */
export const keepFocusOnEscape = (editor: LexicalEditor) =>
  editor.registerCommand(KEY_ESCAPE_COMMAND, () => true, COMMAND_PRIORITY_LOW);
