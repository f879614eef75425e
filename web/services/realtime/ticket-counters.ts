import type { TicketFilters, TicketPushMessage, TicketSocketRequest } from "../fernholt/socket/ticket-socket.types";

interface Counter {
  filters: TicketFilters;
  /** Assigned by the service in its response. */
  subscriptionId?: string;
}

/** The live counters of the ticket views: one for each view, under the view's id. */
export function createTicketCounters(send: (request: TicketSocketRequest) => void) {
  const counters = new Map<string, Counter>();

  function subscribe(viewId: string, filters: TicketFilters): void {
    counters.set(viewId, { filters });
    send({ action: "subscribe", target: "sources", requestID: viewId, payload: { filters } });
  }

  function end(viewId: string, { subscriptionId }: Counter): void {
    if (subscriptionId) {
      send({ action: "unsubscribe", target: "sources", requestID: viewId, payload: { ID: subscriptionId } });
    }
  }

  return {
    subscribe,
    /** The new filters are sent once the service has ended the old subscription. */
    resubscribe(viewId: string, filters: TicketFilters): void {
      const counter = counters.get(viewId);
      if (!counter?.subscriptionId) {
        subscribe(viewId, filters);
        return;
      }
      counters.set(viewId, { filters });
      end(viewId, counter);
    },
    unsubscribe(viewId: string): void {
      const counter = counters.get(viewId);
      counters.delete(viewId);
      if (counter) end(viewId, counter);
    },
    /** Resubscribes every counter on a new connection. */
    restore(): void {
      for (const [viewId, { filters }] of [...counters]) subscribe(viewId, filters);
    },
    handleResponse({ action, payload, requestID }: TicketPushMessage): void {
      const counter = requestID === undefined ? undefined : counters.get(requestID);
      if (action === "unsubscribe") {
        if (requestID !== undefined && counter) subscribe(requestID, counter.filters);
      } else if (action === "subscribe") {
        if (payload?.ID && requestID !== undefined) {
          if (counter) counters.set(requestID, { ...counter, subscriptionId: payload.ID });
          return;
        }
        console.warn(
          "Ticket list counter subscription not set. View ID: %s, Counter subscription ID: %s",
          requestID ?? "unknown",
          payload?.ID ?? "unknown",
        );
      }
    },
    clear: () => counters.clear(),
  };
}
