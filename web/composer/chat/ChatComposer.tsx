import { type InitialConfigType, LexicalComposer } from "@lexical/react/LexicalComposer";
import { useState } from "react";
import { logError } from "@/foundation/observability/log-error";
import { uploadFile } from "@/services/agent-chat/sending/events.upload-file";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { FileUploadProvider } from "../attachments/FileUploadProvider";
import { $setText } from "../editor/editor-text";
import { ChatMessageBox } from "./ChatMessageBox";

interface ChatComposerProps {
  chatId: string;
  threadId: string;
  onFocus: () => void;
}

async function storeFile(file: File) {
  const { url } = await uploadFile({ file });
  return { bucketUrl: url };
}

/** The message box of one thread, with the editor that it and the suggestions around it share. */
export function ChatComposer(props: ChatComposerProps) {
  const { threadId } = props;
  const [config] = useState((): InitialConfigType => {
    const draft = useInboxChatsStore.getState().draftMessages[threadId] ?? "";
    return {
      namespace: "ChatMessageBox",
      onError: (error) => logError("Error in the message editor:", error),
      editorState: () => $setText(draft),
    };
  });
  return (
    <LexicalComposer initialConfig={config}>
      <FileUploadProvider onUpload={storeFile} mode="resizeImages">
        <ChatMessageBox {...props} />
      </FileUploadProvider>
    </LexicalComposer>
  );
}
