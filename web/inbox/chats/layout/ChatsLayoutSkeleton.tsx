/*
 * Gives a loading chat section the same columns as a loaded one, with placeholders for the list
 * and the conversation. The list's header is the real component in its loading state, so the
 * arrival of the chats doesn't change the frame around them.
 */
import { ChatFeedSkeleton } from "@/conversation/ChatFeedSkeleton";
import { useFirstScreenHold } from "@/routing/first-screen/use-first-screen-hold";
import type { ChatViewType } from "@/services/agent-chat/chat.types";
import { ChatListHeader } from "../list/ChatListHeader";
import { ChatListSkeleton } from "../list/ChatListSkeleton";
import { ChatsColumnsLayout } from "./ChatsColumnsLayout";

/** The loading skeleton of a chat section. */
export function ChatsLayoutSkeleton({ view }: { view: ChatViewType }) {
  useFirstScreenHold();
  return (
    <ChatsColumnsLayout
      leftNode={
        <>
          <ChatListHeader view={view} isLoading />
          <ChatListSkeleton />
        </>
      }
    >
      <ChatFeedSkeleton />
    </ChatsColumnsLayout>
  );
}
