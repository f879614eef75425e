import { sumBy } from "es-toolkit";
import type { CustomerOrder } from "../agent-chat/customer.types";
import { getCurrencyFractionDigits, scaleAmount } from "./currency-precision.helpers";
import { getWordPressProductUrl } from "./store-links";
import type { StoreLineItem } from "./store-queries.types";

export interface LineDiscount {
  /** A decimal number: the discount of the whole line, all units together. */
  amount: string;
  title?: string;
}

/** One row of an order or a cart. Texts and URLs are empty when the store has none. */
export interface OrderItem {
  id: string;
  qty: number;
  variantId: string;
  title: string;
  variantTitle: string;
  thumbnailUrl: string;
  productPreviewUrl: string;
  /** The unit price before discounts, in major units. */
  value: number;
  currency: string;
  sku?: string | null;
  discounts?: LineDiscount[];
}

export interface OrderItemGroup {
  items: OrderItem[];
  itemsCount: number;
}

export const toItemGroup = (items: OrderItem[]): OrderItemGroup => ({
  items,
  itemsCount: sumBy(items, ({ qty }) => qty),
});

/** Reads a store's decimal string; 0 if it isn't a number. */
export const toAmount = (text: string | null | undefined): number => Number(text) || 0;

export function toOrderItem(
  { lineItem, quantity }: { lineItem: StoreLineItem; quantity: number },
  currency: string,
): OrderItem {
  const value = toAmount(lineItem.originalUnitPriceSet.shopMoney.amount);
  const discounted = toAmount(lineItem.discountedUnitPriceSet.shopMoney.amount);
  const factor = 10 ** Math.max(2, getCurrencyFractionDigits(currency));
  const discount = Math.round((scaleAmount(value, factor) - scaleAmount(discounted, factor)) * quantity) / factor;
  const variantId = lineItem.variant?.id ?? "";
  return {
    id: variantId,
    variantId,
    qty: quantity,
    title: lineItem.title,
    variantTitle: lineItem.variantTitle ?? "",
    thumbnailUrl: lineItem.image?.url ?? "",
    productPreviewUrl: lineItem.product?.onlineStorePreviewUrl ?? "",
    value,
    currency,
    sku: lineItem.sku ?? undefined,
    discounts: discount > 0 ? [{ amount: String(discount) }] : undefined,
  };
}

/** The items that the customer's record holds for an order. With a WordPress host they link to their products. */
export function getStoredOrderItems(
  { line_items: lines, currency }: Pick<CustomerOrder, "line_items" | "currency">,
  storeHost?: string,
): OrderItemGroup | null {
  if (!lines?.length) return null;
  return toItemGroup(
    lines.map((line) => ({
      id: line.product_id || line.sku || line.variant_id || line.title,
      qty: line.quantity,
      variantId: line.variant_id ?? "",
      title: line.title,
      variantTitle: line.variant_title ?? "",
      thumbnailUrl: line.thumbnail_url ?? "",
      productPreviewUrl: storeHost && line.product_id ? getWordPressProductUrl(storeHost, line.product_id) : "",
      value: line.price,
      currency,
      sku: line.sku ?? null,
    })),
  );
}
