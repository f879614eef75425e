import { useTicketListCounter } from "@/services/fernholt/views/view-counters";
import { useTicketFilters } from "../filters/use-ticket-filters";
import { useTicketView } from "../views/use-ticket-view";

/** The view's live counter where it counts the list on screen; otherwise the total of the list request. */
export function useTicketCount(totalTickets: number): number {
  const liveCount = useTicketListCounter(useTicketView().viewParam);
  const { shouldIgnoreRealtimeCounter } = useTicketFilters();
  return shouldIgnoreRealtimeCounter ? totalTickets : (liveCount ?? totalTickets);
}
