import { useLocation } from "react-router";
import { getTicketViewTitle } from "./system-view-list";
import { TicketViewMode, useTicketView } from "./use-ticket-view";

/** The view's name; on the search route, what was searched for. */
export function useTicketListTitle(): string {
  const view = useTicketView();
  const query = new URLSearchParams(useLocation().search).get("query");
  if (view.viewMode !== TicketViewMode.Search) return getTicketViewTitle(view);
  return query ? `Search results for "${query}"` : "Search results";
}
