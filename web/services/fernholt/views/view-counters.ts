import { useEffect } from "react";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";
import { fernholtRtm } from "../../realtime/fernholt-rtm.instance";
import { undeliveredFilter } from "../tickets/ticket-labels";
import { TicketViewType } from "./system-views";

/** The live count of a view; null until its counter has been subscribed and has reported. */
export const useTicketListCounter = (viewID: string): number | null =>
  useInboxTicketsStore((state) => {
    const subscriptionId = state.ticketListCounterSubscriptionsMap[viewID];
    return subscriptionId === undefined ? null : (state.ticketListSubscriptionCounters[subscriptionId] ?? null);
  });

/** The socket client keeps the subscription, and sends it whenever it has logged in. */
export function useSubscribeToUndeliveredTicketsCounter(): void {
  useEffect(() => fernholtRtm().subscribeToTicketListCounter(TicketViewType.Undelivered, undeliveredFilter), []);
}
