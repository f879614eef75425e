/*
 * Keeps a visitor's cart inside their `session_fields`, as JSON text, and reads it back from
 * there. `fillCart` is the way in for changes: it swaps the cart fields, pushes the update to
 * agents and, unless silent, posts what was removed and added as sales events. `setCartQuantity`
 * builds a full new cart and goes through `fillCart` too.
 */
import type { Customer, CustomerOrderLine } from "@/services/agent-chat/customer.types";
import type { Backend } from "../../core/backend";
import { found } from "../../core/service-error";
import { suggestComplement } from "../ai-agents/upsell-in-cart";
import { getProductUrl, listCatalogue, SHOP_ID, toLine } from "../stores/products";
import { postSalesEvent, toCartEvent } from "../stores/sales-events";

export interface CartLine {
  title: string;
  /** The price of one, in dollars. */
  price: number;
  quantity: number;
}

/**
 * Fields with one of these names are dropped when the cart is refilled. `describeCart` writes the
 * first three anew, but not the last.
 */
const CART_FIELDS = ["cca_platform", "cca_store_id", "cca_cart_content", "_ruxo_cart"];

/**
 * `readCart` relies on `title`, `value` and `qty`, so renaming one of them here breaks reading.
 */
export const toCartItem = (line: CustomerOrderLine) => ({
  id: line.product_id,
  variantId: line.variant_id,
  title: line.title,
  variantTitle: line.variant_title,
  sku: line.sku,
  thumbnailUrl: line.thumbnail_url,
  productPreviewUrl: getProductUrl(line),
  value: line.price,
  qty: line.quantity,
});

/** The shop's software notes the visitor's cart among the fields of the visit, also once it is empty again. */
export function describeCart(lines: CartLine[]): Record<string, string>[] {
  // One fig at 79 and one pot at 32.5 give 111.5; an empty cart gives 0.
  const total = lines.reduce((sum, { price, quantity }) => sum + price * quantity, 0);
  const items = lines.map(({ title, price, quantity }) => toCartItem(toLine(title, price, quantity)));
  return [
    { cca_platform: "shopify" },
    { cca_store_id: SHOP_ID },
    { cca_cart_content: JSON.stringify({ subtotal: total, total, currency: "USD", items }) },
  ];
}

const isAboutCart = (field: Record<string, string>) => CART_FIELDS.some((name) => name in field);

/**
 * Only title, price and quantity are taken from the stored text; `toLine` works out the rest
 * again. No cart field, or a cart with no items, gives an empty list.
 */
export function readCart({ session_fields = [] }: Customer): CustomerOrderLine[] {
  const text = session_fields.find((field) => field.cca_cart_content)?.cca_cart_content;
  const items: ReturnType<typeof toCartItem>[] = text ? JSON.parse(text).items : [];
  return items.map(({ title, value, qty }) => toLine(title, value, qty));
}

/** The units that `lines` has beyond those of `others`. */
const subtract = (lines: CustomerOrderLine[], others: CustomerOrderLine[]) =>
  lines
    .map((line) => ({
      ...line,
      quantity: line.quantity - (others.find(({ title }) => title === line.title)?.quantity ?? 0),
    }))
    .filter(({ quantity }) => quantity > 0);

/** Replaces what is in the visitor's cart, and reports the difference in their chat. */
export function fillCart(backend: Backend, visitor: Customer, lines: CartLine[], { isSilent = false } = {}): void {
  // Must be read before `session_fields` is replaced, or there would be no difference to report.
  const before = readCart(visitor);
  const others = (visitor.session_fields ?? []).filter((field) => !isAboutCart(field));
  visitor.session_fields = [...others, ...describeCart(lines)];
  backend.pushes.send("customer_updated", { id: visitor.id, session_fields: visitor.session_fields });
  // A silent fill still stores the cart and notifies the agents; it only skips the sales events
  // and the suggestion.
  if (isSilent) return;
  // Reading the cart back brings `lines` into the same form as `before`, so the two can be
  // compared.
  const after = readCart(visitor);
  // Lines are matched by title. Going from 1 fig to 3 adds 2 and removes none.
  const [removed, added] = [subtract(before, after), subtract(after, before)];
  if (removed.length > 0) postSalesEvent(backend, visitor, toCartEvent("removed", removed));
  // A change that only removes things suggests no complement.
  if (added.length === 0) return;
  postSalesEvent(backend, visitor, toCartEvent("added", added));
  suggestComplement(backend, visitor, { added, cart: after });
}

/**
 * Sets the quantity outright rather than adding to it; zero or less takes the product out. A
 * changed product moves to the end of the cart.
 */
export function setCartQuantity(backend: Backend, visitor: Customer, variantId: string, quantity: number): void {
  const product = found(
    listCatalogue().find(({ variant_id }) => variant_id === variantId),
    "Product",
  );
  const others = readCart(visitor).filter(({ variant_id }) => variant_id !== variantId);
  fillCart(backend, visitor, quantity > 0 ? [...others, { ...product, quantity }] : others);
}
