/*
 * Reads and writes compact past periods and words them with a singular or plural unit name.
 */
import { plural } from "@/foundation/format/numbers";
export const SPAN_UNITS = { N: "minute", H: "hour", D: "day", W: "week", M: "month" } as const;
export type SpanUnit = keyof typeof SPAN_UNITS;

/** A period that reaches back from now, written like `-7D`. */
export interface RelativeSpan {
  amount: number;
  unit: SpanUnit;
}

export function parseSpan(text = ""): RelativeSpan | undefined {
  // The amount runs from 1 to 99999 without leading zeros: `-30N` gives 30 minutes, while `-0D`,
  // `-07D` and `7D` give undefined.
  const [, amount, unit] = text.match(/^-([1-9]\d{0,4})([NHDWM])$/) ?? [];
  return amount ? { amount: Number(amount), unit: unit as SpanUnit } : undefined;
}

export const formatSpan = ({ amount, unit }: RelativeSpan): string => `-${amount}${unit}`;

export const getUnitName = ({ amount, unit }: RelativeSpan): string =>
  plural(amount, SPAN_UNITS[unit], `${SPAN_UNITS[unit]}s`);
