/*
 * Draws the ticket list column from the one list object that its parent passes in. The header's
 * filter menu reports a chosen filter here, and the chips below receive it until they reset it.
 * Inside the bulk selection provider, a toolbar shows either the counter and sort toggle or the
 * bulk actions, and below it come the rows or whatever stands in for them. The rows hand their
 * scroller to a width hook, whose result limits the bulk actions to the width of the content.
 */
import { useState } from "react";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { ChatListSkeleton } from "../../chats/list/ChatListSkeleton";
import { ColumnBulkSelectionProvider, useColumnBulkSelection } from "../bulk/ColumnBulkSelection";
import { TicketColumnBulkActions } from "../bulk/TicketColumnBulkActions";
import { TicketListErrorPage } from "../errors/TicketListErrorPage";
import { ActiveTicketFilterChips } from "../filters/chips/ActiveTicketFilterChips";
import type { TicketFilterId } from "../filters/ticket-filter-keys";
import { useTicketFilters } from "../filters/use-ticket-filters";
import { TicketSearchBar } from "../search/TicketSearchBar";
import { TicketSearchEmptyState } from "../search/TicketSearchEmptyState";
import { useTicketView } from "../views/use-ticket-view";
import { TicketListEmptyState } from "./empty/TicketListEmptyState";
import styles from "./TicketColumnList.module.css";
import { TicketColumnListHeader } from "./TicketColumnListHeader";
import { TicketColumnSortToggle } from "./TicketColumnSortToggle";
import { TicketRows } from "./TicketRows";
import { UndeliveredIndicator } from "./UndeliveredIndicator";
import { useScrollerContentWidth } from "./use-scroller-content-width";
import { useTicketCount } from "./use-ticket-count";
import type { TicketInfiniteList } from "./use-ticket-infinite-list";
import { useViewScrollSnapshot } from "./use-view-scroll-snapshot";

/**
 * While the list loads, a skeleton stands in for the count. After an error the box stays empty, so
 * no number appears above the error page.
 */
function Counter({ list }: { list: TicketInfiniteList }) {
  const count = useTicketCount(list.totalTicketsCount);
  return (
    <div className={styles.counter} data-testid="ticket-list-counter-label">
      {list.displayLoadingState && <SkeletonText width={80} animated />}
      {!list.displayLoadingState && !list.error && (
        <>
          <Text size="sm" bold>
            Tickets {count}
          </Text>
          <UndeliveredIndicator compact />
        </>
      )}
    </div>
  );
}

/**
 * Has to be rendered inside ColumnBulkSelectionProvider, as it is below, because it takes bulk
 * mode from there.
 */
function Toolbar({ list, contentWidth }: { list: TicketInfiniteList; contentWidth: number | undefined }) {
  if (useColumnBulkSelection().bulkModeActive) return <TicketColumnBulkActions maxWidth={contentWidth} />;
  return (
    <div className={styles.toolbar}>
      <Counter list={list} />
      <TicketColumnSortToggle disabled={list.displayLoadingState} />
    </div>
  );
}

/** The list column: header, search, filters, counter and rows. */
export function TicketColumnList({ list }: { list: TicketInfiniteList }) {
  // Also the key of the search bar: another view mounts a new bar, so local state of the old one
  // doesn't carry over.
  const { viewParam } = useTicketView();
  const { filters } = useTicketFilters();
  const [activeFilter, setActiveFilter] = useState<TicketFilterId | null>(null);
  const scroll = useViewScrollSnapshot({ viewId: viewParam, listKey: list.listKey });
  const { contentWidth, scrollerRef } = useScrollerContentWidth();

  // The order decides what wins. Loading hides an error, and an error hides rows that are still
  // held in ids. The empty states are reached only when loading has ended without an error and ids
  // is empty.
  function renderRows() {
    if (list.displayLoadingState) return <ChatListSkeleton />;
    if (list.error) return <TicketListErrorPage error={list.error} onRetry={list.refetch} />;
    if (list.ids.length > 0) return <TicketRows list={list} scroll={scroll} scrollerRef={scrollerRef} />;
    // Only a search text leads to the search state. Other filters without results go to
    // TicketListEmptyState, which chooses its own wording for them.
    return filters.query ? <TicketSearchEmptyState accurateResults={list.accurateResults} /> : <TicketListEmptyState />;
  }

  return (
    <div className={styles.list}>
      <TicketColumnListHeader onFilterSelect={setActiveFilter} />
      <div className={styles["ticket-list__search-bar"]}>
        <TicketSearchBar key={viewParam} />
      </div>
      <div className={styles["filter-tags"]}>
        <ActiveTicketFilterChips activeFilter={activeFilter} resetActiveFilter={() => setActiveFilter(null)} />
      </div>
      <ColumnBulkSelectionProvider ids={list.displayLoadingState ? undefined : list.ids}>
        <Toolbar list={list} contentWidth={contentWidth} />
        {renderRows()}
      </ColumnBulkSelectionProvider>
    </div>
  );
}
