/*
 * Works out the page count and the visible range from the props and offers a button for each
 * direction. It keeps no page of its own: a click only asks for the neighbouring page, and the
 * label moves when the parent passes the new `currentPage`.
 */
import { ChevronLeft } from "@/icons/lib/ChevronLeft";
import { ChevronRight } from "@/icons/lib/ChevronRight";
import { Button } from "../button/Button";
import { Text } from "../text/Text";
import styles from "./PageNavigator.module.css";

interface PageNavigatorProps {
  /** Counts from 1. */
  currentPage: number;
  totalRecords: number;
  recordsPerPage: number;
  onPageChange: (page: number) => void;
  /** Says which records show, as in "21–40 of 95". */
  showRangeLabel?: boolean;
  "aria-label"?: string;
}

/** Pagination controls. */
export function PageNavigator({
  currentPage,
  totalRecords,
  recordsPerPage,
  onPageChange,
  showRangeLabel = false,
  "aria-label": label = "Pages",
}: PageNavigatorProps) {
  // A part-filled page counts as a whole one: 95 / 20 = 4.75 gives 5. An empty list still has one
  // page.
  const pageCount = Math.max(1, Math.ceil(totalRecords / recordsPerPage));
  // The cap matters for an empty list, where page 1 would otherwise start at record 1 of 0.
  const first = Math.min((currentPage - 1) * recordsPerPage + 1, totalRecords);
  // On page 5 of 95 records, 5 * 20 = 100 is cut to 95.
  const last = Math.min(currentPage * recordsPerPage, totalRecords);
  return (
    <nav aria-label={label} className={styles["page-navigator"]}>
      <Button
        kind="plain"
        size="sm"
        icon={ChevronLeft}
        aria-label="Previous page"
        disabled={currentPage <= 1}
        onClick={() => onPageChange(currentPage - 1)}
      />
      <Text size="sm" aria-live="polite" className={styles["page-navigator__label"]}>
        {showRangeLabel ? `${first}–${last} of ${totalRecords}` : `Page ${currentPage} of ${pageCount}`}
      </Text>
      <Button
        kind="plain"
        size="sm"
        icon={ChevronRight}
        aria-label="Next page"
        disabled={currentPage >= pageCount}
        onClick={() => onPageChange(currentPage + 1)}
      />
    </nav>
  );
}
