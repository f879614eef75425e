/*
 * Switches formatting in the chat editor on or off. When it is on, the formatting commands are
 * registered and the link popover is rendered, with the bar above selected text if that is enabled
 * too; when it is off, nothing is rendered and existing formatting is removed.
 */
import { useLexicalComposerContext } from "@lexical/react/LexicalComposerContext";
import { useEffect } from "react";
import { ComposerLinkPopover } from "../../links/ComposerLinkPopover";
import { ChatInlineTextActions } from "./ChatInlineTextActions";
import { $clearFormatting, registerFormatting } from "./register-formatting";

interface TextFormattingPluginProps {
  threadId: string;
  isNote: boolean;
  isFormattingEnabled: boolean;
  isInlineToolbarEnabled: boolean;
}

export function TextFormattingPlugin({
  isFormattingEnabled,
  isInlineToolbarEnabled,
  ...chat
}: TextFormattingPluginProps) {
  const [editor] = useLexicalComposerContext();
  useEffect(() => {
    // The returned function is the effect's cleanup, so the commands are gone before the text is
    // cleared.
    if (isFormattingEnabled) return registerFormatting(editor);
    // A formatted note may have been switched to a message.
    editor.update($clearFormatting);
  }, [editor, isFormattingEnabled]);

  if (!isFormattingEnabled) return null;
  return (
    <>
      {isInlineToolbarEnabled && <ChatInlineTextActions {...chat} />}
      <ComposerLinkPopover />
    </>
  );
}
