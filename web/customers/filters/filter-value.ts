/*
 * Defines the value that a filter's editor works on, with one shape for each kind, and the rules
 * around it: which kind a customer field gets, what an unfilled value looks like and when a value
 * counts as empty. `getFieldFilterKind` decides on a list by the same choices that
 * `getFieldChoices` offers, so a field's list is not without options.
 */
import { ListFilterOperator, type ListFilterValue } from "@/design-system/multi-select-filter/list-filter-value";
import { NumberFilterOperator, type NumberFilterValue } from "@/design-system/number-filter/number-filter-value";
import { StringFilterOperator, type StringFilterValue } from "@/design-system/string-filter/StringFilter";
import {
  type CustomerPropertyDefinition,
  CustomerPropertyType,
} from "@/services/customer-data/customer-properties.types";
import { CUSTOMER_FIELD_TYPES, getFieldTypeKey } from "@/services/customer-data/fields/customer-property-type-registry";

/** What a filter's editor holds. */
export type FilterValue =
  | ({ kind: "list" } & ListFilterValue)
  | ({ kind: "number" } & NumberFilterValue)
  | ({ kind: "string" } & StringFilterValue)
  | { kind: "bool"; selection?: boolean }
  /** ISO times, both included. */
  | { kind: "date"; from?: string; to?: string };

export type FilterKind = FilterValue["kind"];

export const LIST_OPERATORS = [ListFilterOperator.Is, ListFilterOperator.IsNot];

/**
 * Each entry is empty by the rule of `isValueEmpty`. The objects are shared by whoever reads them,
 * so copy an entry instead of changing it.
 */
export const EMPTY_VALUES: { [Kind in FilterKind]: Extract<FilterValue, { kind: Kind }> } = {
  list: { kind: "list", operator: ListFilterOperator.Is, items: [] },
  number: { kind: "number", operator: NumberFilterOperator.IsExactly },
  string: { kind: "string", operator: StringFilterOperator.Contains, stringValue: "" },
  bool: { kind: "bool" },
  date: { kind: "date" },
};

export const getFieldIcon = (definition: CustomerPropertyDefinition) =>
  (CUSTOMER_FIELD_TYPES[getFieldTypeKey(definition)] ?? CUSTOMER_FIELD_TYPES.string).icon;

/**
 * The name doubles as the key, so the allowed values of a field have to be distinct.
 */
export const getFieldChoices = (definition: CustomerPropertyDefinition | undefined) =>
  (definition?.type_configuration?.allowed_values ?? []).map((name) => ({ key: name, name }));

/**
 * Allowed values win over the type: a Number field that has some gets a list, not a number editor.
 * An unknown definition falls through to "string".
 */
export function getFieldFilterKind(definition: CustomerPropertyDefinition | undefined): FilterKind {
  if (getFieldChoices(definition).length > 0) return "list";
  if (definition?.type === CustomerPropertyType.Number) return "number";
  if (definition?.type === CustomerPropertyType.Bool) return "bool";
  return definition?.type === CustomerPropertyType.Timestamp ? "date" : "string";
}

/**
 * Exists and HasAnyValue are complete without an operand. The number 0 and the answer No (`false`)
 * are values too, which is why both are compared with undefined. A date needs just one of its
 * ends.
 */
export function isValueEmpty(value: FilterValue): boolean {
  switch (value.kind) {
    case "list":
      return value.items.length === 0;
    case "number":
      return value.numberValue === undefined && value.operator !== NumberFilterOperator.Exists;
    case "string":
      return !value.stringValue && value.operator !== StringFilterOperator.HasAnyValue;
    case "bool":
      return value.selection === undefined;
    case "date":
      return !value.from && !value.to;
  }
}
