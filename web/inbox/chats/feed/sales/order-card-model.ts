import { formatOrderTotal, type OrderPayload } from "@/customer-details/sales-events/customer-activity";
import { formatMoney } from "@/foundation/format/format-money";
import { countOf } from "@/foundation/format/numbers";
import { getStoredOrderItems, type OrderItemGroup } from "@/services/store-orders/order-items";
import { joinOrderItems, toOrderView } from "@/services/store-orders/order-view";
import type { StoreOrder } from "@/services/store-orders/store-orders.get";

function buildModel({ order }: OrderPayload, price: string, group: OrderItemGroup | null, statuses: string[] = []) {
  const { items = [], itemsCount = 0 } = group ?? {};
  return {
    title: `Order ${order.order_number} placed`,
    price,
    details: itemsCount > 0 ? [countOf(itemsCount, "item"), ...statuses] : statuses,
    orders: items.map(({ title, thumbnailUrl }) => ({ name: title, imageUrl: thumbnailUrl })),
  };
}

export const buildOrderCardModel = (payload: OrderPayload) =>
  buildModel(payload, formatOrderTotal(payload), getStoredOrderItems(payload.order));

export function buildShopifyOrderCardModel(payload: OrderPayload, order: StoreOrder) {
  if (!order.details || !order.lineItems) throw new Error("Shopify order data missing details or lineItems");
  const view = toOrderView(order);
  const statuses = view.statuses.map(({ value }) => value);
  return buildModel(payload, formatMoney(view.totalPrice, view.currency), joinOrderItems(view), statuses);
}
