/*
 * Checks the store price arithmetic: cutting to a currency's precision, deriving a line's
 * discount, pricing order and cart lines, building an order's view and reading a cart from a
 * customer's session fields. Small builders fill in the common fields, so that each case shows
 * what matters to it.
 */
import { expect, test } from "vitest";
import { getCartContentFromCustomer } from "../agent-chat/customers/get-cart-content-from-customer";
import { truncateToCurrencyPrecision } from "./currency-precision.helpers";
import { LinePriceCalculator } from "./line-price-calculator";
import { toOrderItem } from "./order-items";
import { toOrderView } from "./order-view";

const money = (amount: string) => ({ shopMoney: { amount } });
const line = (original: string, discounted: string) => ({
  title: "Pot",
  originalUnitPriceSet: money(original),
  discountedUnitPriceSet: money(discounted),
});

// Cuts go towards zero, so -1.999 becomes -1.99 and not -2. An unknown currency is cut to two
// digits. The first row catches binary errors, since 0.29 * 100 is 28.999999999999996.
test.each([
  [0.29, "USD", 0.29],
  [-1.999, "USD", -1.99],
  [1234.5, "JPY", 1234],
  [1.2349, "KWD", 1.234],
  [1.999, "?", 1.99],
])("%d %s is cut to %d", (amount, currency, cut) => {
  expect(truncateToCurrencyPrecision(amount, currency)).toBe(cut);
});

// In cents the third row is (100 - 66.67) × 3 = 99.99, which is rounded to 100 and gives 1;
// rounding the unit price first would give 0.99.
test.each([
  ["10.00", "7.50", 3, "USD", "7.5"],
  ["10.00", "10.00", 3, "USD", undefined],
  ["1", "0.6667", 3, "USD", "1"],
  ["10.000", "9.995", 1, "KWD", "0.005"],
])(
  "a price lowered from %s to %s on %d units in %s is a discount of %s",
  (original, discounted, quantity, currency, amount) => {
    expect(toOrderItem({ lineItem: line(original, discounted), quantity }, currency).discounts?.[0]?.amount).toBe(
      amount,
    );
  },
);

test("only positive discounts count, and a cart in minor units never rounds a unit price up", () => {
  // `Number` turns the empty text into 0 and "free" into NaN, so these cover each way for an
  // amount not to count.
  const useless = ["0", "-3", "", "free"].map((amount) => ({ amount }));
  expect(LinePriceCalculator.forOrder().calculate(10, 3, useless, "USD")).toMatchObject({
    isDiscounted: false,
    totalDiscountedPrice: 30,
  });
  // The platform is a custom one, so it is the cart's version alone that selects minor units here.
  expect(
    LinePriceCalculator.forCart("custom", "minor-units").calculate(10, 3, [...useless, { amount: "1" }], "USD"),
  ).toEqual({
    isDiscounted: true,
    unitPrice: 10,
    discountedUnitPrice: 9.66,
    totalDiscountedPrice: 29,
  });
});

test.each([
  ["0", false],
  ["40", true],
  ["100", false],
])("an order of 100 with %s paid is partly paid: %s", (paid, showPaidInfo) => {
  // NEW_STATUS is in no table and the fulfillment status is left out, so the default Unfulfilled
  // is the one label expected.
  const details = {
    id: "1",
    createdAt: "",
    note: null,
    displayFinancialStatus: "NEW_STATUS",
    totalPriceSet: money("100"),
    netPaymentSet: money(paid),
  };
  const edges = [2, 0].map((unfulfilledQuantity) => ({ node: { ...line("5", "5"), unfulfilledQuantity } }));
  expect(toOrderView({ details, lineItems: { fulfillments: [], lineItems: { edges } } })).toMatchObject({
    showPaidInfo,
    statuses: [{ value: "Unfulfilled" }],
    preparedUnfulfilled: { itemsCount: 2, items: [{ qty: 2, currency: "USD" }] },
  });
});

const readCart = (cart: object, fields: Record<string, string> = { cca_platform: "custom" }) =>
  getCartContentFromCustomer({
    session_fields: [
      fields,
      { _ruxo_cart: JSON.stringify({ total: 12_345, subtotal: "12345", currency: "USD", ...cart }) },
    ],
  });

// From version 2 on, 12345 is read in minor units: 123.45 in USD, 12345 in JPY and 12.345 in KWD.
// The rows that expect 0 are carts that must be reported as unsupported.
test.each([
  [{}, 12_345],
  [{ version: "2.1" }, 123.45],
  [{ version: 2, currency: "JPY" }, 12_345],
  [{ version: 2, currency: "KWD" }, 12.345],
  [{ version: "1" }, 0],
  [{ total: "many" }, 0],
  [{ items: [{ value: "", qty: 1 }] }, 0],
])("a cart with %j totals %d", (cart, total) => {
  expect(readCart(cart)).toMatchObject({ cart: { total }, isCartSupported: total > 0 });
});

test("a cart keeps its valid items, prefers the newer field and needs its store", () => {
  // The id comes back as text and 250 as 2.5; the null entry and the one without a value are
  // dropped.
  const item = { id: 7, value: "250", qty: 2, productPreviewUrl: "javascript:alert(1)", discounts: [{ amount: 50 }] };
  expect(
    readCart({ version: 2, items: [item, null, { qty: 1 }] }, { cca_platform: "custom", cca_cart_content: "{}" }),
  ).toMatchObject({
    itemsCount: 2,
    cart: { items: [{ id: "7", value: 2.5, productPreviewUrl: "", discounts: [{ amount: "0.5" }] }] },
  });
  expect(readCart({}, { cca_platform: "shopify" }).isCartSupported).toBe(false);
});
