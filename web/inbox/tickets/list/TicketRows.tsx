/*
 * Renders the ids of the list as virtual rows and connects them to focus, keyboard navigation,
 * paging and the remembered scroll position. Before the virtual list first mounts, pages are
 * loaded until the remembered position can be reached, with a skeleton in the meantime. After
 * that, reaching the end requests the next page and the footer reports its progress or failure.
 * Keyboard and focus handling share one scroll function, which moves the list only when the row
 * isn't fully in view.
 */
import { useCallback, useEffect } from "react";
import type { CalculateViewLocation } from "react-virtuoso";
import { Button } from "@/design-system/button/Button";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { Loader } from "@/design-system/loader/Loader";
import { useLatest } from "@/foundation/react/use-latest";
import { REFETCHED_PAGES } from "@/services/fernholt/tickets/tickets.list";
import { focusMessageBox } from "@/stores/message-boxes";
import { ChatListSkeleton } from "../../chats/list/ChatListSkeleton";
import { useRowFocus } from "../../list/use-row-focus";
import { VirtualRows } from "../../list/VirtualRows";
import { useOpenTicketId } from "../navigation/use-open-ticket-id";
import { useTicketNavigation } from "../navigation/use-ticket-navigation";
import { useTicketView } from "../views/use-ticket-view";
import { ROW_HEIGHT, TicketColumnListItem } from "./row/TicketColumnListItem";
import styles from "./TicketColumnList.module.css";
import type { TicketInfiniteList } from "./use-ticket-infinite-list";
import { useTicketListKeyboardNavigation } from "./use-ticket-list-keyboard-navigation";
import type { useViewScrollSnapshot } from "./use-view-scroll-snapshot";

const OVERSCAN = 220;
const SCROLL_MARGIN = 8;

/**
 * Keeps a row and its margin inside the viewport with the smallest movement. In a viewport from
 * 100 to 500, a row starting at 105 counts as cut off (105 - 8 < 100) and is aligned to the start.
 * One ending at 495 also counts (495 + 8 > 500) and is aligned to the end. Null leaves the scroll
 * position alone.
 */
const keepRowVisible: CalculateViewLocation = ({
  itemTop,
  itemBottom,
  viewportTop,
  viewportBottom,
  locationParams,
}) => {
  if (itemTop - SCROLL_MARGIN < viewportTop) return { ...locationParams, align: "start", offset: -SCROLL_MARGIN };
  if (itemBottom + SCROLL_MARGIN > viewportBottom) return { ...locationParams, align: "end", offset: SCROLL_MARGIN };
  return null;
};

function Footer({ list }: { list: TicketInfiniteList }) {
  // Fetching is checked before the error, so a retry replaces the button with the loader.
  if (!list.isFetchingNextPage && !list.isNextPageError) return null;
  return (
    <div className={styles.footer}>
      {list.isFetchingNextPage ? (
        <Loader size="sm" />
      ) : (
        <Button size="sm" onClick={list.fetchNextPage}>
          Couldn't load more. Try again
        </Button>
      )}
    </div>
  );
}

interface TicketRowsProps {
  list: TicketInfiniteList;
  scroll: ReturnType<typeof useViewScrollSnapshot>;
  scrollerRef: (scroller: HTMLElement | Window | null) => void;
}

/** The virtual list of the column layout. */
export function TicketRows({
  list,
  scroll: { listRef, restoreStateFrom, onIsScrolling },
  scrollerRef,
}: TicketRowsProps) {
  const { ids, listKey, hasNextPage, fetchNextPage } = list;
  const { viewParam } = useTicketView();
  const selectedId = useOpenTicketId();
  const { navigateToTicketDetails } = useTicketNavigation();
  // Read through a ref so that open doesn't depend on the selection. Otherwise each change of
  // ticket would hand a new callback to the rendered rows.
  const openId = useLatest(selectedId);
  const open = useCallback(
    (id: string) => {
      if (id === openId.current) focusMessageBox();
      else navigateToTicketDetails(id, { preserveParams: true });
    },
    [openId, navigateToTicketDetails],
  );
  const scrollToIndex = (index: number) =>
    listRef.current?.scrollIntoView({ index, calculateViewLocation: keepRowVisible });
  // Only the row of tabStopId gets tabIndex 0 and the others get -1, so the list takes a single
  // stop in the tab order.
  const { tabStopId, containerProps, rowRef } = useRowFocus(ids, selectedId, scrollToIndex);
  useTicketListKeyboardNavigation(ids, {
    selectedId,
    hasNextPage,
    fetchNextPage,
    scrollToIndex,
  });

  // After a reload the remembered position can lie beyond the first page.
  const needsMoreRows =
    restoreStateFrom !== undefined &&
    restoreStateFrom.scrollTop + window.innerHeight > ids.length * ROW_HEIGHT &&
    hasNextPage &&
    list.pageCount < REFETCHED_PAGES &&
    !list.isNextPageError &&
    !listRef.current;
  // Requests one page per run. When a fetch ends, isFetchingNextPage changes and the effect runs
  // again, until the rows are tall enough, the pages run out, REFETCHED_PAGES is reached or a page
  // fails. A mounted list also ends it, so rows on screen never give way to the skeleton.
  useEffect(() => {
    if (needsMoreRows && !list.isFetchingNextPage) void fetchNextPage();
  }, [needsMoreRows, list.isFetchingNextPage, fetchNextPage]);
  // Has to come after the hooks, which must run on every render. Mounting the list too early would
  // restore a position that its rows can't fill yet.
  if (needsMoreRows) return <ChatListSkeleton />;

  return (
    <div className={styles.rows} {...containerProps}>
      <VirtualRows
        key={viewParam + listKey}
        ref={listRef}
        scrollerRef={scrollerRef}
        ids={ids}
        footer={<Footer list={list} />}
        defaultItemHeight={ROW_HEIGHT}
        increaseViewportBy={OVERSCAN}
        restoreStateFrom={restoreStateFrom}
        isScrolling={onIsScrolling}
        endReached={fetchNextPage}
        renderRow={(id) => (
          <div ref={rowRef} className={styles.row} data-row={id}>
            <ContentBoundary>
              <TicketColumnListItem
                ticketID={id}
                isSelected={id === selectedId}
                tabIndex={id === tabStopId ? 0 : -1}
                onOpen={open}
              />
            </ContentBoundary>
          </div>
        )}
      />
    </div>
  );
}
