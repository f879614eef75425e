/*
 * Finds the ticket before or after the open one and navigates to it. The search runs inside
 * leaveConversation and asks for a one-ticket page beside a cursor made of the ticket's ID and
 * sort value. An ID in the answer leads to navigation, an empty answer to a toast and a failure to
 * a console warning.
 */
import { useRef, useState } from "react";
import { showToast } from "@/design-system/toast/toasts";
import { queryClient } from "@/foundation/query/query-client.instance";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { useIsLeaving } from "@/routing/use-is-leaving";
import { fernholtAgentQuery, ME } from "@/services/fernholt/agents/agents.get";
import { getTicketSortValue } from "@/services/fernholt/tickets/list-pages";
import { ticketListQueryOptions } from "@/services/fernholt/tickets/tickets.list";
import type { Ticket } from "@/services/fernholt/tickets/tickets.types";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import { leaveConversation } from "@/stores/message-boxes";
import { useTicketNavigation } from "../../navigation/use-ticket-navigation";
import { getTicketNavigationFilters } from "./navigation-filters";

/**
 * The cursor is the name of the request field: "previous" sends the position as prev, "next" as
 * next.
 */
const DIRECTIONS = {
  previous: { cursor: "prev", endMessage: "Top of the ticket list reached." },
  next: { cursor: "next", endMessage: "End of the ticket list reached." },
} as const;
export type Direction = keyof typeof DIRECTIONS;

/** Opens a ticket's neighbour in the agent's list. The list isn't on screen, so the service is asked for it. */
export function useNearestTicketNavigation(ticket: Ticket) {
  const [pendingDirection, setPendingDirection] = useState<Direction | null>(null);
  // An answer moves the ticket within the list, but its neighbours stay those of the place where it was opened.
  const [opened, setOpened] = useState(ticket);
  // Setting state during render makes React render again at once, and the ID check ends the loop.
  // A new version of the same ticket leaves the opened copy alone.
  if (opened.ID !== ticket.ID) setOpened(ticket);
  const { navigateToTicketDetails } = useTicketNavigation();
  const agentId = fernholtAgentQuery.useSuspenseQuery(ME).data.ID;
  const isLeaving = useIsLeaving();
  const isMounted = useRef(false);
  // Setting the flag in the effect, not only as an initial value, restores it when React repeats
  // the effect after a cleanup, as Strict Mode does in development.
  useMountEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  });

  const navigateTo = (direction: Direction) => leaveConversation(ticket.ID, () => openNearest(direction));

  async function openNearest(direction: Direction): Promise<void> {
    // The next ticket is on its way already.
    if (isLeaving()) return;
    const { cursor, endMessage } = DIRECTIONS[direction];
    const options = ticketListQueryOptions({
      ...getTicketNavigationFilters(useInboxNavigationStore.getState().lastTicketPathname, ticket.silo, agentId),
      pageSize: 1,
      eventsScope: "full",
      [cursor]: { ID: ticket.ID, value: getTicketSortValue(opened) },
    });
    setPendingDirection(direction);
    try {
      const [id] = (await queryClient().fetchQuery(options)).ids;
      // Checked again after the wait, as the agent may have left meanwhile. A late answer would
      // otherwise pull them to another ticket.
      if (!isMounted.current || isLeaving()) return;
      if (!id) return void showToast({ kind: "success", content: endMessage });
      navigateToTicketDetails(id, { preserveParams: true });
    } catch (error) {
      console.warn("Couldn't find the neighbouring ticket:", error);
    } finally {
      // Also runs on the returns inside the try, so the buttons don't stay in their loading state.
      setPendingDirection(null);
    }
  }

  return { navigateTo, pendingDirection };
}
