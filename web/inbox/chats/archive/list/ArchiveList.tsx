/*
 * Shows the found chats below a bar with their count and the sort toggle, and keeps the open
 * thread in the route. `ArchiveList` picks between skeleton, rows and notice, and hands
 * `ArchiveRows` an `open` function that navigates to a thread. Clicks, shortcut navigation and the
 * automatic opening of the first result go through that function. `ArchiveRows` works from one
 * list of ids, on which focus, shortcuts and scroll requests rely for their indexes. Reaching the
 * end of the rows asks for the next page, and the footer reports how that goes.
 */
import { type ReactNode, useCallback, useEffect, useRef, useState } from "react";
import { useLocation, useNavigate, useParams } from "react-router";
import type { VirtuosoHandle } from "react-virtuoso";
import { Button } from "@/design-system/button/Button";
import { classNames } from "@/design-system/class-names";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { Icon } from "@/design-system/icon/Icon";
import { Loader } from "@/design-system/loader/Loader";
import { ClearSearchButton } from "@/design-system/search-input/ClearSearchButton";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { plural } from "@/foundation/format/numbers";
import { getLoadingAdvice } from "@/foundation/http/api-error";
import { useLatest } from "@/foundation/react/use-latest";
import { useRowsAtRest } from "@/foundation/react/use-rows-at-rest";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { Chats } from "@/icons/lib/Chats";
import { useEntityNavigation } from "@/routing/shortcuts/use-entity-navigation";
import { useIsLeaving } from "@/routing/use-is-leaving";
import { useRowFocus } from "../../../list/use-row-focus";
import { VirtualRows } from "../../../list/VirtualRows";
import { useIsInboxMobile } from "../../../narrow/inbox-mobile-context";
import { ChatListSkeleton } from "../../list/ChatListSkeleton";
import { formatCompactCount } from "../../list/format-compact-count";
import { SortOrderToggle } from "../../list/SortOrderToggle";
import listStyles from "../../list/VirtualChatList.module.css";
import { useArchiveRouteConfig } from "../archive-section";
import { useArchiveFilters } from "../filters/use-archive-filters";
import { countOpenedChat, useIsResearching } from "../promo/chat-topics-promo";
import styles from "./ArchiveList.module.css";
import { ArchiveListItem, TOOLTIP_DELAY } from "./ArchiveListItem";
import { useArchiveScrollRequests } from "./archive-scroll";
import { getListSearch } from "./list-search";
import { type ArchiveSearchResults, useArchiveQuery } from "./use-archive-search-results";

const ROW_HEIGHT = 82;

function FoundCount({ count }: { count: number }) {
  const short = formatCompactCount(count);
  const text = (
    <Text size="sm" bold role="status">
      {plural(count, "Chat", "Chats")} {short}
    </Text>
  );
  // Equal texts mean that nothing was shortened, so a tooltip would add nothing. Otherwise it
  // gives the exact count, such as 12,345 for 12345.
  if (short === String(count)) return text;
  return (
    <Tooltip kind="invert" portal hoverOnDelay={TOOLTIP_DELAY} triggerRenderer={text}>
      {count.toLocaleString("en-US")}
    </Tooltip>
  );
}

/** Returns a stable function that opens a thread. A wide window opens the first one by itself. */
function useOpenThread(firstThreadId: string | undefined) {
  const { basePath } = useArchiveRouteConfig();
  const { threadId: openId } = useParams();
  const { search } = useLocation();
  // These values are read at call time, so `open` doesn't change with the search, the open thread
  // or the research state. The memoized rows receive it as `onOpen` and would otherwise render
  // again at such a change.
  const latest = useLatest({ search, openId, navigate: useNavigate(), isResearching: useIsResearching() });
  const open = useCallback(
    (threadId: string, replace = false) => {
      const { search, openId, navigate, isResearching } = latest.current;
      // Counts chats that the user picks. Automatic opening passes `replace`, and picking the chat
      // that is already open isn't a new one.
      if (isResearching && !replace && threadId !== openId) countOpenedChat();
      void navigate(`${basePath}/${encodeURIComponent(threadId)}${getListSearch(search)}`, { replace });
    },
    [basePath, latest],
  );

  const isLeaving = useIsLeaving();
  const isMobile = useIsInboxMobile();
  // Navigating before the URL has an edit of the filters would undo that edit.
  const { isInUrl } = useArchiveFilters();
  // Opens the first result when the URL names no thread; on mobile the user has to pick one.
  // Replacing the history entry keeps Back from landing on the bare list, which would open the
  // first thread again.
  useEffect(() => {
    if (firstThreadId && !openId && !isMobile && isInUrl && !isLeaving()) open(firstThreadId, true);
  }, [firstThreadId, openId, isMobile, isInUrl, isLeaving, open]);
  return open;
}

function ListFooter({ results }: { results: ArchiveSearchResults }) {
  // While there is a next page the footer shows the loader, even before a request starts. After a
  // failed request it offers a retry, and the loader returns as soon as that retry is fetching.
  if (!results.hasNextPage) return null;
  return (
    <div className={styles.footer}>
      {results.hasNextPageFailed && !results.isFetchingNextPage ? (
        <>
          <Text size="xs">Couldn't load more chats</Text>
          <Button kind="link" size="xs" onClick={results.fetchNextPage}>
            Try again
          </Button>
        </>
      ) : (
        <Loader size="sm" />
      )}
    </div>
  );
}

