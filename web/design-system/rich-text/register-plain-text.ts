import { mergeRegister } from "@lexical/utils";
import {
  COMMAND_PRIORITY_CRITICAL,
  CONTROLLED_TEXT_INSERTION_COMMAND,
  FORMAT_TEXT_COMMAND,
  INSERT_LINE_BREAK_COMMAND,
  type LexicalCommand,
  type LexicalEditor,
  PASTE_COMMAND,
} from "lexical";
import { $getInsertionPoint } from "./text-form";

/** Keeps the field free of formatting: whatever is pasted or dropped arrives as its text, and a new line is a paragraph. */
export function registerPlainText(editor: LexicalEditor, $insert: (text: string) => void): () => void {
  function $insertData(data: DataTransfer | null | undefined): boolean {
    const text = data?.getData("text/plain");
    if (text) $insert(text);
    return Boolean(text);
  }
  const on = <Payload>(command: LexicalCommand<Payload>, handle: (payload: Payload) => boolean) =>
    editor.registerCommand(command, handle, COMMAND_PRIORITY_CRITICAL);

  return mergeRegister(
    on(PASTE_COMMAND, (event) => {
      if (!("clipboardData" in event)) return false;
      event.preventDefault();
      $insertData(event.clipboardData);
      return true;
    }),
    // Text that is dropped, or replaced by the spelling check.
    on(CONTROLLED_TEXT_INSERTION_COMMAND, (event) => typeof event !== "string" && $insertData(event.dataTransfer)),
    on(FORMAT_TEXT_COMMAND, () => true),
    on(INSERT_LINE_BREAK_COMMAND, () => {
      $getInsertionPoint().insertParagraph();
      return true;
    }),
  );
}
