import { type ReactNode, Suspense } from "react";
import { useParams } from "react-router";
import { ChatFeedSkeleton } from "@/conversation/ChatFeedSkeleton";
import type { ChatViewType } from "@/services/agent-chat/chat.types";
import { ChatList } from "../list/ChatList";
import { ChatListHeader } from "../list/ChatListHeader";
import { useFirstChatOfView } from "../list/use-first-chat-of-view";
import { useActiveChatIds } from "../use-active-chats";
import { ChatFeedEmptyState } from "./ChatFeedEmptyState";
import { ChatHeader } from "./ChatHeader";
import { ChatsColumnsLayout } from "./ChatsColumnsLayout";

interface ChatsLayoutProps {
  view: ChatViewType;
  /** The open chat. */
  children: ReactNode;
}

/** A chat section: its list, and the chat that is open beside it. */
export function ChatsLayout({ view, children }: ChatsLayoutProps) {
  const { chatId } = useParams();
  useActiveChatIds();
  const { firstChatId, isResolving } = useFirstChatOfView(view);
  const isEmpty = !chatId && !firstChatId && !isResolving;

  return (
    <ChatsColumnsLayout
      isEmpty={isEmpty}
      leftNode={
        <>
          {!isEmpty && <ChatListHeader view={view} />}
          <ChatList view={view} />
        </>
      }
    >
      {isEmpty ? (
        <ChatFeedEmptyState headerComponent={<ChatListHeader view={view} isEmpty />} view={view} />
      ) : (
        <>
          {chatId && <ChatHeader chatId={chatId} view={view} />}
          <Suspense key={chatId} fallback={<ChatFeedSkeleton />}>
            {children}
          </Suspense>
        </>
      )}
    </ChatsColumnsLayout>
  );
}