interface ArchiveRowsProps {
  results: ArchiveSearchResults;
  onOpen: (threadId: string) => void;
  onAtTopChange: (isAtTop: boolean) => void;
}

function ArchiveRows({ results, onOpen, onAtTopChange }: ArchiveRowsProps) {
  const { threadHighlights } = results;
  // Rows, shortcuts, focus and scroll requests must share this list. An index taken from
  // `results.threadIds` could point at another row whenever the two differ.
  const threadIds = useRowsAtRest(results.threadIds);
  const { threadId: openId } = useParams();
  const query = useArchiveQuery();
  const list = useRef<VirtuosoHandle>(null);
  const scrollToRow = (index: number) => list.current?.scrollIntoView({ index });
  const { tabStopId, containerProps, rowRef, revealRow } = useRowFocus(threadIds, openId, scrollToRow);
  useEntityNavigation({
    entityIds: threadIds,
    currentEntityId: openId,
    openEntity(threadId) {
      // A shortcut can reach a thread whose row is out of sight, so the row is also revealed, by
      // its index in the rendered list.
      onOpen(threadId);
      revealRow(threadIds.indexOf(threadId));
    },
  });
  useArchiveScrollRequests((threadId) => {
    const index = threadIds.indexOf(threadId);
    // A thread that isn't among the rows gives -1, and its request is dropped without loading more
    // pages.
    if (index !== -1) list.current?.scrollToIndex({ index, align: "center", behavior: "smooth" });
  });

  // The row of `tabStopId` is in the tab order and the others get -1, so Tab doesn't walk through
  // the whole list. From a thread's highlights a row gets just the excerpt of the `text` field, or
  // undefined if there is none.
  return (
    <div className={listStyles.list} {...containerProps}>
      <VirtualRows
        ref={list}
        ids={threadIds}
        renderRow={(id) => (
          <div ref={rowRef} id={`archive-item-${id}`} className={listStyles.row} data-row={id}>
            <ArchiveListItem
              id={id}
              isSelected={id === openId}
              highlight={threadHighlights[id]?.find(({ field }) => field === "text")?.highlight}
              query={query}
              tabIndex={id === tabStopId ? 0 : -1}
              onOpen={onOpen}
            />
          </div>
        )}
        defaultItemHeight={ROW_HEIGHT}
        increaseViewportBy={200}
        endReached={results.fetchNextPage}
        atTopStateChange={onAtTopChange}
        footer={<ListFooter results={results} />}
      />
    </div>
  );
}

export function ArchiveList({ results, onClear }: { results: ArchiveSearchResults; onClear: () => void }) {
  // Without results this is undefined, which keeps the automatic opening idle.
  const open = useOpenThread(results.threadIds[0]);
  const [isAtTop, setIsAtTop] = useState(true);
  const { customView } = useArchiveRouteConfig();
  const { differFromView } = useArchiveFilters();
  const hasSearch = useArchiveQuery() !== "";
  const hasRows = results.threadIds.length > 0;

  function renderBody(): ReactNode {
    // Rows are checked before the error, so an error doesn't hide threads that the results still
    // hold.
    if (results.isLoading) return <ChatListSkeleton />;
    if (hasRows) return <ArchiveRows results={results} onOpen={open} onAtTopChange={setIsAtTop} />;
    const { isError } = results;
    // An unchanged view with no search has nothing to clear, so this notice has no button. With
    // changed filters or a search term, the general notice below offers to clear them.
    if (!isError && customView && !differFromView && !hasSearch) {
      return (
        <div className={styles.notice}>
          <EmptyState
            centered
            icon={<Icon source={Chats} />}
            title="No chats in this view"
            description="Closed chats that match its filters appear here."
          />
        </div>
      );
    }
    return (
      <div className={styles.notice}>
        <EmptyState
          centered
          icon={<Icon source={isError ? AlertCircle : Chats} />}
          title={isError ? "Couldn't load chats" : "No chats found"}
          description={isError ? getLoadingAdvice(results.error) : "Try other words or fewer filters."}
          actions={
            isError ? (
              <Button size="sm" onClick={results.retry}>
                Try again
              </Button>
            ) : (
              <ClearSearchButton size="sm" onClear={onClear} />
            )
          }
        />
      </div>
    );
  }

  // `isAtTop` keeps its last value when the rows unmount, for example when a new search finds
  // nothing, so the scrolled style also requires rows. The count is left out while loading and
  // after an error, when a number could be mistaken for a result.
  return (
    <>
      <div className={classNames(styles.bar, hasRows && !isAtTop && styles["bar--scrolled"])}>
        <div>{!results.isLoading && !results.isError && <FoundCount count={results.numberOfFoundChats} />}</div>
        <SortOrderToggle view="archive" disabled={results.isFetching} />
      </div>
      {renderBody()}
    </>
  );
}
