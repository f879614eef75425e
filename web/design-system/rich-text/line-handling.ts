import { mergeRegister } from "@lexical/utils";
import { $getSelection, COMMAND_PRIORITY_HIGH, KEY_ENTER_COMMAND, type LexicalEditor, PASTE_COMMAND } from "lexical";

/** What Enter does, and in a field of one line a pasted line break too. */
export function registerLineHandling(editor: LexicalEditor, isMultiline: boolean): () => void {
  return mergeRegister(
    editor.registerCommand(
      KEY_ENTER_COMMAND,
      (event) => {
        // The form's submit shortcut must not edit the text.
        if (event && (event.ctrlKey || event.metaKey)) return true;
        if (isMultiline) return false;
        event?.preventDefault();
        return true;
      },
      COMMAND_PRIORITY_HIGH,
    ),
    editor.registerCommand(
      PASTE_COMMAND,
      (event) => {
        const text = "clipboardData" in event ? event.clipboardData?.getData("text/plain").trim() : undefined;
        if (isMultiline || !text?.includes("\n")) return false;
        event.preventDefault();
        $getSelection()?.insertRawText(text.replace(/\s*\n\s*/g, " "));
        return true;
      },
      COMMAND_PRIORITY_HIGH,
    ),
  );
}
