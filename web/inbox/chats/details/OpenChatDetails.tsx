import { useParams } from "react-router";
import type { ChatSummary } from "@/services/agent-chat/chat.types";
import { isLive } from "@/services/agent-chat/chats/chat-state";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { ChatDetailsColumn } from "./ChatDetailsColumn";

const getOpenThreadId = (chat: ChatSummary) => (isLive(chat) ? chat.last_thread_summary.id : null);

/** The details of the chat in the URL: of its open thread, even when the URL names an older one. */
export function OpenChatDetails() {
  const { chatId = "", threadId } = useParams();
  const { data } = chatSummaryQuery.useSelection(chatId, getOpenThreadId, { enabled: false });
  const currentThreadId = data ?? threadId;
  return currentThreadId && <ChatDetailsColumn chatId={chatId} threadId={currentThreadId} />;
}
