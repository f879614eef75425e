/*
 * Lays out a message box toolbar with a mode switch, a file button and a send button. It holds no
 * state: the mode comes in as a prop and changes go back through `onModeChange`. Both button slots
 * sit in `ChatScope`, so they need a `ChatEditor` above and are remounted for each chat.
 */
import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useKeyboardShortcuts, useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { Attachment } from "@/icons/lib/Attachment";
import type { EditorMode } from "@/stores/inbox-chats/inbox-chats.types";
import { useFileUpload } from "../attachments/file-upload-context";
import { pickFiles } from "../attachments/pick-files";
import { MessageBoxToolbar } from "../toolbar/MessageBoxToolbar";
import { ToolbarIconButton } from "../toolbar/ToolbarIconButton";
import { ChatScope } from "./ChatEditor";
import { ChatSendButton } from "./ChatSendButton";

interface ChatMessageBoxToolbarProps {
  chatId: string;
  threadId: string;
  mode: EditorMode;
  onModeChange: (mode: EditorMode) => void;
  /**
   * Passed on to the send button, while `mode` drives the switch, so the caller has to keep the
   * two in agreement.
   */
  isInternalNote: boolean;
  isMessageModeDisabled: boolean;
  disabled: boolean;
}

export function ChatMessageBoxToolbar({
  chatId,
  threadId,
  mode,
  onModeChange,
  isInternalNote,
  isMessageModeDisabled,
  disabled,
}: ChatMessageBoxToolbarProps) {
  return (
    <MessageBoxToolbar
      aria-label="Message box toolbar"
      editorMode={mode}
      setEditorMode={onModeChange}
      isMessageModeDisabled={isMessageModeDisabled}
      disabled={disabled}
      middleButtons={
        <ChatScope>
          <AttachFileButton disabled={disabled} />
        </ChatScope>
      }
      rightButtons={
        <ChatScope>
          <ChatSendButton chatId={chatId} threadId={threadId} isNote={isInternalNote} />
        </ChatScope>
      }
    />
  );
}

function AttachFileButton({ disabled }: { disabled: boolean }) {
  const { handleFilesUpload } = useFileUpload();
  const { getShortcutKeys } = useKeyboardShortcuts();
  // Shared by click and shortcut, so uploads from either are reported with the source "toolbar".
  const attach = () => pickFiles((files) => handleFilesUpload(files, "toolbar"));
  // The shortcut doesn't depend on a click on the button, so it is switched off separately while
  // the box is disabled.
  useShortcut(ShortcutName.AddAttachment, attach, !disabled);
  return (
    <ToolbarIconButton
      icon={Attachment}
      ariaLabel="Attach file"
      tooltipText="Attach file"
      shortcut={getShortcutKeys(ShortcutName.AddAttachment)}
      onClick={attach}
    />
  );
}
