/*
 * Chooses an editor for a customer field's filter by the kind of its value, and turns what the
 * editor reports back into a value of that kind. Opening, cancelling and removing pass straight
 * through to the caller; only applying is wrapped. The field's definition supplies the name, the
 * icon and, for lists, the choices.
 */
import { formatFieldDate } from "@/customer-details/fields/field-values";
import { DateFilter } from "@/design-system/date-filter/DateFilter";
import { toZonedRange } from "@/design-system/date-filter/date-filter-helpers";
import type { FilterCallbacks } from "@/design-system/filter/filter.types";
import { MultiSelectFilter } from "@/design-system/multi-select-filter/MultiSelectFilter";
import { NumberFilter } from "@/design-system/number-filter/NumberFilter";
import { OptionsFilter } from "@/design-system/options-filter/OptionsFilter";
import { StringFilter } from "@/design-system/string-filter/StringFilter";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { getFieldIcon } from "./filter-icons";
import { type CustomerFieldFilterValue, LIST_OPERATORS, NUMBER_OPERATORS } from "./traffic-filter";

/**
 * `value` is what gets applied, so "No" stores `false`, which is different from having no
 * selection.
 */
export const YES_OR_NO = [
  { key: "yes", label: "Yes", value: true },
  { key: "no", label: "No", value: false },
];

interface CustomerFieldFilterEditorProps extends Required<FilterCallbacks<CustomerFieldFilterValue>> {
  definition: CustomerPropertyDefinition;
  filter: CustomerFieldFilterValue;
}

export function CustomerFieldFilterEditor({
  definition,
  filter,
  onApply,
  ...callbacks
}: CustomerFieldFilterEditorProps) {
  const chip = { ...callbacks, filterName: definition.name, icon: getFieldIcon(definition) };
  // Builds a new value from the kind and the reported fields without merging the old ones, so a
  // field that the editor leaves out is gone. The cast is needed because only the switch below
  // ties the fields to the kind.
  const apply = (fields: object, keepOpen?: boolean) =>
    onApply({ kind: filter.kind, ...fields } as CustomerFieldFilterValue, keepOpen);

  switch (filter.kind) {
    case "list": {
      // An allowed value is both key and name, so a selection is stored as the text itself. A
      // field without allowed values gets an empty list.
      const items = (definition.type_configuration?.allowed_values ?? []).map((name) => ({ key: name, name }));
      return (
        <MultiSelectFilter
          {...chip}
          initialValue={filter}
          listItems={items}
          operators={LIST_OPERATORS}
          onApply={apply}
        />
      );
    }
    case "number":
      return <NumberFilter {...chip} initialValue={filter} operators={NUMBER_OPERATORS} onApply={apply} />;
    case "string":
      return <StringFilter {...chip} initialValue={filter} onApply={apply} />;
    case "bool":
      return (
        <OptionsFilter
          {...chip}
          initialValue={filter.selection}
          options={YES_OR_NO}
          onApply={(selection) => apply({ selection })}
        />
      );
    case "date": {
      const { from, to } = filter;
      // The set merges equal dates: a range within one day shows that day once instead of twice
      // around a dash. A missing bound adds nothing, and with both missing the joined text is
      // empty, so `displayValue` becomes `undefined`.
      const days = new Set([from, to].flatMap((time) => (time ? formatFieldDate(time) : [])));
      // Takes `callbacks` rather than `chip`, because the name goes into `label` here and not into
      // `filterName`.
      return (
        <DateFilter
          {...callbacks}
          label={definition.name}
          icon={chip.icon}
          placeholder="Select date range"
          showLabelWithValue
          displayValue={[...days].join(" – ") || undefined}
          initialFromDate={from ? new Date(from) : undefined}
          initialToDate={to ? new Date(to) : undefined}
          onRangeSelect={(range) => apply(toZonedRange(range))}
        />
      );
    }
  }
}
