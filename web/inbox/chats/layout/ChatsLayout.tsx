import { type ReactNode, Suspense } from "react";
import { useLocation, useParams } from "react-router";
import { ChatFeedSkeleton } from "@/conversation/ChatFeedSkeleton";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import type { ChatViewType } from "@/services/agent-chat/chat.types";
import { ACTIVE_CHATS_REQUEST, useSuspenseChatList } from "@/services/agent-chat/chats/chat-lists";
import { chatSummaryQuery } from "@/services/agent-chat/chats/chat-summaries";
import { trackSharedChatLinkOpened } from "@/services/analytics/chats/shared-chat-link";
import { useIsLeft } from "@/stores/message-boxes";
import { OpenChatDetails } from "../details/OpenChatDetails";
import { ChatList } from "../list/ChatList";
import { ChatListHeader } from "../list/ChatListHeader";
import { useFirstChatOfView } from "../list/use-first-chat-of-view";
import { useNextChatNavigation } from "../list/use-next-chat-navigation";
import { ChatFeedEmptyState } from "./ChatFeedEmptyState";
import { ChatHeader } from "./ChatHeader";
import { ChatsColumnsLayout } from "./ChatsColumnsLayout";

interface ChatsLayoutProps {
  view: ChatViewType;
  /** The open chat. */
  children: ReactNode;
}

/** Cached chats share one boundary, so that the composer stays mounted. Any other shows the skeleton at once. */
function OpenChatBoundary({ chatId = "", children }: { chatId: string | undefined; children: ReactNode }) {
  const isCached = chatSummaryQuery.useQuery(chatId, { enabled: false }).isSuccess;
  if (useIsLeft(chatId)) return <ChatFeedSkeleton />;
  return (
    <Suspense key={isCached ? undefined : chatId} fallback={<ChatFeedSkeleton />}>
      {children}
    </Suspense>
  );
}

/** Apart from the list, which a narrow window doesn't show beside a chat, and from the layout, since it renders often. */
function NextChatNavigation({ view }: { view: ChatViewType }) {
  useNextChatNavigation(view);
  return null;
}

/** A chat section: its list, and the chat that is open beside it. */
export function ChatsLayout({ view, children }: ChatsLayoutProps) {
  const { chatId } = useParams();
  const { pathname, search } = useLocation();
  useMountEffect(() => trackSharedChatLinkOpened(pathname, search));
  // Waits for the first open chats. The lists read them from the cache.
  useSuspenseChatList(ACTIVE_CHATS_REQUEST);
  const { firstChatId, isResolving } = useFirstChatOfView(view, chatId);
  const isEmpty = !chatId && !firstChatId && !isResolving;

  return (
    <>
      <NextChatNavigation view={view} />
      <ChatsColumnsLayout
        isEmpty={isEmpty}
        rightNode={chatId && <OpenChatDetails />}
        leftNode={
          <>
            {!isEmpty && <ChatListHeader view={view} />}
            <ChatList view={view} firstChatId={firstChatId} />
          </>
        }
      >
        {isEmpty ? (
          <ChatFeedEmptyState headerComponent={<ChatListHeader view={view} isEmpty />} view={view} />
        ) : (
          <>
            {chatId && <ChatHeader chatId={chatId} />}
            <OpenChatBoundary chatId={chatId}>{children}</OpenChatBoundary>
          </>
        )}
      </ChatsColumnsLayout>
    </>
  );
}
