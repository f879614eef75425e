/*
 * Turns a line's unit price, quantity and discounts into the prices before and after discount. A
 * calculator is picked first, for an order or for a cart by its platform and version. Its
 * `calculate` adds up the usable discounts and hands one sum to a strategy, which works either in
 * plain floating point or in whole minor units.
 */
import { sumBy } from "es-toolkit";
import type { CartVersion } from "../agent-chat/customers/get-cart-content-from-customer";
import { CartPlatform, getCurrencyFractionDigits, truncateToCurrencyPrecision } from "./currency-precision.helpers";
import type { LineDiscount } from "./order-items";

/** All prices are in major units. */
export interface LinePrice {
  unitPrice: number;
  discountedUnitPrice: number;
  totalDiscountedPrice: number;
  isDiscounted: boolean;
}

type Strategy = (
  value: number,
  quantity: number,
  discount: number,
  currency: string,
) => Omit<LinePrice, "isDiscounted">;

const standard: Strategy = (value, quantity, discount) => {
  const total = Math.max(0, value * quantity - discount);
  return {
    unitPrice: value,
    discountedUnitPrice: quantity > 0 ? total / quantity : value,
    totalDiscountedPrice: total,
  };
};

/** Counts in whole minor units as the store does, so a discount that doesn't divide evenly never rounds a price up. */
const minorUnits: Strategy = (value, quantity, discount, currency) => {
  const factor = 10 ** getCurrencyFractionDigits(currency);
  // Value and discount become whole minor units before the subtraction: 10 × 3 less 1 in USD is
  // 3000 - 100 = 2900, so 29, and 29 / 3 is cut to 9.66. As 9.66 × 3 is just 28.98, take a line's
  // total from `totalDiscountedPrice`.
  const total = Math.max(0, Math.round(value * factor) * quantity - Math.round(discount * factor)) / factor;
  return {
    unitPrice: value,
    discountedUnitPrice: quantity > 0 ? truncateToCurrencyPrecision(total / quantity, currency) : value,
    totalDiscountedPrice: total,
  };
};

const MINOR_UNIT_PLATFORMS: string[] = [CartPlatform.SHOPIFY];

function createCalculator(strategy: Strategy) {
  return {
    calculate(value: number, quantity: number, discounts: LineDiscount[] | undefined, currency: string): LinePrice {
      const amounts = (discounts ?? []).map(({ amount }) => Number(amount));
      // Negative or unreadable amounts count as 0, so they can't raise the price or make the sum
      // NaN.
      const discount = sumBy(amounts, (amount) => (Number.isFinite(amount) && amount > 0 ? amount : 0));
      return { ...strategy(value, quantity, discount, currency), isDiscounted: discount > 0 };
    },
  };
}

export const LinePriceCalculator = {
  forCart: (platform: string, cartVersion: CartVersion) =>
    createCalculator(cartVersion === "minor-units" || MINOR_UNIT_PLATFORMS.includes(platform) ? minorUnits : standard),
  forOrder: () => createCalculator(standard),
};
