/*
 * Lets a caller drive the simulated website: add or remove visitors, open pages, place orders,
 * fill carts and start the live visitors. The handlers only validate and translate the request.
 * Those for an existing visitor resolve the ID with `findVisitor` first and pass the customer on.
 */
import { z } from "zod";
import type { CustomerOrder } from "@/services/agent-chat/customer.types";
import { wire } from "../../core/endpoint";
import { controlApi } from "../../services/control";
import { fillCart } from "./cart";
import { startLiveVisitors } from "./live/live-visitors";
import { addVisitor, findVisitor, openPage, placeOrder, removeVisitor } from "./visitors";

/**
 * A line without a quantity counts as one piece.
 */
const cart = z.array(z.object({ title: z.string(), price: z.number(), quantity: z.number().default(1) }));

export const endpoints = [
  controlApi.post("/visitors", {
    body: z.object({
      url: z.string(),
      name: z.string().optional(),
      email: z.string().optional(),
      visits: z.int().optional(),
      cart: cart.optional(),
      title: z.string().optional(),
      user_agent: z.string().optional(),
      seconds_ago: z.int32().optional(),
    }),
    response: wire<{ customer_id: string }>(),
    // Renames the two snake-case fields to what `addVisitor` expects and passes the others on as
    // they are. Only the new visitor's ID goes back.
    handle: ({ backend, body: { seconds_ago, user_agent, ...visitor } }) => ({
      customer_id: addVisitor(backend, { ...visitor, secondsAgo: seconds_ago, origin: { user_agent } }).id,
    }),
  }),

  controlApi.post("/visitors/live", {
    body: z.object({}),
    handle: ({ backend }) => startLiveVisitors(backend),
  }),

  controlApi.post("/visitors/:id/pages", {
    body: z.object({ url: z.string(), title: z.string().optional() }),
    handle: ({ backend, params, body }) => openPage(backend, findVisitor(backend, params.id), body.url, body.title),
  }),

  controlApi.post("/visitors/:id/orders", {
    body: z.object({ total: z.number() }),
    response: wire<CustomerOrder>(),
    handle: ({ backend, params, body }) => placeOrder(backend, findVisitor(backend, params.id), body.total),
  }),

  controlApi.post("/visitors/:id/cart", {
    body: z.object({ cart }),
    // The list replaces the whole cart, so an empty array clears it. The fill isn't silent, so
    // differences are reported as sales events.
    handle: ({ backend, params, body }) => fillCart(backend, findVisitor(backend, params.id), body.cart),
  }),

  controlApi.delete("/visitors/:id", {
    handle: ({ backend, params }) => removeVisitor(backend, findVisitor(backend, params.id)),
  }),
];
