/*
 * Picks the last message or rating in array order, or null without one.
 */
import type { TicketEvent } from "./tickets.types";

export const getLastMessageOrRatingEvent = (events: readonly TicketEvent[] = []): TicketEvent | null =>
  events.findLast(({ type }) => type === "message" || type === "rating") ?? null;
