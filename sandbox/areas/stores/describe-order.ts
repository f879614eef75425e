import type { Customer, CustomerOrder } from "@/services/agent-chat/customer.types";
import type { Workspace } from "../../core/workspace";

const SHOP = "https://birchandbloom.example";
/** After so long a parcel has left the shop. */
const PACKING_TIME = 24 * 60 * 60 * 1000;

const toGlobalId = (kind: string, id: string) => `gid://shopify/${kind}/${id}`;
const toMoney = (amount: string, currencyCode: string) => ({ shopMoney: { amount, currencyCode } });
const toEdges = (nodes: object[]) => ({ edges: nodes.map((node) => ({ node })) });

function describeLine({ order_id, total_price, currency }: CustomerOrder, isFulfilled: boolean) {
  return {
    id: toGlobalId("LineItem", order_id),
    title: "House plant of your choice",
    variantTitle: null,
    sku: `PLANT-${order_id.slice(0, 4)}`,
    quantity: 1,
    unfulfilledQuantity: isFulfilled ? 0 : 1,
    variant: { id: toGlobalId("ProductVariant", order_id) },
    image: null,
    product: { onlineStorePreviewUrl: `${SHOP}/plants` },
    originalUnitPriceSet: toMoney(total_price, currency),
    discountedUnitPriceSet: toMoney(total_price, currency),
  };
}

/** Returns an order in the format of the store's API. */
export function describeOrder(order: CustomerOrder, note: string | undefined) {
  const { order_id, order_number, created_at, total_price, currency } = order;
  const isFulfilled = Date.now() - Date.parse(created_at) > PACKING_TIME;
  const lineItem = describeLine(order, isFulfilled);
  const fulfillment = {
    name: `${order_number}-F1`,
    displayStatus: "IN_TRANSIT",
    trackingInfo: [{ company: "Parcel Post", number: order_id, url: `${SHOP}/track/${order_id}` }],
    fulfillmentLineItems: toEdges([{ quantity: 1, lineItem }]),
  };
  return {
    id: toGlobalId("Order", order_id),
    name: order_number,
    createdAt: created_at,
    displayFinancialStatus: "PAID",
    displayFulfillmentStatus: isFulfilled ? "FULFILLED" : "UNFULFILLED",
    statusPageUrl: `${SHOP}/orders/${order_id}`,
    note: note ?? null,
    totalPriceSet: toMoney(total_price, currency),
    netPaymentSet: toMoney(total_price, currency),
    fulfillments: isFulfilled ? [fulfillment] : [],
    lineItems: toEdges([lineItem]),
  };
}

export function describeStoreCustomer({ id, name, email, orders = [] }: Customer) {
  return {
    id: toGlobalId("Customer", id),
    displayName: name ?? email ?? "Customer",
    email: email ?? null,
    numberOfOrders: String(orders.length),
    orders: toEdges(orders.map(({ order_id }) => ({ id: toGlobalId("Order", order_id) }))),
  };
}

export const listOrders = ({ customers }: Workspace): CustomerOrder[] =>
  [...customers.values()].flatMap(({ orders = [] }) => orders);
