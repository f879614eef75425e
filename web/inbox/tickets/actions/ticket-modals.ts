/*
 * Opens the delete, merge and spam modals by putting a typed description of each into the inbox
 * store, so menu code can call these plain functions from click handlers without a hook.
 */
import type { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { type TicketModal, TicketModalType } from "@/stores/inbox-tickets/dialog-state";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

type SpamVariant = Extract<TicketModal, { type: typeof TicketModalType.MarkAsSpam }>["variant"];

/**
 * `getState` reads the store at the time of the call and subscribes no component to it.
 */
const open = (modal: TicketModal) => useInboxTicketsStore.getState().openModal(modal);

export const openDeleteTicketModal = ({ ID }: Ticket) => open({ type: TicketModalType.DeleteTickets, ticketIDs: [ID] });

export const openMergeTicketsModal = ({ ID }: Ticket) =>
  open({ type: TicketModalType.MergeTickets, masterTicketID: ID });

/**
 * `variant` is limited to the values the store's spam modal accepts.
 */
export function openMarkAsSpamModal(ticket: Ticket, variant: SpamVariant, currentSilo: TicketSilo, location: string) {
  const { ID: ticketID, requester } = ticket;
  open({ type: TicketModalType.MarkAsSpam, ticketID, email: requester.email, variant, currentSilo, location });
}
