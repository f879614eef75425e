/*
 * Translates between a filter clause, the form kept in tiles and the URL, and the typed value that
 * an editor works with. `toClause` and `toFilterValue` are a pair: a complete value must come back
 * unchanged when converted there and back by the same kind, or a filter restored from its URL
 * would differ. `isCompleteClause` tells whether a clause filters at all, and `isValidClause`
 * whether it fits its field's kind, which matters for clauses that no editor made.
 */
import { clauseToNumberValue, numberValueToClause } from "@/design-system/number-filter/number-filter-value";
import { StringFilterOperator } from "@/design-system/string-filter/StringFilter";
import { isFiniteNumber } from "@/foundation/format/numbers";
import type { CustomerFilterClause } from "@/services/customer-data/merged-customers.types";
import { EMPTY_VALUES, type FilterKind, type FilterValue, isValueEmpty } from "../../filters/filter-value";

/**
 * Also read backwards by `toFilterValue`, so each clause operator may appear just once; of two
 * equal ones, the second could never be restored.
 */
const STRING_OPERATORS = {
  [StringFilterOperator.IsExactly]: "is",
  [StringFilterOperator.IsNot]: "is_not",
  [StringFilterOperator.Contains]: "contains",
  [StringFilterOperator.DoesNotContain]: "not_contains",
  [StringFilterOperator.HasAnyValue]: "exists",
} as const;

/** Only a complete clause filters the list and goes into the URL. */
export const isCompleteClause = ({ operator, range, values = [] }: CustomerFilterClause): boolean =>
  operator === "exists" || range !== undefined || values.length > 0;

export function toClause(field: string, value: FilterValue): CustomerFilterClause {
  // Comes before the empty check so that a list without items keeps its operator: choosing "is
  // not" before picking the first item isn't lost.
  if (value.kind === "list")
    return { field, operator: value.operator === "is_not" ? "is_not" : "is", values: value.items };
  // Without this step a blank text would give a list with one blank entry, and its length of 1
  // would count as complete.
  if (isValueEmpty(value)) return { field, values: [] };
  switch (value.kind) {
    case "number":
      return { field, ...numberValueToClause(value) };
    case "string": {
      const operator = STRING_OPERATORS[value.operator];
      return operator === "exists" ? { field, operator } : { field, operator, values: [value.stringValue] };
    }
    case "bool":
      // Stored as text, so `false` becomes `["false"]`, a complete clause that can be told from no
      // selection.
      return { field, operator: "is", values: [String(value.selection)] };
    case "date":
      return { field, operator: "range", range: { from: value.from, to: value.to } };
  }
}

const isTime = (end: unknown) => typeof end === "string" && !Number.isNaN(Date.parse(end));

/** Whether an editor of this kind could have made the clause. */
export function isValidClause(
  kind: FilterKind,
  { operator = "is", values = [], range }: CustomerFilterClause,
): boolean {
  // One open end is allowed: `{ from: 3 }` passes for a number. A range without ends needs the
  // length check, because `every` is true for an empty list.
  const ends = [range?.from, range?.to].filter((end) => end !== undefined);
  const isRangeOf = (isEnd: (end: unknown) => boolean) => operator === "range" && ends.length > 0 && ends.every(isEnd);
  // Stays undefined unless there is exactly one value, so a clause with two values fails the
  // number, text and yes/no checks that read it.
  const [only] = values.length === 1 ? values : [];
  switch (kind) {
    case "list":
      return (operator === "is" || operator === "is_not") && values.length > 0;
    case "number":
      return operator === "exists" || (operator === "is" && isFiniteNumber(only)) || isRangeOf(isFiniteNumber);
    case "string":
      return operator === "exists" || (Boolean(only) && Object.values<string>(STRING_OPERATORS).includes(operator));
    case "bool":
      return operator === "is" && (only === "true" || only === "false");
    case "date":
      return isRangeOf(isTime);
  }
}

export function toFilterValue(kind: FilterKind, clause: CustomerFilterClause): FilterValue {
  const { operator = "is", values = [], range: { from, to } = {} } = clause;
  if (kind === "list") return { kind, operator: operator === "is_not" ? operator : "is", items: values.map(String) };
  // Must come before the switch: a yes/no clause without values would otherwise turn into a
  // selected `false`.
  if (!isCompleteClause(clause)) return EMPTY_VALUES[kind];
  switch (kind) {
    case "number": {
      // A custom field's clause may be drawn once before the filters bar drops it as unfit, so an
      // end that isn't a finite number is treated as open.
      const range = { from: isFiniteNumber(from) ? from : undefined, to: isFiniteNumber(to) ? to : undefined };
      const numberOperator = operator === "exists" || operator === "range" ? operator : "is";
      return { kind, ...clauseToNumberValue({ operator: numberOperator, values: values.map(Number), range }) };
    }
    case "string": {
      const shown = Object.values(StringFilterOperator).find((one) => STRING_OPERATORS[one] === operator);
      return { kind, operator: shown ?? StringFilterOperator.IsExactly, stringValue: String(values[0] ?? "") };
    }
    case "bool":
      return { kind, selection: values[0] === "true" };
    case "date":
      return { kind, from: from?.toString(), to: to?.toString() };
  }
}
