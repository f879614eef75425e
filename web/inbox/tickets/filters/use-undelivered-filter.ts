/*
 * Treats the undelivered filter as a move between two views: applying it opens Undelivered,
 * removing it opens All. Whether it is active follows from the current view type, so there is no
 * flag to keep in step.
 */
import { useLocation } from "react-router";
import { TicketViewType } from "@/services/fernholt/views/system-views";
import { useTicketNavigation } from "../navigation/use-ticket-navigation";
import { TicketViewMode, useTicketView } from "../views/use-ticket-view";

/** Undelivered is a view of its own, but the agent sees it as a filter of the All view. */
export function useUndeliveredFilter() {
  const { viewType, viewMode } = useTicketView();
  const { search } = useLocation();
  const { navigateToTicketList } = useTicketNavigation();

  function show(view: TicketViewType, replace: boolean): void {
    const params = new URLSearchParams(search);
    // A page number counts within the list being left, so it is dropped while the other parameters
    // carry over.
    params.delete("page");
    navigateToTicketList(view, { params, replace, searchRoute: viewMode === TicketViewMode.Search });
  }

  return {
    isUndeliveredFilterActive: viewType === TicketViewType.Undelivered,
    canApplyUndeliveredFilter: viewType === TicketViewType.All,
    applyUndeliveredFilter: () => show(TicketViewType.Undelivered, false),
    removeUndeliveredFilter: () => show(TicketViewType.All, true),
  };
}
