/*
 * Builds store orders and the system events that announce them in a chat. An OrderDraft becomes a
 * CustomerOrder in createOrder, and addOrder puts it on the customer. toOrderEvent and toCartEvent
 * turn orders and cart lines into event drafts for agents, which postSalesEvent adds to a chat.
 * submitOrder runs the whole path for an order placed while the sandbox is in use, while the
 * sample data calls the steps by itself.
 */
import { sumBy } from "es-toolkit";
import { SystemEventSubtype } from "@/services/agent-chat/chat.types";
import type { Customer, CustomerOrder, CustomerOrderLine } from "@/services/agent-chat/customer.types";
import { getCurrencyFractionDigits } from "@/services/store-orders/currency-precision.helpers";
import type { Backend } from "../../core/backend";
import { idFrom } from "../../core/ids";
import { type EventDraft, postEvent } from "../chats/events";
import { findChatOfCustomer } from "../chats/stored-chat";
import { SHOP_ID, SHOP_URL, WHOLESALE_ID } from "./products";

/**
 * Platforms outside this table get a store id derived from their name in createOrder.
 */
const STORE_IDS: Record<string, string> = { shopify: SHOP_ID, wordpress: WHOLESALE_ID };

export interface OrderDraft {
  number: number;
  lines: CustomerOrderLine[];
  platform?: string;
  currency?: string;
  createdAt?: string;
  discount?: number;
}

/**
 * The id depends on platform and number alone, so the same pair yields the same order id again.
 * The discount is one amount off the whole order: two items at 19 with a discount of 5 give 38 - 5
 * = 33, written as "33.00" in USD.
 */
export function createOrder(draft: OrderDraft): CustomerOrder {
  const {
    number,
    lines,
    platform = "shopify",
    currency = "USD",
    createdAt = new Date().toISOString(),
    discount = 0,
  } = draft;
  const order_id = idFrom(`order ${platform} ${number}`);
  const total = sumBy(lines, ({ price, quantity }) => price * quantity) - discount;
  return {
    store_platform: platform,
    store_uuid: STORE_IDS[platform] ?? idFrom(`store ${platform}`),
    order_id,
    order_number: `#${number}`,
    currency,
    total_price: total.toFixed(getCurrencyFractionDigits(currency)),
    created_at: createdAt,
    status_page_url: `${SHOP_URL}/orders/${order_id}`,
    line_items: lines,
  };
}

/** Keeps the customer's orders newest first. */
export function addOrder(customer: Customer, order: CustomerOrder): void {
  // ISO timestamps of one format sort by time when compared as text. The sort works on a new
  // array, and a new order with the same time as an old one stays ahead of it.
  customer.orders = [order, ...(customer.orders ?? [])].sort((a, b) => b.created_at.localeCompare(a.created_at));
  customer.statistics = { ...customer.statistics, orders_count: customer.orders.length };
}

/**
 * Shared by the chat event and the attributions endpoint, so both describe an order in the same
 * shape. The price, a string on the order, becomes a number here.
 */
export const toOrderPayload = ({
  order_id,
  order_number,
  currency,
  total_price,
  line_items,
  ...order
}: CustomerOrder) => ({
  store: { platform: order.store_platform, uuid: order.store_uuid },
  order: { id: order_id, order_number, currency, total_price: Number(total_price), line_items },
});

const toEvent = (subtype: string, details: object) =>
  ({
    type: "system",
    source: "cdp",
    subtype,
    visibility: "agents",
    details: JSON.stringify(details),
  }) satisfies EventDraft;

export const toOrderEvent = (order: CustomerOrder) =>
  toEvent(SystemEventSubtype.StoreOrderWasCreated, toOrderPayload(order));

/**
 * Cart events belong to the Shopify sample store and are in USD, whatever the customer's orders
 * use. The total of a line is its unit price times its quantity.
 */
export const toCartEvent = (change: "added" | "removed", lines: CustomerOrderLine[]) =>
  toEvent(
    change === "added" ? SystemEventSubtype.StoreProductAddedToCart : SystemEventSubtype.StoreProductRemovedFromCart,
    {
      store: { platform: "shopify", uuid: SHOP_ID },
      cart_lines: lines.map(({ title, price, quantity, product_id, sku, variant_id }) => ({
        quantity,
        currency: "USD",
        total_price: price * quantity,
        product: { id: product_id, title, sku, variant_id },
      })),
    },
  );

/** Adds a sales event to the customer's chat, if they are chatting. */
export function postSalesEvent(backend: Backend, customer: Customer, event: EventDraft): void {
  // Without a chat, or with its thread closed, the event is dropped silently; the order itself is
  // unaffected.
  const chat = findChatOfCustomer(backend.workspace, customer.id);
  if (chat?.thread.active) postEvent(backend, chat, event);
}

export function submitOrder(backend: Backend, customer: Customer, draft: Omit<OrderDraft, "number">): CustomerOrder {
  // The order takes the current number and the counter moves on afterwards, so 48300 is used
  // before 48301.
  const order = createOrder({ ...draft, number: backend.workspace.nextOrderNumber++ });
  addOrder(customer, order);
  backend.pushes.send("order_created", { customer_id: customer.id, ...order });
  postSalesEvent(backend, customer, toOrderEvent(order));
  return order;
}
