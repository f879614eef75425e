import { isAtOrBelow } from "@/foundation/paths/is-at-or-below";
import { TICKETS_PATH } from "@/foundation/paths/ticket-paths";
import { getTicketViewType, TicketViewType } from "@/services/fernholt/views/system-views";

const LIST_PATH = new RegExp(`^${TICKETS_PATH}/(?:search/)?([^/?#]+)`);

export const isTicketDetailsPath = (path: string): boolean => isAtOrBelow(path, `${TICKETS_PATH}/details`);
export const isTicketSearchPath = (path: string): boolean => isAtOrBelow(path, `${TICKETS_PATH}/search`);
export const isSystemTicketView = (viewId: string): boolean => getTicketViewType(viewId) !== TicketViewType.Custom;

/** The view whose list or search results a path shows. */
export function getTicketViewOfPath(path: string): string | undefined {
  const view = LIST_PATH.exec(path)?.[1];
  return view === "details" || view === "search" ? undefined : view;
}

/** The view whose navigation item is highlighted. Undelivered has no item, and is part of All; a search has none. */
export function getActiveTicketView(path: string): string | undefined {
  const view = isTicketSearchPath(path) ? undefined : getTicketViewOfPath(path);
  return view === TicketViewType.Undelivered ? TicketViewType.All : view;
}
