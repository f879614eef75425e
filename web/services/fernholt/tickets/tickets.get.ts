import { type QueryKey, queryOptions, useQuery, useSuspenseQuery } from "@tanstack/react-query";
import { useEffect } from "react";
import { FRESHNESS } from "@/foundation/query/freshness";
import { queryClient } from "@/foundation/query/query-client.instance";
import type { HookOptions } from "@/foundation/query/resource";
import { invalidateQuery, removeQuery } from "@/foundation/query/single-query";
import { fernholtRtm } from "../../realtime/fernholt-rtm.instance";
import { rememberShortId, resolveTicketId } from "./short-ids";
import { getCachedTicket, mergeTickets, setTicket } from "./ticket-cache";
import { ticketsClient } from "./tickets.instance";
import { ticketKeys } from "./tickets.keys";
import type { Ticket } from "./tickets.types";

/** One entry for each mounted component that reads a ticket with `subscribeToRtmUpdates`. */
const subscribers = new Set<{ id: string }>();

export const isSubscribedTicket = (id: string): boolean =>
  [...subscribers].some((subscriber) => resolveTicketId(subscriber.id) === resolveTicketId(id));

/** How long after its response a ticket counts as just loaded, in milliseconds. */
const JUST_LOADED_TIME = 5000;
let lastLoaded: { id: string; time: number } | undefined;

const wasJustLoaded = (id: string): boolean =>
  lastLoaded?.id === resolveTicketId(id) &&
  Date.now() - lastLoaded.time < JUST_LOADED_TIME &&
  Boolean(getCachedTicket(id)?.fullTicket);

async function fetchTicket(id: string): Promise<Ticket> {
  const rtm = fernholtRtm();
  const connectionId = isSubscribedTicket(id) ? rtm.getConnectionId() : null;
  const { result, error, response } = await ticketsClient().get(id, connectionId);
  if (error) throw error;
  rememberShortId(result);
  lastLoaded = { id: result.ID, time: Date.now() };
  if (result.ID !== id) {
    setTicket(result);
    // Removing the short ID's query during its own fetch would cancel the fetch.
    setTimeout(() => removeQuery(ticketKeys.get(id)));
  }
  const requestId = response.headers.get("x-fernholt-request-id");
  if (isSubscribedTicket(result.ID)) {
    rtm.setSubscribedTicketID(result.ID);
    if (connectionId && requestId) rtm.setTicketRequestID(requestId, connectionId);
  } else if (connectionId && requestId) {
    rtm.dropTicketRequest(requestId);
  }
  return mergeTickets(getCachedTicket(result.ID), { ...result, fullTicket: true });
}

/** Accepts a full or a short ID, as everything here does. */
export function ticketQueryOptions(id: string) {
  const resolvedId = resolveTicketId(id);
  const queryKey: QueryKey = ticketKeys.get(resolvedId);
  return queryOptions({ queryKey, queryFn: () => fetchTicket(resolvedId), ...FRESHNESS.pushed });
}

/** Refetches the ticket if it is on screen, or else when it is next read. */
export const invalidateTicket = (id: string) => invalidateQuery(ticketKeys.get(resolveTicketId(id)));

/** Reads the ticket again, whatever is cached. */
export const refetchTicket = (id: string): Promise<Ticket> =>
  queryClient().fetchQuery({ ...ticketQueryOptions(id), staleTime: 0 });

/** The whole ticket with its events. A list's short copy counts as missing. */
export const ensureTicket = (id: string): Promise<Ticket> =>
  getCachedTicket(id)?.fullTicket ? queryClient().fetchQuery(ticketQueryOptions(id)) : refetchTicket(id);

function useTicketSubscription(id: string, isEnabled: boolean): void {
  useEffect(() => {
    if (!isEnabled) return;
    const subscriber = { id };
    const isFirst = !isSubscribedTicket(id);
    subscribers.add(subscriber);
    // The request subscribes the connection, and brings what happened while nobody was subscribed. Without a
    // connection it could only repeat the loader's request: the ticket is read again as soon as there is one.
    const needsRequest = isFirst && (fernholtRtm().getConnectionId() || !wasJustLoaded(id));
    // It waits for the other readers of this commit to subscribe to the query, or its start would render them again.
    if (needsRequest) queueMicrotask(() => void invalidateTicket(id));
    return () => {
      subscribers.delete(subscriber);
      if (!isSubscribedTicket(id)) fernholtRtm().unsubscribeFromTicket(resolveTicketId(id));
    };
  }, [id, isEnabled]);
}

interface SubscriptionOption {
  /** Keeps the ticket complete and live, and shows the agent to the others as viewing it. One ticket at a time. */
  subscribeToRtmUpdates?: boolean;
}

export function useTicket(
  id: string,
  { subscribeToRtmUpdates = false, ...options }: SubscriptionOption & HookOptions<Ticket> = {},
) {
  const query = useQuery({ ...ticketQueryOptions(id), ...options });
  useTicketSubscription(id, subscribeToRtmUpdates && options.enabled !== false);
  return query;
}

export function useSuspenseTicket(id: string, { subscribeToRtmUpdates = false }: SubscriptionOption = {}) {
  const query = useSuspenseQuery(ticketQueryOptions(id));
  useTicketSubscription(id, subscribeToRtmUpdates);
  return query;
}
