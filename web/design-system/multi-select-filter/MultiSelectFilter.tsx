/*
 * Shows a chip that opens a list of options, and hands each change to the parent at once as a
 * complete value. A selection in the list passes through mergeSelection, which settles order and
 * exclusive keys, and then through apply, which updates the chip and calls onApply. The operator
 * menu in the list's header takes the same path with the items unchanged. The parent owns the
 * value in the end: a new initialValue replaces what is shown here.
 */
import { isEqual } from "es-toolkit";
import { type ReactNode, useMemo, useState } from "react";
import type { IconComponent } from "@/icons/icon-component";
import { FilterTag, type FilterTagProps } from "../filter/FilterTag";
import { FilterTooltip } from "../filter/FilterTooltip";
import type { FilterCallbacks } from "../filter/filter.types";
import { FilterList } from "../filter-list/FilterList";
import type { PickerOption } from "../picker/picker.types";
import {
  LIST_OPERATOR_LABELS,
  type ListFilterOperator,
  type ListFilterValue,
  mergeSelection,
} from "./list-filter-value";

export interface MultiSelectFilterOption extends PickerOption {
  /** Shows on the chip while this option is the only one selected. */
  triggerIcon?: IconComponent;
}

interface MultiSelectFilterProps extends FilterCallbacks<ListFilterValue> {
  initialValue: ListFilterValue;
  filterName: string;
  kind?: "primary" | "secondary";
  /** Off for a chip that shows its value alone. */
  showLabel?: boolean;
  showSearch?: boolean;
  searchPlaceholder?: string;
  listItems: MultiSelectFilterOption[];
  /**
   * Gives way to the icon of the option when exactly one is chosen and that option has one.
   */
  icon?: FilterTagProps["icon"];
  /** For keys that may not be among the options. By default the option's name, or else the key. */
  labelResolver?: (key: string) => string;
  /** Empty for a plain choice. */
  operators: readonly ListFilterOperator[];
  /**
   * The standard tooltip with the chosen names appears if this is absent or returns null or
   * undefined.
   */
  renderTooltipContent?: (value: ListFilterValue) => ReactNode;
  tooltipMode?: FilterTagProps["tooltipMode"];
  hasError?: boolean;
  /** Can't be combined with others. */
  exclusiveKeys?: readonly string[];
  selectAllOptionText?: string;
}

/** A filter by known values, of which any number can be chosen. */
export function MultiSelectFilter({
  initialValue,
  filterName,
  kind = "secondary",
  showLabel = true,
  showSearch = true,
  searchPlaceholder,
  listItems,
  icon,
  isOpen = false,
  onOpen,
  onApply,
  onRemove,
  onCancel,
  labelResolver,
  operators,
  renderTooltipContent,
  tooltipMode = "auto",
  hasError = false,
  exclusiveKeys,
  selectAllOptionText,
}: MultiSelectFilterProps) {
  // Differs from the applied value only until the parent re-renders.
  const [value, setValue] = useState(initialValue);
  // The last initialValue seen, kept only to notice when the parent passes another one.
  const [appliedValue, setAppliedValue] = useState(initialValue);
  // Setting state while rendering makes React render again before it shows the old value. The
  // comparison is by content, so a parent that builds a new but equal object each time doesn't
  // undo a choice that it has yet to pass back.
  if (!isEqual(initialValue, appliedValue)) {
    setAppliedValue(initialValue);
    setValue(initialValue);
  }
  const { operator, items } = value;

  // The second argument asks the parent to keep the list open, so that more options can be chosen.
  function apply(next: ListFilterValue) {
    setValue(next);
    onApply?.(next, true);
  }

  // The map is rebuilt whenever listItems is another array, even one with the same content.
  const nameByKey = useMemo(() => new Map(listItems.map(({ key, name }) => [key, name])), [listItems]);
  // A labelResolver takes precedence for known options too. Without one, a key that is missing
  // from the list is shown as it is.
  const getName = labelResolver ?? ((key: string) => nameByKey.get(key) ?? key);
  const [firstItem = ""] = items;
  // Stays undefined for two or more items and for a key that isn't among the options; the chip
  // then uses the general icon.
  const onlyOption = items.length === 1 ? listItems.find(({ key }) => key === firstItem) : undefined;
  const hasOperators = operators.length > 0;
  // The operator is named only once something is chosen: "Tag is any of" with billing selected,
  // but just "Tag" when empty.
  const label = items.length > 0 && hasOperators ? `${filterName} ${LIST_OPERATOR_LABELS[operator]}` : filterName;
  // A plain choice has no operator to name, so its tooltip reads "Team is" above the names while
  // the chip says "Team".
  const tooltipLabel = items.length > 0 && !hasOperators ? `${filterName} is` : label;
  return (
    <FilterList
      items={listItems}
      selectedKeys={items}
      onSelect={(selected) =>
        apply({ operator, items: mergeSelection(items, selected?.map(({ key }) => key) ?? [], exclusiveKeys) })
      }
      isVisible={isOpen}
      onOpen={onOpen}
      onClose={onCancel}
      {...{ showSearch, searchPlaceholder, selectAllOptionText }}
      headerMenu={
        hasOperators
          ? {
              label: LIST_OPERATOR_LABELS[operator],
              selectedKey: operator,
              options: operators.map((offered) => ({
                key: offered,
                element: LIST_OPERATOR_LABELS[offered],
                // Keeps the chosen items: going from "is any of" to "is none of" leaves billing
                // selected.
                onClick: () => apply({ operator: offered, items }),
              })),
            }
          : undefined
      }
      triggerRenderer={
        <FilterTag
          size="sm"
          kind={kind}
          onRemove={() => onRemove?.()}
          icon={onlyOption?.triggerIcon ?? onlyOption?.icon ?? icon}
          label={showLabel || items.length === 0 ? label : undefined}
          filterName={filterName}
          value={items.length > 0 ? getName(firstItem) : ""}
          totalOptions={items.length}
          tooltipContent={
            renderTooltipContent?.(value) ?? (
              <FilterTooltip label={filterName && tooltipLabel} values={items.map(getName)} />
            )
          }
          {...{ isOpen, hasError, tooltipMode }}
        />
      }
    />
  );
}
