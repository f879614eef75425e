/*
 * Works out whether a customer has added or viewed an offered product. `getProductCardStatus`
 * combines two sources: the user ids on the card's buttons, recognized by postback id, and the
 * cart events that name the same product. It considers every event it is given, so limiting them
 * to a period is up to the caller, with `addedToCartEventsSince`.
 */
import { parseJsonSafe } from "@/foundation/storage/json";
import {
  type ChatEvent,
  type RichMessageElement,
  type SystemEvent,
  SystemEventSubtype,
} from "@/services/agent-chat/chat.types";
import { isSystemEvent } from "@/services/agent-chat/threads/chat-events";

/**
 * Matches lower-case version 4 UUIDs only: the third group starts with 4, the fourth with 8, 9, a
 * or b.
 */
const UUID = "[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}";
const VIEW_PRODUCT = new RegExp(`^view_product(#${UUID})?$`);
const ADD_TO_CART = new RegExp(`^add_to_cart(#${UUID})?$`);

export const isViewProductPostback = (id = ""): boolean => VIEW_PRODUCT.test(id);
export const isAddToCartPostback = (id = ""): boolean => ADD_TO_CART.test(id);

/** @public */
export const isSamePostbackKind = (a = "", b = ""): boolean =>
  (a !== "" && a === b) || [isViewProductPostback, isAddToCartPostback].some((isKind) => isKind(a) && isKind(b));

const getNumericTail = (id: string) => /\d+$/.exec(id)?.[0] ?? id;

/** A store's global id and its plain numeric id name the same product. */
export const isSameProductId = (a: string, b: string): boolean => getNumericTail(a) === getNumericTail(b);

export const isAddedToCartEvent = (event: ChatEvent): event is SystemEvent =>
  isSystemEvent(event) && event.subtype === SystemEventSubtype.StoreProductAddedToCart;

/**
 * An event at exactly `time` is included. A date that can't be parsed becomes NaN, which fails the
 * comparison, so the event is left out.
 */
export const addedToCartEventsSince = (events: ChatEvent[], time: string): SystemEvent[] =>
  events.filter(isAddedToCartEvent).filter(({ created_at }) => Date.parse(created_at) >= Date.parse(time));

function getProductIds({ details }: SystemEvent): string[] {
  const lines = parseJsonSafe<{ cart_lines?: { product?: { id?: unknown } }[] }>(details)?.cart_lines;
  // The details are not validated here, so the type above is only an assumption. Null lines and
  // lines without a product id are skipped, and a numeric id becomes a string for the comparison.
  return Array.isArray(lines) ? lines.flatMap((line) => (line?.product?.id ? [String(line.product.id)] : [])) : [];
}

export function wasProductAddedToCart(productId: string | undefined, events: ChatEvent[]): boolean {
  if (!productId) return false;
  return events
    .filter(isAddedToCartEvent)
    .flatMap(getProductIds)
    .some((id) => isSameProductId(id, productId));
}

export const getProductUrl = ({ buttons }: RichMessageElement): string | undefined =>
  buttons?.find(({ postback_id }) => isViewProductPostback(postback_id))?.value;

export type ProductCardStatus = { value: "Added"; kind: "success" } | { value: "Viewed"; kind: "default" };

/** What the customer has done with an offered product. */
export function getProductCardStatus(
  card: RichMessageElement,
  userId: string | undefined,
  events: ChatEvent[] = [],
): ProductCardStatus | undefined {
  if (!userId) return undefined;
  const pressed = (card.buttons ?? [])
    .filter(({ user_ids }) => user_ids?.includes(userId))
    .map(({ postback_id }) => postback_id);
  // Checked before the view, so a product both viewed and added is "Added". Either the customer's
  // own press or a cart event is enough.
  if (pressed.some((id) => isAddToCartPostback(id)) || wasProductAddedToCart(card.ecommerce?.product_id, events)) {
    return { value: "Added", kind: "success" };
  }
  return pressed.some((id) => isViewProductPostback(id)) ? { value: "Viewed", kind: "default" } : undefined;
}
