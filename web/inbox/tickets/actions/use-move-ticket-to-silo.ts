/*
 * Moves a ticket to another silo and brings the cache, the lists, the toasts and the analytics
 * into line with the result. The hook's options are merged with the target into the variables of
 * one mutation, which its callbacks read back. A move out of the listed silo runs through
 * `leaveConversation`, and it also sends the screen on to the next ticket.
 */
import { useMutation } from "@tanstack/react-query";
import { showToast } from "@/design-system/toast/toasts";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { unwrap } from "@/foundation/http/api-client";
import { track } from "@/services/analytics/analytics.instance";
import { TicketSilo } from "@/services/fernholt/fernholt-api.types";
import { setTicket } from "@/services/fernholt/tickets/ticket-cache";
import { ticketsClient } from "@/services/fernholt/tickets/tickets.instance";
import { refreshTicketLists, removeTicketFromLists } from "@/services/fernholt/tickets/tickets.list";
import { leaveConversation } from "@/stores/message-boxes";
import { useCurrentTicketSilo } from "../properties/use-ticket-permissions";

/**
 * The record type demands both texts for each silo. The `Tickets` texts serve unarchiving, "Not
 * spam" and restoring alike, since all three move to that silo.
 */
const MESSAGES: Record<TicketSilo, { success: string; error: string }> = {
  [TicketSilo.Tickets]: { success: "Ticket restored.", error: "Couldn't restore ticket." },
  [TicketSilo.Archive]: { success: "Ticket moved to Archive.", error: "Couldn't move ticket to Archive." },
  [TicketSilo.Spam]: { success: "Ticket moved to Spam.", error: "Couldn't move ticket to Spam." },
  [TicketSilo.Trash]: { success: "Ticket moved to Trash.", error: "Couldn't move ticket to Trash." },
};

interface MoveOptions {
  ticketID: string;
  currentSilo: TicketSilo;
  /** For analytics. */
  location: string;
  /** The caller reports the outcome itself. */
  silent?: boolean;
}

interface Move extends MoveOptions {
  silo: TicketSilo;
  placement?: string;
}

/** Moves a ticket between the inbox, archive, spam and trash. If it was open beside its list, the next one opens. */
export function useMoveTicketToSilo(options: MoveOptions) {
  const listSilo = useCurrentTicketSilo();
  // The options travel with the request: a push may change the ticket's silo before the response arrives.
  const { mutate, mutateAsync, isPending } = useMutation({
    mutationFn({ ticketID, silo }: Move) {
      async function move() {
        // A failed request throws here, so the cache and the lists below stay untouched.
        const ticket = await unwrap(ticketsClient().moveToSilo(ticketID, silo));
        setTicket(ticket);
        if (silo !== listSilo) {
          // The event goes out while the lists still hold the ticket; the removal follows it.
          eventBus().emit(AppEvent.NAVIGATION.NAVIGATE_TO_NEXT_TICKET, { ticketID: ticket.ID });
          removeTicketFromLists(ticket.ID);
        }
      }
      // A ticket moved into the silo already on screen stays in its list, so the conversation need
      // not be left.
      return silo === listSilo ? move() : leaveConversation(ticketID, move);
    },
    onSuccess(_, { silo, currentSilo, location, placement, silent }) {
      // The refresh is not awaited, so the mutation settles without waiting for the lists.
      void refreshTicketLists();
      if (!silent) showToast({ kind: "success", content: MESSAGES[silo].success });
      // `silent` mutes only the toast; the move is tracked either way.
      track().ticketChangedSilo({ location, moved_to: `${currentSilo}_to_${silo}`, placement });
    },
    onError(_, { silo, silent }) {
      if (!silent) showToast({ kind: "error", content: MESSAGES[silo].error });
    },
  });
  return {
    // `mutate` drops the rejection after `onError` has run. The async variant below rejects too,
    // so its caller must handle the failure.
    moveTicketToSilo: (silo: TicketSilo, placement?: string) => mutate({ ...options, silo, placement }),
    moveTicketToSiloAsync: (silo: TicketSilo, placement?: string) => mutateAsync({ ...options, silo, placement }),
    isMovingTicketToSilo: isPending,
  };
}
