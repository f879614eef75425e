/*
 * Translates between the value that the number filter edits and the clause that stands for it, and
 * checks whether a clause has the numbers its operator needs. "Between", "at least" and "at most"
 * share one range operator in a clause, so which bounds are present is what tells them apart on
 * the way back. The conversions don't check the numbers; isValidNumberClause does that separately.
 */
import { ClauseOperator, type FilterClause } from "../filter/clause-operator";

/** The values are what the filter shows. */
export const NumberFilterOperator = {
  Exists: "has any value",
  IsExactly: "is exactly",
  IsBetween: "is between",
  IsGreaterThanOrEqualTo: "is at least",
  IsLessThanOrEqualTo: "is at most",
} as const;
export type NumberFilterOperator = (typeof NumberFilterOperator)[keyof typeof NumberFilterOperator];

export interface NumberFilterValue {
  operator: NumberFilterOperator;
  numberValue?: number;
  /** The upper bound of `IsBetween`. */
  secondNumberValue?: number;
}

const { Exists, IsExactly, IsBetween, IsGreaterThanOrEqualTo, IsLessThanOrEqualTo } = NumberFilterOperator;

export function numberValueToClause({
  operator,
  numberValue,
  secondNumberValue,
}: NumberFilterValue): FilterClause<number> {
  switch (operator) {
    case IsExactly:
      // Without a number there is nothing to compare with, so any value counts.
      if (numberValue === undefined) return { operator: ClauseOperator.Exists };
      return { operator: ClauseOperator.Is, values: [numberValue] };
    case IsBetween:
      // A missing bound stays undefined here and two bounds in the wrong order are kept, so an
      // unfinished range can still be converted and then checked.
      return { operator: ClauseOperator.Range, range: { from: numberValue, to: secondNumberValue } };
    case IsGreaterThanOrEqualTo:
      return { operator: ClauseOperator.Range, range: { from: numberValue } };
    case IsLessThanOrEqualTo:
      return { operator: ClauseOperator.Range, range: { to: numberValue } };
    default:
      return { operator: ClauseOperator.Exists };
  }
}

export function clauseToNumberValue({ operator, values, range }: FilterClause<number>): NumberFilterValue {
  if (operator === ClauseOperator.Exists) return { operator: Exists };
  // Whatever is neither Exists nor Range is read as "is exactly" and keeps only the first value:
  // [1, 2] becomes 1.
  if (operator !== ClauseOperator.Range) return { operator: IsExactly, numberValue: values?.[0] };
  const { from, to } = range ?? {};
  // Both bounds must be tested before either alone. {from: 3, to: 5} is between, {from: 3} at
  // least 3, {to: 10} at most 10, and {} any value. Comparing with undefined lets 0 be a bound.
  if (from !== undefined && to !== undefined) return { operator: IsBetween, numberValue: from, secondNumberValue: to };
  if (from !== undefined) return { operator: IsGreaterThanOrEqualTo, numberValue: from };
  return to === undefined ? { operator: Exists } : { operator: IsLessThanOrEqualTo, numberValue: to };
}

/**
 * Pairs the filter's operator with the numbers of a clause. They are unknown because they may be
 * of another type until they are checked.
 */
interface NumberClause {
  operator: NumberFilterOperator;
  values?: readonly unknown[];
  range?: { from?: unknown; to?: unknown };
}

/**
 * NaN has the type "number" too, so it is excluded by name; infinite numbers pass.
 */
const isNumber = (value: unknown): value is number => typeof value === "number" && !Number.isNaN(value);

export function isValidNumberClause({ operator, values = [], range: { from, to } = {} }: NumberClause): boolean {
  switch (operator) {
    case Exists:
      return true;
    case IsExactly:
      // The length is tested as well because every is true for an empty array.
      return values.length > 0 && values.every(isNumber);
    case IsBetween:
      // Checking both types first keeps the comparison to real numbers: 3 to 3 passes, 5 to 3
      // doesn't.
      return isNumber(from) && isNumber(to) && from <= to;
    case IsGreaterThanOrEqualTo:
      return isNumber(from);
    case IsLessThanOrEqualTo:
      return isNumber(to);
    default:
      return false;
  }
}
