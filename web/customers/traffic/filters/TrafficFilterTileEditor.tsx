/*
 * Renders a single filter as a chip and picks its editor by the filter's category. Most editors
 * report only the fields they edit, and `apply` puts the type and category back before passing the
 * result on. Custom fields and suggested emails take their own routes, because one needs more of
 * the old filter and the other has nothing to edit.
 */
import { DEVICE_PLATFORMS } from "@/customer-details/visit/platform-helpers";
import { FilterTag } from "@/design-system/filter/FilterTag";
import type { FilterCallbacks } from "@/design-system/filter/filter.types";
import { NumberFilter } from "@/design-system/number-filter/NumberFilter";
import { OptionsFilter } from "@/design-system/options-filter/OptionsFilter";
import { StringFilter } from "@/design-system/string-filter/StringFilter";
import type { CustomerPropertyDefinition } from "@/services/customer-data/customer-properties.types";
import { FilterValueEditor, YES_OR_NO } from "../../filters/FilterValueEditor";
import { getFieldChoices, getFieldIcon } from "../../filters/filter-value";
import { FILTER_ICONS } from "./filter-icons";
import { IpFilterEditor } from "./IpFilterEditor";
import { PickerFilterEditor } from "./PickerFilterEditor";
import { NUMBER_OPERATORS, type TrafficFilter } from "./traffic-filter";

/**
 * Narrows the known platforms to these two, in this order. `value` is what the filter stores; the
 * text and icon are only for display.
 */
const DEVICES = (["desktop", "mobile"] as const).map((value) => {
  const { text, icon } = DEVICE_PLATFORMS[value];
  return { key: value, label: text, value, icon };
});

interface TrafficFilterTileEditorProps extends Required<FilterCallbacks<TrafficFilter>> {
  initialValue: TrafficFilter;
  /**
   * Needed by the "customerField" category only. It may be missing, for instance while the
   * definitions are still loading.
   */
  customerFieldDefinition?: CustomerPropertyDefinition;
}

/** One chip of the filters bar, with the editor of its category. */
export function TrafficFilterTileEditor({
  initialValue: filter,
  customerFieldDefinition: definition,
  onApply,
  ...callbacks
}: TrafficFilterTileEditorProps) {
  const { filterType, category } = filter;
  // The filter type doubles as the chip's name, so changing an enum value changes what the agent
  // reads.
  const chip = { ...callbacks, filterName: filterType, icon: FILTER_ICONS[filterType] };
  // Replaces the fields, since an editor leaves out those that no longer apply.
  const apply = (fields: object, keepOpen?: boolean) =>
    onApply({ filterType, category, ...fields } as TrafficFilter, keepOpen);

  // Switching on `filter.category` rather than on the destructured constant narrows `filter`
  // itself, so each editor gets an `initialValue` of the right shape.
  switch (filter.category) {
    case "picker":
      return <PickerFilterEditor {...chip} filterType={filterType} initialValue={filter} onApply={apply} />;
    case "string":
      return <StringFilter {...chip} initialValue={filter} onApply={apply} />;
    case "number":
      return <NumberFilter {...chip} initialValue={filter} operators={NUMBER_OPERATORS} onApply={apply} />;
    case "ip":
      return <IpFilterEditor {...chip} initialValue={filter} onApply={apply} />;
    case "boolean":
      // The answer is stored under `operator`, whereas the device editor stores its choice under
      // `value`.
      return (
        <OptionsFilter
          {...chip}
          initialValue={filter.operator}
          options={YES_OR_NO}
          onApply={(operator) => apply({ operator })}
        />
      );
    case "device":
      return (
        <OptionsFilter {...chip} initialValue={filter.value} options={DEVICES} onApply={(value) => apply({ value })} />
      );
    case "suggestedEmail":
      // This filter has no value to edit, so its chip can only be removed. `onRemove` is called
      // without options, which the filters bar takes as removing the tile rather than emptying it.
      return (
        <FilterTag
          size="sm"
          kind="secondary"
          icon={chip.icon}
          label={filterType}
          filterName={filterType}
          onRemove={() => callbacks.onRemove()}
        />
      );
    case "customerField":
      // Spreads the old filter instead of using `apply`, which would drop `propertyId`, the link
      // from the filter to its definition. Without a definition there is no name or editor to
      // show, so nothing is rendered.
      return (
        definition && (
          <FilterValueEditor
            {...callbacks}
            label={definition.name}
            icon={getFieldIcon(definition)}
            listItems={getFieldChoices(definition)}
            numberOperators={NUMBER_OPERATORS}
            filter={filter.value}
            onApply={(value, keepOpen) => onApply({ ...filter, value }, keepOpen)}
          />
        )
      );
  }
}
