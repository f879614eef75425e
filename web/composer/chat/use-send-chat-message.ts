import type { LexicalEditor } from "lexical";
import { useState } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { newRequestId } from "@/foundation/async/request-id";
import { logError } from "@/foundation/observability/log-error";
import type { EventVisibility } from "@/services/agent-chat/chat.types";
import { deliverPendingEvent } from "@/services/agent-chat/sending/deliver-pending-event";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { useFileUpload } from "../attachments/file-upload-context";
import { getSendableFiles } from "../attachments/uploaded-file";
import { clearEditor, getEditorText } from "../editor/editor-text";
import { sendFileMessages } from "./send-files";

/** Shows the editor's text in the thread at once, empties the editor for the next message, and sends. */
async function sendTextMessage(
  editor: LexicalEditor,
  chatId: string,
  threadId: string,
  visibility: EventVisibility,
): Promise<void> {
  const payload = { chatId, text: getEditorText(editor), visibility, requestId: newRequestId() };
  // The draft goes first, so that no other tab reacts to the pending entry while it still has the draft.
  await clearEditor(editor);
  const entryId = useInboxChatsStore.getState().addPendingEvent(chatId, threadId, payload);
  await deliverPendingEvent(threadId, entryId, payload);
}

/** Sends the composer's text, then its files; a failure of one doesn't stop the other. */
export function useSendChatMessage(
  editor: LexicalEditor,
  chatId: string,
  threadId: string,
  visibility: EventVisibility,
) {
  const [isSending, setIsSending] = useState(false);
  const { files, removeFile } = useFileUpload();

  async function sendMessage(): Promise<void> {
    setIsSending(true);
    try {
      if (getEditorText(editor).trim()) {
        await sendTextMessage(editor, chatId, threadId, visibility).catch((error: unknown) => {
          // The pending entry in the thread already shows the failure.
          logError("Failed to send a message:", error);
        });
      }
      const sendableFiles = getSendableFiles(files);
      if (sendableFiles.length > 0) {
        await sendFileMessages({ chatId, visibility, files: sendableFiles, removeFile }).catch((error: unknown) => {
          logError("Failed to send a file:", error);
          showToast({ kind: "error", content: "Couldn't send the file" });
        });
      }
    } catch (error) {
      logError("Failed to send from the composer:", error);
      showToast({ kind: "error", content: "Couldn't send the message" });
    } finally {
      setIsSending(false);
    }
  }

  return { sendMessage, isSending };
}
