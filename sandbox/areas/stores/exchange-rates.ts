import { round } from "es-toolkit";

/** Units of each currency for one dollar. */
const RATES: Record<string, number> = { USD: 1, EUR: 0.9, GBP: 0.8, SEK: 10.5, CAD: 1.35, JPY: 150 };

/** A currency without a rate is worth a dollar. */
export const convertMoney = (amount: number, from: string, to: string): number =>
  round((amount / (RATES[from] ?? 1)) * (RATES[to] ?? 1), 2);
