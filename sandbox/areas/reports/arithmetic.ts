import { mean, round } from "es-toolkit";

/** Rounded to a whole number; 0 of nothing. */
export const average = (values: number[]): number => (values.length > 0 ? Math.round(mean(values)) : 0);

/** 0 of nothing. */
export const percentage = (part: number, whole: number, decimals = 0): number =>
  whole > 0 ? round((part / whole) * 100, decimals) : 0;

export const secondsBetween = (from: string, to: string): number =>
  Math.max(0, Math.round((Date.parse(to) - Date.parse(from)) / 1000));
