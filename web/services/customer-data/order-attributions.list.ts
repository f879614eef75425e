/*
 * Reads and caches the orders attributed to one thread of a customer. The response is unwrapped
 * down to its array, and the payloads inside pass through unchecked.
 */
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { CDP_API } from "./cdp-api.constants";
import { customerDataClient } from "./merged-customers.instance";
import type { OrderAttribution } from "./merged-customers.types";

/**
 * Both ids go into the cache key and the request, so neither will do alone.
 */
export interface AttributedThread {
  customerId: string;
  threadId: string;
}

/** The orders that followed a thread after it had ended, oldest first. */
export const orderAttributionsQuery = createEntityQuery<OrderAttribution[], AttributedThread>({
  getKey: ({ customerId, threadId }) => [CDP_API, "order-attributions", customerId, threadId],
  async fetch({ customerId, threadId }) {
    const request = customerDataClient().listOrderAttributions({ customer_id: customerId, thread_id: threadId });
    return (await unwrap(request)).attributions;
  },
  freshness: "fixed",
});
