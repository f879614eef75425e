/*
 * Serves the orders that followed a chat thread, and a control route that places an order for a
 * visitor. The first reads the customer's stored orders and reshapes them as attributions; the
 * second hands its lines to submitOrder, which also tells the page and the chat.
 */
import { z } from "zod";
import type { CustomerOrder } from "@/services/agent-chat/customer.types";
import type { OrderAttribution } from "@/services/customer-data/merged-customers.types";
import { wire } from "../../core/endpoint";
import { found } from "../../core/service-error";
import { controlApi } from "../../services/control";
import { ruxoApi } from "../../services/ruxo";
import { findChatOfCustomer, getThreads } from "../chats/stored-chat";
import { findVisitor } from "../customers/visitors";
import { toLine } from "./products";
import { listThreadOrders } from "./sale-timing";
import { submitOrder, toOrderPayload } from "./sales-events";

export const endpoints = [
  ruxoApi.post("/cdp/v1/list_order_attributions", {
    body: z.object({ customer_id: z.string(), thread_id: z.string() }),
    response: wire<{ attributions: OrderAttribution[] }>(),
    // The chat is looked up by customer and the thread within that chat, so a thread of another
    // customer counts as missing.
    handle({ workspace, body }) {
      const chat = found(findChatOfCustomer(workspace, body.customer_id), "Chat");
      const thread = found(
        getThreads(chat).find(({ id }) => id === body.thread_id),
        "Thread",
      );
      // Orders are stored newest first, but attributions go out oldest first; toSorted sorts a
      // copy and leaves the list alone.
      const { after } = listThreadOrders(workspace.customers.get(body.customer_id), { chat, thread });
      return {
        attributions: after
          .toSorted((a, b) => a.created_at.localeCompare(b.created_at))
          .map((order) => ({ event_details: { payload: toOrderPayload(order) }, created_at: order.created_at })),
      };
    },
  }),

  controlApi.post("/customers/:id/orders", {
    body: z.object({
      platform: z.string().optional(),
      currency: z.string().length(3).optional(),
      line_items: z
        .array(z.object({ title: z.string(), price: z.number(), quantity: z.int().min(1) }))
        .default([{ title: "Pothos", price: 19, quantity: 1 }]),
    }),
    response: wire<CustomerOrder>(),
    // Without line_items the visitor buys one Pothos at 19, but an empty array is kept and gives
    // an order without lines. A missing platform or currency falls to the defaults of createOrder.
    handle({ backend, params, body: { line_items, ...order } }) {
      const lines = line_items.map(({ title, price, quantity }) => toLine(title, price, quantity));
      return submitOrder(backend, findVisitor(backend, params.id), { ...order, lines });
    },
  }),
];
