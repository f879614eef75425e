import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { getCustomerName } from "@/services/agent-chat/customers/customer-name";
import { TextTrimPlugin } from "../editor/TextTrimPlugin";
import { ChatMessageBoxToolbar } from "./ChatMessageBoxToolbar";
import { DraftMessagePlugin } from "./DraftMessagePlugin";
import { MessageBoxFrame } from "./MessageBoxFrame";
import { useChatEditorMode } from "./use-chat-editor-mode";
import { useComposerCleanUp } from "./use-composer-clean-up";
import { useTypingListener } from "./use-typing-listener";

interface ChatMessageBoxProps {
  chatId: string;
  threadId: string;
  onFocus: () => void;
}

const NOTE_PLACEHOLDERS = ["Write a note that only your team sees", "Write a note", "Note"] as const;

/** Where an agent answers the customer of a chat, or leaves a note for the team. */
export function ChatMessageBox({ chatId, threadId, onFocus }: ChatMessageBoxProps) {
  const { data: summary } = chatSummaryQuery.useQuery(chatId);
  const { mode, isSupervised, isInternalNote } = useChatEditorMode(chatId, threadId);
  const customerName = summary ? getCustomerName(summary) : "the customer";
  useTypingListener(chatId, threadId, isInternalNote);
  useComposerCleanUp(threadId);

  return (
    <MessageBoxFrame
      isInternalNote={isInternalNote}
      placeholders={
        isInternalNote ? NOTE_PLACEHOLDERS : [`Write a message to ${customerName}`, "Write a message", "Message"]
      }
      onFocusChange={(isFocused) => isFocused && onFocus()}
      plugins={
        <>
          <DraftMessagePlugin threadId={threadId} />
          <TextTrimPlugin />
        </>
      }
      toolbar={
        <ChatMessageBoxToolbar
          chatId={chatId}
          threadId={threadId}
          mode={mode}
          isInternalNote={isInternalNote}
          isMessageModeDisabled={isSupervised}
          disabled={false}
        />
      }
    />
  );
}
