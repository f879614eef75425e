import { ChatFeedSkeleton } from "@/conversation/ChatFeedSkeleton";
import { ChatListSkeleton } from "../../chats/list/ChatListSkeleton";
import { TicketColumnsFrame } from "./TicketColumnsFrame";

export function TicketLayoutSkeleton() {
  return (
    <TicketColumnsFrame leftNode={<ChatListSkeleton />}>
      <ChatFeedSkeleton />
    </TicketColumnsFrame>
  );
}
