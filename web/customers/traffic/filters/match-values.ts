/*
 * Compares one customer value with one filter value, with a function for lists, strings and
 * numbers. These take values that the caller has already converted. matchCustomerField sits on top
 * for custom fields, whose type is unknown: it converts the raw value according to the filter's
 * kind, hands it to one of the three, and handles booleans and dates itself.
 */
import { parseFieldDate } from "@/customer-details/fields/field-values";
import { ListFilterOperator, type ListFilterValue } from "@/design-system/multi-select-filter/list-filter-value";
import { NumberFilterOperator, type NumberFilterValue } from "@/design-system/number-filter/number-filter-value";
import { StringFilterOperator, type StringFilterValue } from "@/design-system/string-filter/StringFilter";
import type { FilterValue } from "../../filters/filter-value";

/**
 * Finds whether any value is among the items, then compares that with whether a match is wanted.
 * Values "1" and "2" against item "2" give true for "is" and false for "is not". Without values
 * "is" fails and "is not" passes.
 */
export const matchList = ({ operator, items }: ListFilterValue, values: string[]): boolean =>
  values.some((value) => items.includes(value)) === (operator === ListFilterOperator.Is);

const normalize = (text: string) => text.trim().toLowerCase();

/** Ignores case and surrounding spaces. */
export function matchString({ operator, stringValue }: StringFilterValue, text: string): boolean {
  const [value, wanted] = [normalize(text), normalize(stringValue)];
  switch (operator) {
    case StringFilterOperator.IsExactly:
      return value === wanted;
    case StringFilterOperator.IsNot:
      return value !== wanted;
    case StringFilterOperator.Contains:
      // An empty wanted text is contained in every value, so this passes for all customers until
      // some text is entered.
      return value.includes(wanted);
    case StringFilterOperator.DoesNotContain:
      return !value.includes(wanted);
    case StringFilterOperator.HasAnyValue:
      return value !== "";
  }
}

/** All bounds are inclusive. */
export function matchNumber(
  { operator, numberValue = 0, secondNumberValue }: NumberFilterValue,
  value: number,
): boolean {
  switch (operator) {
    case NumberFilterOperator.IsExactly:
      return value === numberValue;
    case NumberFilterOperator.IsBetween:
      // A missing upper bound leaves the range open: between 2 and nothing accepts 5 and refuses
      // 1.
      return value >= numberValue && value <= (secondNumberValue ?? Number.POSITIVE_INFINITY);
    case NumberFilterOperator.IsGreaterThanOrEqualTo:
      return value >= numberValue;
    case NumberFilterOperator.IsLessThanOrEqualTo:
      return value <= numberValue;
    case NumberFilterOperator.Exists:
      // The number isn't looked at, so the caller has to rule out a missing value first, as
      // matchCustomerField does.
      return true;
  }
}

/** `value` is undefined for a customer who has none. */
export function matchCustomerField(filter: FilterValue, value: unknown): boolean {
  switch (filter.kind) {
    case "list":
      return matchList(filter, value === undefined ? [] : [String(value)]);
    case "string":
      return matchString(filter, String(value ?? ""));
    case "number":
      // A value that isn't numeric becomes NaN, which fails all the comparisons in matchNumber.
      return value !== undefined && matchNumber(filter, Number(value));
    case "bool":
      return value === filter.selection;
    case "date": {
      // A value that yields no date fails the filter, even when both bounds are open.
      const time = parseFieldDate(String(value))?.getTime();
      if (time === undefined) return false;
      // Bounds are compared as instants, and an absent one doesn't limit. A field at
      // 2026-03-10T00:00:00Z passes a "from" of that same instant and fails a "to" one second
      // earlier.
      return (!filter.from || time >= Date.parse(filter.from)) && (!filter.to || time <= Date.parse(filter.to));
    }
  }
}
