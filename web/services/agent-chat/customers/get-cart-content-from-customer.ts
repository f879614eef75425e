/*
 * Turns the cart text in a customer's session fields into typed amounts and items. The main
 * function reads the platform and store id, picks the field that holds the cart, parses it, and
 * divides the amounts by a divisor that depends on the cart's version. A cart that can't be read
 * ends in the shared EMPTY_CART, while single unreadable lines are just dropped, so callers look
 * at isCartSupported.
 */
import { isPlainObject, sumBy } from "es-toolkit";
import { safeLink } from "@/foundation/links/safe-link";
import { EnvironmentFlag, environmentFlags } from "../../flags/environment-flags.instance";
import { CartPlatform, getCurrencyFractionDigits } from "../../store-orders/currency-precision.helpers";
import type { OrderItem } from "../../store-orders/order-items";
import type { Customer } from "../customer.types";

// The chat list imports this module, so it validates by hand and keeps the schema library off the first screen.

export type CartVersion = "legacy" | "minor-units" | "unsupported";

/** All amounts are in major units, whatever the version. */
export interface CartContent {
  cart: { total: number; subtotal: number; currency: string; items: OrderItem[] };
  /** False for a missing or malformed cart. */
  isCartSupported: boolean;
  itemsCount: number;
  storeId: string;
  platform: string;
  cartVersion: CartVersion;
}

/**
 * One shared object for all rejected carts, so callers must not change it. Its version says
 * nothing about the cart that was rejected.
 */
const EMPTY_CART: CartContent = {
  cart: { total: 0, subtotal: 0, currency: "USD", items: [] },
  isCartSupported: false,
  itemsCount: 0,
  storeId: "",
  platform: "",
  cartVersion: "legacy",
};

type SessionFields = Pick<Customer, "session_fields"> | null | undefined;

/** The first non-empty value of a session field; empty if there is none. */
export const getSessionField = (customer: SessionFields, key: string): string =>
  customer?.session_fields?.map((field) => field?.[key]).find((value) => value && typeof value === "string") ?? "";

const toText = (value: unknown) => (typeof value === "string" || typeof value === "number" ? String(value) : "");
/**
 * Number("") is 0, so blank or missing input is made NaN first; otherwise an item without a price
 * would pass as a free one.
 */
const toNumber = (value: unknown) => (toText(value).trim() ? Number(value) : Number.NaN);
const toList = (value: unknown): unknown[] => (Array.isArray(value) ? value : []);

/**
 * Empty text, broken JSON and JSON that isn't an object all give {}, which has no currency and is
 * therefore rejected by the caller.
 */
function parseCart(text: string): Record<string, unknown> {
  try {
    const cart: unknown = JSON.parse(text);
    return isPlainObject(cart) ? cart : {};
  } catch {
    return {};
  }
}

function getVersion(version: unknown): CartVersion {
  if (version === undefined) return "legacy";
  // The part before the first dot decides: 2, "2" and "2.1" are in minor units, while "1.0", "20"
  // and null are unsupported.
  return toText(version).split(".")[0] === "2" ? "minor-units" : "unsupported";
}

/**
 * Fields that aren't listed pass through unchanged. With a divisor of 100, a value of 1999 becomes
 * 19.99 and a discount of "500" becomes "5"; with 1, a discount keeps its text as written.
 */
function toItem(item: Record<string, unknown>, currency: string, divisor: number): OrderItem {
  return {
    ...item,
    id: toText(item.id),
    variantId: toText(item.variantId),
    value: toNumber(item.value) / divisor,
    qty: toNumber(item.qty),
    title: toText(item.title),
    variantTitle: toText(item.variantTitle),
    thumbnailUrl: toText(item.thumbnailUrl),
    productPreviewUrl: safeLink(toText(item.productPreviewUrl)) ?? "",
    sku: toText(item.sku) || undefined,
    currency,
    discounts: Array.isArray(item.discounts)
      ? item.discounts.filter(isPlainObject).map(({ amount, title }) => ({
          amount: divisor === 1 ? toText(amount) : String(toNumber(amount) / divisor),
          title: toText(title) || undefined,
        }))
      : undefined,
  };
}

/** The cart that the store's integration wrote into the visitor's session fields. It parses on every call. */
export function getCartContentFromCustomer(customer: SessionFields): CartContent {
  const platform = getSessionField(customer, "cca_platform");
  const storeId = getSessionField(customer, "cca_store_id");
  // A custom platform may come without a store id; the others may not.
  if (!platform || (!storeId && platform !== CartPlatform.CUSTOM)) return EMPTY_CART;

  const readsNewCart = environmentFlags().isEnabled(EnvironmentFlag.UniversalCartMinorUnits);
  // The older field is read when the flag is off or the newer field is empty, but not when the
  // newer one is malformed.
  const text =
    (readsNewCart && getSessionField(customer, "_ruxo_cart")) || getSessionField(customer, "cca_cart_content");
  const { version, currency, ...cart } = parseCart(text);
  const cartVersion = getVersion(version);
  if (typeof currency !== "string" || cartVersion === "unsupported") return EMPTY_CART;

  // A currency with two fraction digits gives 10 ** 2 = 100.
  const divisor = cartVersion === "minor-units" ? 10 ** getCurrencyFractionDigits(currency) : 1;
  const total = toNumber(cart.total) / divisor;
  const subtotal = toNumber(cart.subtotal) / divisor;
  const lines = toList(cart.items);
  const items = lines
    .filter(isPlainObject)
    .map((line) => toItem(line, currency, divisor))
    .filter(({ value, qty }) => Number.isFinite(value + qty));
  // NaN in either amount makes the sum NaN. An empty list is a valid cart, but one that lost all
  // its lines isn't.
  if (!Number.isFinite(total + subtotal) || (lines.length > 0 && items.length === 0)) return EMPTY_CART;

  return {
    cart: { total, subtotal, currency, items },
    isCartSupported: true,
    itemsCount: sumBy(items, ({ qty }) => qty),
    storeId,
    platform,
    cartVersion,
  };
}
