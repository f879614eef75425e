import type { TicketCursor, TicketFilters } from "./ticket-filters.types";
import type { Ticket, TicketsPage } from "./tickets.types";

/** A cached page holds IDs alone; the tickets are cached under their own keys. */
export type TicketIdsPage = Omit<TicketsPage, "tickets"> & {
  ids: string[];
  /** The connection whose pushes keep the page current. */
  connectionId?: string | null;
};

type SortableTicket = Pick<Ticket, "ID" | "lastMessageAt" | "createdAt">;

/** What lists are sorted by, and the value of a ticket's cursor. */
export const getTicketSortValue = ({ lastMessageAt, createdAt }: SortableTicket): string => lastMessageAt ?? createdAt;

export function isAtOrAfterCursor(
  ticket: SortableTicket | undefined,
  cursor: TicketCursor,
  order: TicketFilters["order"],
): boolean {
  if (!ticket) return false;
  const difference = Date.parse(getTicketSortValue(ticket)) - Date.parse(cursor.value);
  return order === "asc" ? difference >= 0 : difference <= 0;
}

const includesTicket = (pages: TicketIdsPage[], id: string) => pages.some((page) => page.ids.includes(id));

/** Returns the same array when the ticket isn't listed. */
export function withoutTicket(pages: TicketIdsPage[], id: string): TicketIdsPage[] {
  if (!includesTicket(pages, id)) return pages;
  return pages.map((page) => ({
    ...page,
    ids: page.ids.filter((other) => other !== id),
    totalTickets: Math.max(0, page.totalTickets - 1),
  }));
}

interface Placement {
  order: TicketFilters["order"];
  /** The ticket has just been created, so no total includes it yet. */
  isNew: boolean;
  getTicket: (id: string) => SortableTicket | undefined;
}

/** Inserts or moves a ticket. One that sorts after everything loaded is left to the page that will bring it. */
export function placeTicket(
  pages: TicketIdsPage[],
  ticket: SortableTicket,
  { order = "desc", isNew, getTicket }: Placement,
): TicketIdsPage[] {
  const time = Date.parse(getTicketSortValue(ticket));
  const sortsAfterTicket = (id: string) => {
    const other = getTicket(id);
    if (!other) return false;
    const difference = Date.parse(getTicketSortValue(other)) - time;
    return order === "asc" ? difference > 0 : difference < 0;
  };
  const isComplete = !pages.at(-1)?.next;
  // In a list with further pages, a ticket that wasn't loaded may have been counted all along.
  const added = !includesTicket(pages, ticket.ID) && (isNew || isComplete) ? 1 : 0;
  let isPlaced = false;
  return pages.map((page, pageIndex) => {
    const ids = page.ids.filter((id) => id !== ticket.ID);
    const index = isPlaced ? -1 : ids.findIndex(sortsAfterTicket);
    if (index >= 0 || (!isPlaced && isComplete && pageIndex === pages.length - 1)) {
      ids.splice(index >= 0 ? index : ids.length, 0, ticket.ID);
      isPlaced = true;
    }
    return { ...page, ids, totalTickets: page.totalTickets + added };
  });
}
