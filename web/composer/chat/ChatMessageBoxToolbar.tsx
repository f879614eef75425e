import { ShortcutName } from "@/foundation/keyboard/shortcuts";
import { useKeyboardShortcuts, useShortcut } from "@/foundation/keyboard/use-keyboard-shortcuts";
import { Attachment } from "@/icons/lib/Attachment";
import type { EditorMode } from "@/stores/inbox-chats/inbox-chats.types";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useFileUpload } from "../attachments/file-upload-context";
import { pickFiles } from "../attachments/pick-files";
import { MessageBoxToolbar } from "../toolbar/MessageBoxToolbar";
import { ToolbarIconButton } from "../toolbar/ToolbarIconButton";
import { ChatSendButton } from "./ChatSendButton";

interface ChatMessageBoxToolbarProps {
  chatId: string;
  threadId: string;
  mode: EditorMode;
  isInternalNote: boolean;
  isMessageModeDisabled: boolean;
  disabled: boolean;
}

export function ChatMessageBoxToolbar({
  chatId,
  threadId,
  mode,
  isInternalNote,
  isMessageModeDisabled,
  disabled,
}: ChatMessageBoxToolbarProps) {
  return (
    <MessageBoxToolbar
      aria-label="Message box toolbar"
      editorMode={mode}
      setEditorMode={(chosen) => useInboxChatsStore.getState().setEditorMode(threadId, chosen)}
      isMessageModeDisabled={isMessageModeDisabled}
      disabled={disabled}
      middleButtons={<AttachFileButton disabled={disabled} />}
      rightButtons={<ChatSendButton chatId={chatId} threadId={threadId} isNote={isInternalNote} />}
    />
  );
}

function AttachFileButton({ disabled }: { disabled: boolean }) {
  const { handleFilesUpload } = useFileUpload();
  const { getShortcutKeys } = useKeyboardShortcuts();
  const attach = () => pickFiles((files) => handleFilesUpload(files, "toolbar"));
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
