/*
 * Shows a view's list, the open ticket's conversation from the nested route and its details in
 * columns. One list result feeds both the list column and the hooks that open the first or next
 * ticket, so they all work from the same IDs. Without an open ticket, filter or search, an empty
 * list gives way to a full-page empty or error screen.
 */
import { Outlet } from "react-router";
import { ChatFeedSkeleton } from "@/conversation/ChatFeedSkeleton";
import { TicketDetailsColumn } from "../details/TicketDetailsColumn";
import { TicketListErrorPage } from "../errors/TicketListErrorPage";
import { useTicketFilters } from "../filters/use-ticket-filters";
import { TicketViewEmptyPage } from "../list/empty/TicketViewEmptyPage";
import { TicketColumnList } from "../list/TicketColumnList";
import { useTicketInfiniteList } from "../list/use-ticket-infinite-list";
import { useOpenTicketId } from "../navigation/use-open-ticket-id";
import { TicketColumnsFrame } from "./TicketColumnsFrame";
import styles from "./TicketLayout.module.css";
import { useDisplayedTicketPin } from "./use-displayed-ticket-pin";
import { useOpenFirstTicket } from "./use-open-first-ticket";
import { useOpenNextTicketOnRequest } from "./use-open-next-ticket-on-request";

export function TicketColumnLayout() {
  const ticketID = useOpenTicketId();
  const list = useTicketInfiniteList();
  const { hasFiltersOrSearchApplied } = useTicketFilters();
  useDisplayedTicketPin(ticketID);
  useOpenFirstTicket(list.ids);
  useOpenNextTicketOnRequest(list.ids);

  // A list that is still loading doesn't count as empty, which keeps the empty page from flashing
  // up before the first results.
  const isEmpty = !list.displayLoadingState && list.ids.length === 0;
  // An open ticket keeps its columns: a link can lead to one that the list doesn't hold.
  if (isEmpty && !ticketID && !hasFiltersOrSearchApplied) {
    return (
      <main className={styles["tickets-full-page-empty-state"]} data-testid="tickets-full-page-empty-state">
        {list.error ? <TicketListErrorPage error={list.error} onRetry={list.refetch} /> : <TicketViewEmptyPage />}
      </main>
    );
  }
  // Without a ticket but with rows present or loading, useOpenFirstTicket may soon fill the
  // middle, so skeletons hold its place. With an empty filtered list this is false and the details
  // column is left out.
  const isSkeletonMode = !ticketID && !isEmpty;
  return (
    <TicketColumnsFrame
      leftNode={<TicketColumnList list={list} />}
      rightNode={(ticketID || isSkeletonMode) && <TicketDetailsColumn ticketID={ticketID} />}
    >
      {isSkeletonMode ? <ChatFeedSkeleton /> : <Outlet />}
    </TicketColumnsFrame>
  );
}
