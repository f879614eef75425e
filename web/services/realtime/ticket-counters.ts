import { isEqual } from "es-toolkit";
import type { TicketPushMessage, TicketSocketRequest } from "../fernholt/socket/ticket-socket.types";
import type { TicketFilters } from "../fernholt/tickets/ticket-filters.types";

interface Counter {
  /** What the view wants counted; absent once it has unsubscribed. */
  wanted?: TicketFilters;
  /** What the service has been asked to count on this connection. */
  requested?: TicketFilters;
  subscriptionId?: string;
  isAwaitingResponse?: boolean;
}

/**
 * The live counters of the ticket views: one for each view, under the view's id. Responses carry only that id, so a
 * view has one request in flight at a time, and whatever changed meanwhile is sent after the response.
 */
export function createTicketCounters(send: (request: TicketSocketRequest) => void) {
  const counters = new Map<string, Counter>();

  function sync(viewId: string, counter: Counter): void {
    const { wanted, requested, subscriptionId } = counter;
    counters.set(viewId, counter);
    if (counter.isAwaitingResponse || (wanted && isEqual(wanted, requested))) return;
    if (subscriptionId) {
      counters.set(viewId, { wanted, isAwaitingResponse: true });
      send({ action: "unsubscribe", target: "sources", requestID: viewId, payload: { ID: subscriptionId } });
    } else if (wanted) {
      counters.set(viewId, { wanted, requested: wanted, isAwaitingResponse: true });
      send({ action: "subscribe", target: "sources", requestID: viewId, payload: { filters: wanted } });
    } else {
      counters.delete(viewId);
    }
  }

  const setWanted = (viewId: string, wanted?: TicketFilters) => sync(viewId, { ...counters.get(viewId), wanted });

  return {
    /** Also replaces a view's filters: the new ones are sent once the service has ended the old subscription. */
    subscribe: (viewId: string, filters: TicketFilters) => setWanted(viewId, filters),
    unsubscribe: (viewId: string) => setWanted(viewId),
    /** Subscribes to every counter again, on a new connection. */
    restore(): void {
      for (const [viewId, { wanted }] of [...counters]) sync(viewId, { wanted });
    },
    handleResponse({ action, payload, requestID }: TicketPushMessage): void {
      if (action !== "subscribe" && action !== "unsubscribe") return;
      const subscriptionId = action === "subscribe" ? payload?.ID : undefined;
      if (action === "subscribe" && (!subscriptionId || requestID === undefined)) {
        console.warn(
          "Ticket list counter subscription not set. View ID: %s, Counter subscription ID: %s",
          requestID ?? "unknown",
          subscriptionId ?? "unknown",
        );
      }
      if (requestID === undefined) return;
      const counter = counters.get(requestID);
      if (counter?.isAwaitingResponse) sync(requestID, { ...counter, subscriptionId, isAwaitingResponse: false });
    },
    clear: () => counters.clear(),
  };
}
