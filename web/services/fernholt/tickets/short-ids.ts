import type { Ticket } from "./tickets.types";

const fullIds = new Map<string, string>();

const isShortTicketId = (id: string): boolean => /^[A-Z0-9]{6}$/.test(id);

export function rememberShortId({ ID, shortID }: Pick<Ticket, "ID" | "shortID">): void {
  fullIds.set(shortID, ID);
}

/** The full ID for a short ID that has been seen; any other identifier as it is. */
export const resolveTicketId = (id: string): string => (isShortTicketId(id) && fullIds.get(id)) || id;
