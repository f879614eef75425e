/*
 * Shows the number of tickets below the table and, for more than one page, the page navigator. A
 * live count, when there is one, replaces the total that came with the list and is also used to
 * work out the pages again. A marker warns when the results may be incomplete.
 */
import { Icon } from "@/design-system/icon/Icon";
import { PageNavigator } from "@/design-system/page-navigator/PageNavigator";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { formatNumber, formatToCompact, plural } from "@/foundation/format/numbers";
import { Warning } from "@/icons/lib/Warning";
import type { TicketPagedList } from "../list/paged/use-ticket-list";
import { UndeliveredIndicator } from "../list/UndeliveredIndicator";
import { useLiveTicketCount } from "../list/use-ticket-count";
import styles from "./TicketTable.module.css";

/**
 * Used for the page count and by the navigator, so the two agree on where a page ends.
 */
const RECORDS_PER_PAGE = 40;
const LIMITED_TEXT = "Search results may be limited. Try a more specific phrase to get better matches.";

export function TicketPagination({ list }: { list: TicketPagedList }) {
  const liveCount = useLiveTicketCount();
  // Comes before the check for metadata, or a failed load without any would show the skeleton as
  // if it were still loading.
  if (list.isError) return null;
  if (!list.paginationMetadata) {
    return (
      <div className={styles["tickets-pagination"]}>
        <SkeletonText animated width={80} />
      </div>
    );
  }
  const { totalTickets, totalPages, currentPage, accurateResults } = list.paginationMetadata;
  // `??` keeps a live count of 0, which hides the pagination below even if the loaded total is
  // higher.
  const count = liveCount ?? totalTickets;
  // A live count of 81 gives ceil(81 / 40) = 3 pages. One of 40 gives 1, for which no navigator is
  // shown.
  const pageCount = liveCount === null ? totalPages : Math.ceil(liveCount / RECORDS_PER_PAGE);
  if (count === 0) return null;
  return (
    <div className={styles["tickets-pagination"]}>
      <div className={styles["tickets-pagination__count"]}>
        <Text size="sm" bold role="status" aria-live="polite" aria-label={`Total ticket count: ${count}`}>
          {liveCount === null ? formatToCompact(count) : formatNumber(count)} {plural(count, "ticket", "tickets")}
        </Text>
        <UndeliveredIndicator />
        {!accurateResults && (
          <Tooltip
            portal
            kind="invert"
            placement="top-start"
            focusableTrigger
            triggerClassName={styles.marker}
            triggerRenderer={
              <Icon source={Warning} size="small" color={DesignToken.ContentBasicWarning} aria-label={LIMITED_TEXT} />
            }
          >
            {LIMITED_TEXT}
          </Tooltip>
        )}
      </div>
      {pageCount > 1 && (
        <PageNavigator
          aria-label="Tickets pagination navigation"
          currentPage={currentPage}
          totalRecords={count}
          recordsPerPage={RECORDS_PER_PAGE}
          onPageChange={list.onPageChange}
        />
      )}
    </div>
  );
}
