/*
 * Formats amounts of money, compact or in full, and falls back to the bare currency code when
 * formatting throws, as Intl does on a malformed code.
 */
import { logError } from "../observability/log-error";
import { formatCurrency, formatNumber, formatToCompact } from "./numbers";

export function formatMoneyCompact(value: number, currency = "USD"): string {
  if (!Number.isFinite(value)) return "";
  const amount = formatToCompact(Math.abs(value), { showTwoDecimals: true, roundDown: false });
  try {
    // Formats 1 or -1 only to learn where the sign and the symbol go, then puts the compact amount
    // in place of the digit.
    return new Intl.NumberFormat("en-US", { style: "currency", currency })
      .formatToParts(value < 0 ? -1 : 1)
      .filter(({ type }) => type !== "decimal" && type !== "fraction")
      .map((part) => (part.type === "integer" ? amount : part.value))
      .join("");
  } catch (error) {
    logError("Error formatting money:", error);
    return `${currency} ${amount}`;
  }
}

export function formatMoney(value: number, currency = "USD"): string {
  try {
    return formatCurrency(value, currency);
  } catch (error) {
    logError("Error formatting money:", error);
    const amount = formatNumber(value, { minimumFractionDigits: 2, maximumFractionDigits: 2 });
    // An empty amount stays empty, without a lone currency code.
    return amount && `${currency} ${amount}`;
  }
}
