/*
 * Keeps the view counters and the agents present on each ticket. A counter is found in two steps,
 * from view ID to subscription ID to count, so an incoming count needs only its subscription.
 * Presence events are mapped by a table to one of two records, which are updated by the same code.
 */
import type { StateCreator } from "zustand/vanilla";
import { withEntry } from "@/foundation/records/with-entry";
import type { TicketPresence } from "@/services/fernholt/socket/ticket-socket.types";

/**
 * Maps each event to the record it changes and to whether the agent is in that record afterwards.
 */
const PRESENCE_EVENTS = {
  ticketViewingStart: { field: "ticketViewers", isPresent: true },
  ticketViewingStop: { field: "ticketViewers", isPresent: false },
  ticketTypingStart: { field: "ticketTyping", isPresent: true },
  ticketTypingStop: { field: "ticketTyping", isPresent: false },
} as const;

/** What only the ticket socket reports: view counters, and who is on which ticket. */
export interface LiveState {
  /** The subscription ID of each view. */
  ticketListCounterSubscriptionsMap: Record<string, string>;
  /** The count of each subscription. */
  ticketListSubscriptionCounters: Record<string, number>;
  /**
   * Starts at 50, and no action of this slice changes it.
   */
  ticketListCountersSubscriptionsLimit: number;
  ticketViewers: Record<string, string[]>;
  ticketTyping: Record<string, string[]>;

  setTicketListCounterSubscription: (viewID: string, subscriptionID: string) => void;
  setTicketListCounter: (subscriptionID: string, count: number) => void;
  deleteTicketListCounter: (viewID: string) => void;
  handleTicketPresenceEvent: (ticketID: string, agentID: string, event: TicketPresence) => void;
  /** Notices that were sent during an outage never arrive. */
  clearTicketPresence: () => void;
}

export const createLiveState: StateCreator<LiveState> = (set, get) => {
  /** A renewed subscription takes over the old count, so that the badge doesn't blink. */
  function replaceSubscription(viewID: string, subscriptionID: string | undefined): void {
    const { ticketListCounterSubscriptionsMap: subscriptions, ticketListSubscriptionCounters } = get();
    // Takes the old subscription's count out of the record, so counts of replaced subscriptions
    // don't pile up.
    const { [subscriptions[viewID] ?? ""]: oldCount, ...counters } = ticketListSubscriptionCounters;
    // With view "v" on "s1" and a count of 4, renewing to "s2" leaves { s2: 4 }. `??=` keeps a
    // count that has already arrived for "s2", as it is newer than the old one.
    if (subscriptionID && oldCount !== undefined) counters[subscriptionID] ??= oldCount;
    set({
      ticketListCounterSubscriptionsMap: withEntry(subscriptions, viewID, subscriptionID),
      ticketListSubscriptionCounters: counters,
    });
  }
  return {
    ticketListCounterSubscriptionsMap: {},
    ticketListSubscriptionCounters: {},
    ticketListCountersSubscriptionsLimit: 50,
    ticketViewers: {},
    ticketTyping: {},

    setTicketListCounterSubscription: replaceSubscription,
    setTicketListCounter: (id, count) =>
      set({ ticketListSubscriptionCounters: withEntry(get().ticketListSubscriptionCounters, id, count) }),
    // Without a new subscription, both the view's entry and its count go.
    deleteTicketListCounter: (viewID) => replaceSubscription(viewID, undefined),
    handleTicketPresenceEvent(ticketID, agentID, event) {
      // An event outside the table would make the destructuring below throw.
      if (!Object.hasOwn(PRESENCE_EVENTS, event)) return;
      const { field, isPresent } = PRESENCE_EVENTS[event];
      const agentIDs = get()[field][ticketID] ?? [];
      // A repeated start or a stop without a start changes nothing, so an agent is listed at most
      // once per ticket.
      if (agentIDs.includes(agentID) === isPresent) return;
      const next = isPresent ? [...agentIDs, agentID] : agentIDs.filter((id) => id !== agentID);
      // When the last agent leaves, the ticket's entry goes too, rather than staying as an empty
      // list.
      set({ [field]: withEntry(get()[field], ticketID, next.length > 0 ? next : undefined) });
    },
    clearTicketPresence: () => set({ ticketViewers: {}, ticketTyping: {} }),
  };
};
