/*
 * Listens on the event bus for next-ticket requests and moves to a neighbour in the list. The
 * subscription is made once on mount, and the effect event lets it read the current IDs, open
 * ticket and view.
 */
import { useEffect, useEffectEvent } from "react";
import { endSentence } from "@/design-system/focus/typing";
import { AppEvent, eventBus } from "@/foundation/events/event-bus";
import { useIsLeaving } from "@/routing/use-is-leaving";
import { resolveTicketId } from "@/services/fernholt/tickets/short-ids";
import { useOpenTicketId } from "../navigation/use-open-ticket-id";
import { useTicketNavigation } from "../navigation/use-ticket-navigation";
import { useTicketView } from "../views/use-ticket-view";

/** Opens the next ticket of the list when an action is done with the open one. */
export function useOpenNextTicketOnRequest(ids: readonly string[]): void {
  const openId = useOpenTicketId();
  const { viewParam } = useTicketView();
  const { navigateToTicketDetails, navigateToTicketList } = useTicketNavigation();
  const isLeaving = useIsLeaving();

  const openNext = useEffectEvent((ticketID: string) => {
    // A request for a ticket that isn't open is dropped, so an action finishing late doesn't move
    // an agent who has gone on.
    if (resolveTicketId(ticketID) !== openId || isLeaving()) return;
    const index = ids.indexOf(openId);
    // In a, b, c the step from b leads to c, and from c back to b. An open ticket outside the list
    // has index -1, which leads to a.
    const nextId = ids[index + 1] ?? ids[index - 1];
    if (!nextId) return navigateToTicketList(viewParam, { preserveParams: true });
    endSentence();
    navigateToTicketDetails(nextId, { preserveParams: true });
  });

  useEffect(() => eventBus().on(AppEvent.NAVIGATION.NAVIGATE_TO_NEXT_TICKET, ({ ticketID }) => openNext(ticketID)), []);
}
