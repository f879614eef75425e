/*
 * Takes over a paste when the clipboard's plain text is a valid URL, and leaves other pastes to
 * the remaining handlers by returning false.
 */
import { TOGGLE_LINK_COMMAND } from "@lexical/link";
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { $getSelection, $isRangeSelection, COMMAND_PRIORITY_LOW, PASTE_COMMAND } from "lexical";
import { useEffect } from "react";
import { $insertLinkText } from "@/design-system/rich-text/link-handling";
import { normalizeLinkUrl, sanitizeLinkUrl, validateLinkUrl } from "@/design-system/rich-text/link-url";

/** Turns a pasted URL, or the text that it is pasted over, into a link. */
export function PasteLinkPlugin() {
  const [editor] = useLexicalComposerContext();
  useEffect(
    () =>
      editor.registerCommand(
        PASTE_COMMAND,
        (event) => {
          // The command can also carry events without clipboard data, which give undefined here.
          const text = "clipboardData" in event ? event.clipboardData?.getData("text/plain").trim() : undefined;
          // `validateLinkUrl` returns null for a valid URL.
          if (!text || validateLinkUrl(text) !== null || !$isRangeSelection($getSelection())) return false;
          event.preventDefault();
          $insertLinkText(text);
          editor.dispatchCommand(TOGGLE_LINK_COMMAND, sanitizeLinkUrl(normalizeLinkUrl(text)));
          // Moves the anchor onto the focus, leaving a caret. With the link still selected, the
          // next key would replace it.
          const selection = $getSelection();
          if ($isRangeSelection(selection))
            selection.anchor.set(selection.focus.key, selection.focus.offset, selection.focus.type);
          return true;
        },
        COMMAND_PRIORITY_LOW,
      ),
    [editor],
  );
  return null;
}
