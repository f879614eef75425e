import { useEffect } from "react";
import { useParams } from "react-router";
import { Redirect } from "@/routing/Redirect";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { getChatType } from "@/services/agent-chat/chats/chat-type";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { ChatThreadContent } from "./ChatThreadContent";
import { useSampleChatAccessGuard } from "./use-sample-chat-access-guard";

/** The chat selected by the URL. */
export function ChatThreadScreen() {
  const { chatId = "", threadId = "" } = useParams();
  const { data: chat } = chatSummaryQuery.useSuspenseQuery(chatId);
  const redirect = useSampleChatAccessGuard(chat, threadId);

  // The list that it was opened from keeps it until the agent goes elsewhere.
  useEffect(() => useInboxChatsStore.getState().setCurrentlyDisplayedChat(chatId, getChatType(chatId)), [chatId]);
  useEffect(() => useInboxChatsStore.getState().removeCurrentlyDisplayedChat, []);

  if (redirect) return <Redirect to={redirect} />;
  // The URL may name an older thread, but new messages and read receipts belong to the newest.
  return <ChatThreadContent chat={chat} threadId={chat.last_thread_summary.id} />;
}
