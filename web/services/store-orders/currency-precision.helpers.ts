import { memoize } from "es-toolkit";

/** The platform of a cart or an order, as the customer's record stores it. */
export const CartPlatform = {
  SHOPIFY: "shopify",
  BIGCOMMERCE: "bigcommerce",
  WORDPRESS: "wordpress",
  SQUARESPACE: "squarespace",
  CUSTOM: "custom",
} as const;
export type CartPlatform = (typeof CartPlatform)[keyof typeof CartPlatform];

/** The number of minor-unit digits of a currency; two for a malformed code. */
export const getCurrencyFractionDigits = memoize((currency: string): number => {
  try {
    return new Intl.NumberFormat("en-US", { style: "currency", currency }).resolvedOptions().maximumFractionDigits ?? 2;
  } catch {
    return 2;
  }
});

/** Scales an amount without floating-point noise, so that 0.29 × 100 is 29. */
export const scaleAmount = (amount: number, factor: number): number => Number((amount * factor).toPrecision(15));

/** Cuts an amount toward zero, to the currency's number of decimals. */
export function truncateToCurrencyPrecision(amount: number, currency: string): number {
  const factor = 10 ** getCurrencyFractionDigits(currency);
  return Math.trunc(scaleAmount(amount, factor)) / factor;
}
