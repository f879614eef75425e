import { useEffect } from "react";
import { useTicketFilters } from "../../filters/use-ticket-filters";

export interface PaginationMetadata {
  totalPages: number;
  totalTickets: number;
  /** False when the service has cut a search short. */
  accurateResults: boolean | null;
  currentPage: number;
}

/** The page to show in place of one that no longer exists. */
function getCorrectedPage(page: number, { totalPages, accurateResults }: PaginationMetadata, isEmpty: boolean) {
  // The totals of a search that was cut short can't be trusted in either direction.
  if (accurateResults === false) return isEmpty ? 1 : page;
  return Math.max(1, Math.min(page, totalPages));
}

interface PageCorrectionOptions {
  isListSettled: boolean;
  paginationMetadata: PaginationMetadata | null;
  isEmptyPage: boolean;
}

export function useTicketListPageCorrection({ isListSettled, paginationMetadata, isEmptyPage }: PageCorrectionOptions) {
  const { filters, setFilter } = useTicketFilters();
  const { page = 1 } = filters;
  const target = isListSettled && paginationMetadata ? getCorrectedPage(page, paginationMetadata, isEmptyPage) : page;
  useEffect(() => {
    if (target === page) return;
    setFilter("page", target > 1 ? target : undefined, undefined, { replace: true, skipAnalytics: true });
  }, [target, page, setFilter]);
}
