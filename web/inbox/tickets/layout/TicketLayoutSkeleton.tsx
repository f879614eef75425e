/*
 * Holds the place of a ticket list in the shape of the agent's layout, as table rows or as
 * columns, so that the page keeps its form when the content arrives.
 */
import { ChatFeedSkeleton } from "@/conversation/ChatFeedSkeleton";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { ChatListSkeleton } from "../../chats/list/ChatListSkeleton";
import { TicketDetailsColumn } from "../details/TicketDetailsColumn";
import { useTicketLayout } from "../navigation/use-ticket-layout";
import { TicketColumnsFrame } from "./TicketColumnsFrame";
import styles from "./TicketLayout.module.css";

export function TicketLayoutSkeleton() {
  // The hook is called on each render before any return, so the order of hooks stays stable.
  if (!useTicketLayout().isColumnLayout) {
    return (
      <div className={styles["table-skeleton"]}>
        <TableSkeleton size="large" rows={12} columns={6} withAvatar />
      </div>
    );
  }
  return (
    <TicketColumnsFrame leftNode={<ChatListSkeleton />} rightNode={<TicketDetailsColumn />}>
      <ChatFeedSkeleton />
    </TicketColumnsFrame>
  );
}
