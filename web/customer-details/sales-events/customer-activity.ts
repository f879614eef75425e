/*
 * Turns the sales events of a chat into validated order and cart activities, and these into
 * one-line summaries or customer orders. `readCustomerActivity` picks a schema by the event's
 * subtype, applies it to the parsed details and gives null when they don't fit. The functions that
 * take its result rely on that validation and don't check the shape again.
 */
import { z } from "zod";
import { formatMoney } from "@/foundation/format/format-money";
import { parseJsonSafe } from "@/foundation/storage/json";
import { type ChatEvent, SystemEventSubtype } from "@/services/agent-chat/chat.types";
import type { CustomerOrder } from "@/services/agent-chat/customer.types";
import { isCustomerActivityEvent } from "@/services/agent-chat/threads/chat-events";

const store = z.object({ platform: z.string(), uuid: z.string() });
const optionalText = z.string().optional();

export const orderPayloadSchema = z.object({
  store,
  order: z.object({
    id: z.string().refine((id) => !id.startsWith("gid://"), 'Value must not start with "gid://"'),
    order_number: z.string(),
    currency: z.string(),
    total_price: z.number(),
    line_items: z
      .array(
        z.object({
          title: z.string(),
          quantity: z.number(),
          price: z.number(),
          sku: optionalText,
          variant_id: optionalText,
          variant_title: optionalText,
          product_id: optionalText,
          thumbnail_url: optionalText,
        }),
      )
      .optional(),
  }),
});
export type OrderPayload = z.output<typeof orderPayloadSchema>;

const cartPayloadSchema = z.object({
  store,
  cart_lines: z
    .array(
      z.object({
        total_price: z.number(),
        currency: z.string(),
        quantity: z.number(),
        product: z.object({ id: z.string(), title: z.string(), sku: optionalText, variant_id: optionalText }),
      }),
    )
    .min(1, "Cart lines array cannot be empty"),
});
type CartPayload = z.output<typeof cartPayloadSchema>;

export function getCustomerActivitySchema(subtype: string) {
  if (subtype === SystemEventSubtype.StoreOrderWasCreated) return orderPayloadSchema;
  const isCartChange =
    subtype === SystemEventSubtype.StoreProductAddedToCart ||
    subtype === SystemEventSubtype.StoreProductRemovedFromCart;
  return isCartChange ? cartPayloadSchema : undefined;
}

/** The validated content of a sales event. */
export type CustomerActivity = ({ type: "order" } & OrderPayload) | ({ type: "added" | "removed" } & CartPayload);

/** Null for any other event, and for one whose details are malformed. */
export function readCustomerActivity(event: ChatEvent): CustomerActivity | null {
  if (!isCustomerActivityEvent(event)) return null;
  // An unsupported subtype and a schema mismatch both end as undefined here, since a failed
  // `safeParse` has no `data`.
  const content = getCustomerActivitySchema(event.subtype)?.safeParse(parseJsonSafe(event.details)).data;
  if (!content) return null;
  // Zod drops keys that a schema doesn't declare, so a cart payload can't carry an `order` key and
  // be taken for an order.
  if ("order" in content) return { type: "order", ...content };
  return { type: event.subtype === SystemEventSubtype.StoreProductAddedToCart ? "added" : "removed", ...content };
}

export const formatOrderTotal = ({ order }: OrderPayload): string => formatMoney(order.total_price, order.currency);

export function summarizeActivity(activity: CustomerActivity): string {
  if (activity.type === "order") return `Order ${activity.order.order_number} placed.`;
  const [first, ...others] = activity.cart_lines;
  // Counts cart lines, not pieces: three lines read "Added 3 products to cart." whatever their
  // quantities, and a single line gives its product's title.
  const products = others.length > 0 ? `${activity.cart_lines.length} products` : first?.product.title;
  return activity.type === "added" ? `Added ${products} to cart.` : `Removed ${products} from cart.`;
}

/** A sales event in one line; empty for any other event. */
export function getSalesEventSummary(event: ChatEvent): string {
  const activity = readCustomerActivity(event);
  return activity ? summarizeActivity(activity) : "";
}

/** An event's order, completed by the customer's record of the same order where there is one. */
export function toCustomerOrder(
  { order, store }: OrderPayload,
  createdAt: string,
  stored: CustomerOrder[] = [],
): CustomerOrder {
  // The store must match too, so that another store's order with an equal id isn't taken.
  const known = stored.find(({ order_id, store_uuid }) => order_id === order.id && store_uuid === store.uuid);
  // The stored record is spread after the event's values and so wins wherever it has a field,
  // `created_at` included. The event's line items serve only when the record has none at all; an
  // empty stored list is kept.
  return {
    store_platform: store.platform,
    store_uuid: store.uuid,
    order_id: order.id,
    order_number: order.order_number,
    currency: order.currency,
    total_price: String(order.total_price),
    created_at: createdAt,
    ...known,
    line_items: known?.line_items ?? order.line_items,
  };
}
