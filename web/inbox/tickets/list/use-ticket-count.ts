import { useTicketListCounter } from "@/services/fernholt/views/view-counters";
import { useTicketFilters } from "../filters/use-ticket-filters";
import { useTicketView } from "../views/use-ticket-view";

/** The view's live counter; null when it has none, or when filters make the list on screen differ from the view. */
export function useLiveTicketCount(): number | null {
  const liveCount = useTicketListCounter(useTicketView().viewParam);
  return useTicketFilters().shouldIgnoreRealtimeCounter ? null : liveCount;
}

export const useTicketCount = (totalTickets: number): number => useLiveTicketCount() ?? totalTickets;
