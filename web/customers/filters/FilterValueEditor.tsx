/*
 * Renders one filter as a chip whose editor fits the filter's kind, and turns what that editor
 * reports into a `FilterValue` again. The `kind` of the given filter picks the editor, and `apply`
 * adds it to the reported fields before they go to `onApply`. No value is held here, so the chip
 * shows a new one only when the parent passes it back as `filter`.
 */
import { formatFieldDate } from "@/customer-details/fields/field-values";
import { DateFilter } from "@/design-system/date-filter/DateFilter";
import { toZonedRange } from "@/design-system/date-filter/date-filter-helpers";
import type { FilterCallbacks } from "@/design-system/filter/filter.types";
import type { ListFilterOperator } from "@/design-system/multi-select-filter/list-filter-value";
import { MultiSelectFilter } from "@/design-system/multi-select-filter/MultiSelectFilter";
import { NumberFilter } from "@/design-system/number-filter/NumberFilter";
import type { NumberFilterOperator } from "@/design-system/number-filter/number-filter-value";
import { OptionsFilter } from "@/design-system/options-filter/OptionsFilter";
import type { PickerOption } from "@/design-system/picker/picker.types";
import { StringFilter } from "@/design-system/string-filter/StringFilter";
import type { IconComponent } from "@/icons/icon-component";
import { type FilterValue, LIST_OPERATORS } from "./filter-value";

export const YES_OR_NO = [
  { key: "yes", label: "Yes", value: true },
  { key: "no", label: "No", value: false },
];

interface FilterValueEditorProps extends Required<FilterCallbacks<FilterValue>> {
  label: string;
  icon: IconComponent;
  filter: FilterValue;
  /**
   * Read by the list kind only.
   */
  listItems: PickerOption[];
  listOperators?: readonly ListFilterOperator[];
  numberOperators?: readonly NumberFilterOperator[];
}

/** A filter's chip, with the editor of its kind. */
export function FilterValueEditor({
  label,
  icon,
  filter,
  listItems,
  listOperators = LIST_OPERATORS,
  numberOperators,
  onApply,
  ...callbacks
}: FilterValueEditorProps) {
  const chip = { ...callbacks, filterName: label, icon };
  // The cast hides a mismatch from the compiler, so each branch must pass the fields of its own
  // kind. Choosing Yes, for example, calls `onApply` with kind "bool" and `selection` true.
  const apply = (fields: object, keepOpen?: boolean) =>
    onApply({ kind: filter.kind, ...fields } as FilterValue, keepOpen);

  switch (filter.kind) {
    case "list":
      return (
        <MultiSelectFilter
          {...chip}
          initialValue={filter}
          listItems={listItems}
          operators={listOperators}
          onApply={apply}
        />
      );
    case "number":
      return <NumberFilter {...chip} initialValue={filter} operators={numberOperators} onApply={apply} />;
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
      // The set drops a repeated text, so a range whose ends format to the same day shows that day
      // once instead of twice with a dash. An open range shows the one end it has. With neither
      // end the joined text is empty and becomes undefined below, which leaves room for the
      // placeholder.
      const days = new Set([from, to].flatMap((time) => (time ? formatFieldDate(time) : [])));
      return (
        <DateFilter
          {...callbacks}
          label={label}
          icon={icon}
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
