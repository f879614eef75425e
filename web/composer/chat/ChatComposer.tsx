import { memo } from "react";
import { uploadFile } from "@/services/agent-chat/sending/events.upload-file";
import { FileUploadProvider } from "../attachments/FileUploadProvider";
import { ActionPlacementProvider } from "../toolbar/action-placement";
import { ChatEditor, ChatScope } from "./ChatEditor";
import { ChatMessageBox } from "./ChatMessageBox";
import { chatAttachments } from "./sending/chat-attachments";
import { ChatSuggestions } from "./suggestions/ChatSuggestions";

interface ChatComposerProps {
  chatId: string;
  threadId: string;
  onFocus: () => void;
}

async function storeFile(file: File) {
  const { url } = await uploadFile({ file });
  return { bucketUrl: url };
}

/**
 * The message box of the open chat. Don't key it by the chat: it stays mounted and keeps the chats apart itself.
 * Memoized, since the chat around it renders for every message.
 */
export const ChatComposer = memo(function ChatComposer(props: ChatComposerProps) {
  const { chatId, threadId } = props;
  return (
    <ChatEditor chatId={chatId} threadId={threadId}>
      <ChatScope>
        <ChatSuggestions chatId={chatId} threadId={threadId} />
      </ChatScope>
      <FileUploadProvider store={chatAttachments} scope={chatId} onUpload={storeFile} mode="resizeImages">
        <ActionPlacementProvider>
          <ChatMessageBox {...props} />
        </ActionPlacementProvider>
      </FileUploadProvider>
    </ChatEditor>
  );
});
