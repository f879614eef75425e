/*
 * Shapes a store's order for display. Status codes are looked up in fixed tables, amounts are
 * parsed from strings, and line items are collected into one group per fulfillment plus one for
 * what is still unfulfilled. `toOrderView` accepts an order whose parts are null and then falls
 * back to defaults; its two kinds of groups are what `joinOrderItems` flattens into one list.
 */
import { type OrderItemGroup, toAmount, toItemGroup, toOrderItem } from "./order-items";
import type { StoreOrder } from "./store-orders.get";
import type { TrackingInfo } from "./store-queries.types";

export interface StatusLabel {
  value: string;
  kind: "default" | "success" | "warning" | "error" | "info";
}

type StatusTable = Record<string, [StatusLabel["value"], StatusLabel["kind"]]>;

const FINANCIAL_STATUSES: StatusTable = {
  AUTHORIZED: ["Authorized", "info"],
  EXPIRED: ["Expired", "error"],
  PAID: ["Paid", "success"],
  PARTIALLY_PAID: ["Partially paid", "warning"],
  PARTIALLY_REFUNDED: ["Partially refunded", "default"],
  PENDING: ["Payment pending", "warning"],
  REFUNDED: ["Refunded", "default"],
  VOIDED: ["Voided", "default"],
};

const FULFILLMENT_STATUSES: StatusTable = {
  FULFILLED: ["Fulfilled", "success"],
  IN_PROGRESS: ["In progress", "info"],
  ON_HOLD: ["On hold", "warning"],
  OPEN: ["Open", "warning"],
  PARTIALLY_FULFILLED: ["Partially fulfilled", "warning"],
  PENDING_FULFILLMENT: ["Pending", "warning"],
  REQUEST_DECLINED: ["Request declined", "error"],
  RESTOCKED: ["Restocked", "default"],
  SCHEDULED: ["Scheduled", "info"],
  UNFULFILLED: ["Unfulfilled", "warning"],
};

const DELIVERY_STATUSES: StatusTable = {
  ATTEMPTED_DELIVERY: ["Attempted delivery", "warning"],
  CANCELED: ["Canceled", "default"],
  CONFIRMED: ["Confirmed", "info"],
  DELAYED: ["Delayed", "warning"],
  DELIVERED: ["Delivered", "success"],
  FAILURE: ["Failed", "error"],
  FULFILLED: ["Fulfilled", "success"],
  IN_TRANSIT: ["In transit", "info"],
  LABEL_PRINTED: ["Label printed", "default"],
  LABEL_PURCHASED: ["Label purchased", "default"],
  LABEL_VOIDED: ["Label voided", "default"],
  MARKED_AS_FULFILLED: ["Marked as fulfilled", "success"],
  NOT_DELIVERED: ["Not delivered", "error"],
  OUT_FOR_DELIVERY: ["Out for delivery", "info"],
  PICKED_UP: ["Picked up", "success"],
  READY_FOR_PICKUP: ["Ready for pickup", "info"],
  SUBMITTED: ["Submitted", "default"],
};

/**
 * A code that the table lacks gives undefined, as does a null or empty one, so a caller has to
 * cope with a missing label; `toOrderView` filters those out.
 */
function findLabel(table: StatusTable, status: string | null | undefined): StatusLabel | undefined {
  const entry = status ? table[status] : undefined;
  return entry && { value: entry[0], kind: entry[1] };
}

export const getDeliveryLabel = (displayStatus: string | null) => findLabel(DELIVERY_STATUSES, displayStatus);

export interface PreparedFulfillment extends OrderItemGroup {
  name: string;
  /**
   * The store's raw code, in the form that `getDeliveryLabel` looks up.
   */
  displayStatus: string | null;
  trackingInfo: TrackingInfo[];
}

/** What cards and the drawer show of a store's order; zeros and empty lists until it has loaded. */
export function toOrderView({ details, lineItems }: StoreOrder = { details: null, lineItems: null }) {
  // The items carry no currency of their own and take that of the order's total, or USD while it
  // isn't known.
  const currency = details?.totalPriceSet.shopMoney.currencyCode ?? "USD";
  const totalPrice = toAmount(details?.totalPriceSet.shopMoney.amount);
  const payment = toAmount(details?.netPaymentSet.shopMoney.amount);
  // The line edges are taken out before the spread, so the result holds `items` and `itemsCount`
  // in their place.
  const preparedFulfillments = (lineItems?.fulfillments ?? []).map(
    ({ fulfillmentLineItems: { edges }, ...fulfillment }): PreparedFulfillment => ({
      ...fulfillment,
      ...toItemGroup(edges.map(({ node }) => toOrderItem(node, currency))),
    }),
  );
  // A row counts the units still to be sent, not those ordered: a line with 2 left becomes a row
  // of 2, and one with 0 left is dropped.
  const unfulfilled = (lineItems?.lineItems.edges ?? [])
    .filter(({ node }) => node.unfulfilledQuantity > 0)
    .map(({ node }) => toOrderItem({ lineItem: node, quantity: node.unfulfilledQuantity }, currency));
  // A missing fulfillment status reads as Unfulfilled, whereas a missing financial status gives no
  // label.
  const statuses = [
    findLabel(FINANCIAL_STATUSES, details?.displayFinancialStatus),
    findLabel(FULFILLMENT_STATUSES, details?.displayFulfillmentStatus ?? "UNFULFILLED"),
  ];
  // `showPaidInfo` is for partial payments: with a total of 100 it is true for 40 paid, but false
  // for 0 and for 100.
  return {
    details,
    lineItems,
    currency,
    totalPrice,
    payment,
    showPaidInfo: totalPrice > payment && payment !== 0,
    createdAt: details?.createdAt ?? "",
    statuses: statuses.filter((status) => status !== undefined),
    preparedFulfillments,
    preparedUnfulfilled: unfulfilled.length > 0 ? toItemGroup(unfulfilled) : null,
  };
}

/**
 * Left out fulfillments count as none, and a null `preparedUnfulfilled` adds no items.
 */
interface OrderGroups {
  preparedFulfillments?: PreparedFulfillment[];
  preparedUnfulfilled: OrderItemGroup | null;
}

/** All items of an order: those of each fulfillment, then the unfulfilled ones. */
export const joinOrderItems = ({ preparedFulfillments = [], preparedUnfulfilled }: OrderGroups): OrderItemGroup =>
  toItemGroup([...preparedFulfillments, preparedUnfulfilled].flatMap((group) => group?.items ?? []));
