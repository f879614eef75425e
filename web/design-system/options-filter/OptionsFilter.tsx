/*
 * Joins a filter chip and a menu of options into a controlled filter. The value and the open state
 * come from the parent; a click on an option only reports its value through `onApply`, and the
 * chip changes once the parent passes that value back. The menu works with option keys while the
 * parent works with values, so the component translates between the two.
 */
import type { ReactNode } from "react";
import type { IconComponent } from "@/icons/icon-component";
import { ActionMenu } from "../action-menu/ActionMenu";
import { FilterTag, type FilterTagProps } from "../filter/FilterTag";
import { FilterTooltip } from "../filter/FilterTooltip";
import type { FilterCallbacks } from "../filter/filter.types";
import { optionTooltipPlacements } from "../filter/option-tooltip-placements";
import { ListItem } from "../list-item/ListItem";

export interface FilterOption<Value> {
  key: string;
  label: string;
  value: Value;
  /** Shows on the chip while the option is chosen. */
  icon?: IconComponent;
}

interface OptionsFilterProps<Value> extends FilterCallbacks<Value> {
  /**
   * Followed on every render, not just the first. `undefined` stands for no choice.
   */
  initialValue: Value | undefined;
  filterName: string;
  /** Off for a chip that shows its value alone. */
  showLabel?: boolean;
  icon?: FilterTagProps["icon"];
  options: readonly FilterOption<Value>[];
  renderOption?: (option: FilterOption<Value>) => ReactNode;
  kind?: "primary" | "secondary";
  dataTestId?: string;
  tooltipMode?: FilterTagProps["tooltipMode"];
}

/** A single-choice filter with a few values. The parent closes it after a choice. */
export function OptionsFilter<Value>({
  initialValue,
  filterName,
  showLabel = true,
  icon,
  options,
  renderOption = ({ label }) => <ListItem tooltipAllowedPlacements={optionTooltipPlacements}>{label}</ListItem>,
  onRemove,
  kind = "secondary",
  onCancel,
  onOpen,
  onApply,
  isOpen = false,
  dataTestId,
  tooltipMode,
}: OptionsFilterProps<Value>) {
  // Compared with `===`, so an object value must be the same reference as the option's. The checks
  // below test the option found, not its value, so `false` or 0 can be chosen. A value that no
  // option has shows as no choice.
  const chosen = options.find(({ value }) => value === initialValue);
  return (
    <ActionMenu
      portal
      keepOpenOnClick
      placement="bottom-start"
      visible={isOpen}
      onOpen={onOpen}
      onClose={() => onCancel?.()}
      aria-label={filterName}
      selectedOptions={chosen ? [chosen.key] : []}
      options={options.map((option) => ({
        key: option.key,
        element: renderOption(option),
        // Clicking the chosen option applies it again; it doesn't clear it.
        onClick: () => onApply?.(option.value),
      }))}
      triggerRenderer={
        <FilterTag
          size="sm"
          kind={kind}
          onRemove={() => onRemove?.()}
          icon={chosen?.icon ?? icon}
          label={showLabel || !chosen ? filterName : undefined}
          filterName={filterName}
          value={chosen?.label}
          tooltipContent={chosen && <FilterTooltip label={filterName && `${filterName} is`} values={[chosen.label]} />}
          data-testid={dataTestId}
          {...{ isOpen, tooltipMode }}
        />
      }
    />
  );
}
