/*
 * Turns customer orders into the nested format of the store's API, with global ids, money sets and
 * edges, and finds orders by their number. What an order's stored state leaves open is worked out
 * from its age at the moment of the call, so the same order can read differently a day later. The
 * short delivery text is read off the full description, which keeps the two in agreement. Nothing
 * here changes the workspace.
 */
import type { Customer, CustomerOrder, CustomerOrderLine } from "@/services/agent-chat/customer.types";
import { DAY, type Workspace } from "../../core/workspace";
import { getProductUrl, SHOP_URL, toLine } from "./products";

/** What the store knows about an order beyond the customer's record. What is absent follows from the order's age. */
export interface OrderState {
  note?: string;
  financialStatus?: string;
  /** The amount paid so far. */
  paid?: number;
  /** How many of the order's lines have been shipped. */
  shippedLines?: number;
  /** Off each unit of the first line. */
  unitDiscount?: number;
}

/**
 * Both times count from the order's creation, not from its shipping. Without a stored state, an
 * order of two days is in transit and one of five days is delivered.
 */
const PACKING_TIME = DAY;
const DELIVERY_TIME = 4 * DAY;

const toGlobalId = (kind: string, id: string) => `gid://shopify/${kind}/${id}`;
const toEdges = (nodes: object[]) => ({ edges: nodes.map((node) => ({ node })) });
const describeImage = ({ thumbnail_url: url }: CustomerOrderLine) => (url ? { url } : null);

/** Returns an order in the format of the store's API. */
export function describeOrder(order: CustomerOrder, state: OrderState = {}) {
  const { order_id, order_number, created_at, total_price, currency } = order;
  const toMoney = (amount: number | string) => ({ shopMoney: { amount: String(amount), currencyCode: currency } });
  const age = Date.now() - Date.parse(created_at);
  // An order without line items gets a single line at its full total, so that lines and total
  // still agree. An empty list is kept as it is.
  const lines = order.line_items ?? [toLine("House plant of your choice", Number(total_price), 1)];
  // A stored count wins over the age, even 0, which keeps an old order unfulfilled. Lines ship
  // from the front: with three lines and a count of 2, the first two have nothing left to fulfil
  // and the third keeps its whole quantity.
  const { shippedLines = age > PACKING_TIME ? lines.length : 0, unitDiscount = 0 } = state;
  const lineItems = lines.map((line, at) => ({
    title: line.title,
    variantTitle: line.variant_title ?? null,
    sku: line.sku ?? null,
    quantity: line.quantity,
    unfulfilledQuantity: at < shippedLines ? 0 : line.quantity,
    variant: line.variant_id ? { id: toGlobalId("ProductVariant", line.variant_id) } : null,
    image: describeImage(line),
    product: { onlineStorePreviewUrl: getProductUrl(line) },
    originalUnitPriceSet: toMoney(line.price),
    discountedUnitPriceSet: toMoney(line.price - (at === 0 ? unitDiscount : 0)),
  }));
  // Built in any case, but returned only if at least one line has shipped. All shipped lines share
  // this one parcel, and its status follows the order's age even if the order is only partly
  // shipped.
  const fulfillment = {
    name: `${order_number}-F1`,
    displayStatus: age > DELIVERY_TIME ? "DELIVERED" : "IN_TRANSIT",
    trackingInfo: [{ company: "Parcel Post", number: order_id, url: `${SHOP_URL}/track/${order_id}` }],
    fulfillmentLineItems: toEdges(
      lineItems.slice(0, shippedLines).map((lineItem) => ({ quantity: lineItem.quantity, lineItem })),
    ),
  };
  const shippedStatus = shippedLines < lines.length ? "PARTIALLY_FULFILLED" : "FULFILLED";
  return {
    id: toGlobalId("Order", order_id),
    name: order_number,
    createdAt: created_at,
    displayFinancialStatus: state.financialStatus ?? "PAID",
    displayFulfillmentStatus: shippedLines > 0 ? shippedStatus : "UNFULFILLED",
    statusPageUrl: `${SHOP_URL}/orders/${order_id}`,
    note: state.note ?? null,
    totalPriceSet: toMoney(total_price),
    netPaymentSet: toMoney(state.paid ?? total_price),
    fulfillments: shippedLines > 0 ? [fulfillment] : [],
    lineItems: toEdges(lineItems),
  };
}

/** Tells how far an order is: "is on its way". */
export function describeDelivery({ orderStates }: Workspace, order: CustomerOrder): string {
  // Only an order with no shipped line is "being packed"; a partly shipped one already counts as
  // on its way or delivered. An order without a stored state is judged by its age alone.
  const { displayFulfillmentStatus, fulfillments } = describeOrder(order, orderStates.get(order.order_id));
  if (displayFulfillmentStatus === "UNFULFILLED") return "is being packed";
  const isDelivered = fulfillments.some(({ displayStatus }) => displayStatus === "DELIVERED");
  return isDelivered ? "has been delivered" : "is on its way";
}

export const describeVariant = (line: CustomerOrderLine) => ({
  title: line.variant_title ?? "Default Title",
  sku: line.sku ?? null,
  product: {
    title: line.title,
    onlineStorePreviewUrl: getProductUrl(line),
    featuredMedia: { preview: { image: describeImage(line) } },
  },
  contextualPricing: { price: { amount: String(line.price) } },
});

export function describeStoreCustomer({ id, name, email, orders = [] }: Customer) {
  return {
    id: toGlobalId("Customer", id),
    displayName: name ?? email ?? "Customer",
    email: email ?? null,
    numberOfOrders: String(orders.length),
    orders: toEdges(orders.map(({ order_id }) => ({ id: toGlobalId("Order", order_id) }))),
  };
}

/**
 * Goes customer by customer, so the list as a whole isn't sorted by date.
 */
export const listOrders = ({ customers }: Workspace): CustomerOrder[] =>
  [...customers.values()].flatMap(({ orders = [] }) => orders);

/** Returns the number of an order that a text names, without a "#". */
export const findOrderNumber = (text: string): string | undefined => text.match(/(?<!\d)\d{4,}(?!\d)/)?.[0];

/**
 * Only the digits of the stored number count: "#1042" is found by "1042", the form that
 * findOrderNumber returns, but not by "#1042". An undefined number finds nothing, because an order
 * without a number compares as a string.
 */
export const findOrder = (workspace: Workspace, number: string | undefined): CustomerOrder | undefined =>
  listOrders(workspace).find(({ order_number = "" }) => order_number.replace(/\D/g, "") === number);
