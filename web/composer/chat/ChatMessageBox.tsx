import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { getCustomerName } from "@/services/agent-chat/customers/customer-name";
import { TextTrimPlugin } from "../editor/TextTrimPlugin";
import { ChatScope } from "./ChatEditor";
import { ChatMessageBoxToolbar } from "./ChatMessageBoxToolbar";
import { MessageBoxFrame } from "./MessageBoxFrame";
import { TypingPlugin } from "./TypingPlugin";
import { useChatEditorMode } from "./use-chat-editor-mode";
import { useComposerCleanUp } from "./use-composer-clean-up";

interface ChatMessageBoxProps {
  chatId: string;
  threadId: string;
  onFocus: () => void;
}

const NOTE_PLACEHOLDERS = ["Write a note that only your team sees", "Write a note", "Note"] as const;

/** Where an agent answers the customer of a chat, or leaves a note for the team. */
export function ChatMessageBox({ chatId, threadId, onFocus }: ChatMessageBoxProps) {
  const { data: summary } = chatSummaryQuery.useQuery(chatId);
  const { mode, setMode, isSupervised, isInternalNote } = useChatEditorMode(chatId, threadId);
  const customerName = summary ? getCustomerName(summary) : "the customer";
  useComposerCleanUp(threadId);

  return (
    <MessageBoxFrame
      isInternalNote={isInternalNote}
      placeholders={
        isInternalNote ? NOTE_PLACEHOLDERS : [`Write a message to ${customerName}`, "Write a message", "Message"]
      }
      onFocusChange={(isFocused) => isFocused && onFocus()}
      plugins={
        <ChatScope>
          <TypingPlugin chatId={chatId} threadId={threadId} isInternalNote={isInternalNote} />
          <TextTrimPlugin />
        </ChatScope>
      }
      toolbar={
        <ChatMessageBoxToolbar
          chatId={chatId}
          threadId={threadId}
          mode={mode}
          onModeChange={setMode}
          isInternalNote={isInternalNote}
          isMessageModeDisabled={isSupervised}
          disabled={false}
        />
      }
    />
  );
}
