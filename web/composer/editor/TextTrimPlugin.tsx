/*
 * Intercepts pastes whose plain text has outer whitespace and inserts the trimmed text itself.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { $getSelection, COMMAND_PRIORITY_LOW, PASTE_COMMAND } from "lexical";
import { useEffect } from "react";

/** Pastes text without the blanks around it. */
export function TextTrimPlugin() {
  const [editor] = useLexicalComposerContext();
  useEffect(
    () =>
      editor.registerCommand(
        PASTE_COMMAND,
        (event) => {
          const text = "clipboardData" in event ? event.clipboardData?.getData("text/plain") : undefined;
          const trimmed = text?.trim();
          // False passes the paste on to the remaining handlers, which keeps normal handling for
          // text that needs no trimming and for events without clipboard data.
          if (!text || trimmed === undefined || trimmed === text) return false;
          event.preventDefault();
          $getSelection()?.insertRawText(trimmed);
          return true;
        },
        COMMAND_PRIORITY_LOW,
      ),
    [editor],
  );
  return null;
}
