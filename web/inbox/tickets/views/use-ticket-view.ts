import { useLocation, useParams } from "react-router";
import { isAtOrBelow } from "@/foundation/paths/is-at-or-below";
import { TICKETS_PATH } from "@/foundation/paths/ticket-paths";
import { getTicketViewType, TicketViewType } from "@/services/fernholt/views/system-views";
import { ticketViews } from "@/services/fernholt/views/views.list";

export const TicketViewMode = { Tickets: "tickets", Search: "search" } as const;

/** The view that the route names. Outside the ticket list routes it is All. */
export function useTicketView() {
  const { pathname } = useLocation();
  const params = useParams();
  const viewParam = (isAtOrBelow(pathname, TICKETS_PATH) && params.view) || TicketViewType.All;
  const viewType = getTicketViewType(viewParam);
  const isCustom = viewType === TicketViewType.Custom;
  const { data: view, isError } = ticketViews.record.useQuery(viewParam, { enabled: isCustom, retry: false });
  return {
    viewMode: isAtOrBelow(pathname, `${TICKETS_PATH}/search`) ? TicketViewMode.Search : TicketViewMode.Tickets,
    viewType,
    /** The view's segment in the URL: a system view's type or a custom view's ID. */
    viewParam,
    /** True once the custom view is loaded. */
    isCustomView: view !== undefined,
    viewId: view?.ID,
    view,
    isLoading: isCustom && !view && !isError,
    isError: !view && isError,
  };
}
