/*
 * Joins a `Filter` chip to a `RangeDatePicker` in its popover. It holds no state: the parent
 * supplies the open state, the range and its text, and learns of a choice through `onRangeSelect`.
 * What the chip shows depends on `displayValue`, not on the dates, so the parent has to keep the
 * two in step.
 */
import { Calendar } from "@/icons/lib/Calendar";
import { Filter } from "../filter/Filter";
import type { FilterTagProps } from "../filter/FilterTag";
import type { FilterCallbacks } from "../filter/filter.types";
import { RangeDatePicker } from "../range-date-picker/RangeDatePicker";
import type { DateRangePreset, RangeSelectHandler } from "../range-date-picker/range-date-picker.types";

interface DateFilterProps extends Pick<FilterCallbacks<never>, "isOpen" | "onOpen" | "onCancel" | "onRemove"> {
  label?: string;
  icon?: FilterTagProps["icon"];
  /** Shows as long as nothing is chosen. */
  placeholder?: string;
  /**
   * Missing or empty, it makes the chip show the placeholder.
   */
  displayValue?: string;
  showLabelWithValue?: boolean;
  tooltipContent?: FilterTagProps["tooltipContent"];
  /**
   * Leaving it out hides the presets; an empty array doesn't.
   */
  presets?: DateRangePreset[];
  /** The last day that can be chosen. */
  maxDate?: Date;
  initialSelectedOptionId?: string;
  /**
   * One end is enough for a range to be passed on to the picker.
   */
  initialFromDate?: Date;
  initialToDate?: Date;
  onRangeSelect: RangeSelectHandler;
  numberOfMonths?: 1 | 2;
}

/** A date range filter. The parent closes it once the selection is valid. */
export function DateFilter({
  label,
  icon = Calendar,
  placeholder = "Select date range",
  displayValue,
  showLabelWithValue = false,
  tooltipContent,
  presets,
  maxDate,
  initialSelectedOptionId,
  initialFromDate,
  initialToDate,
  onRangeSelect,
  numberOfMonths = 1,
  isOpen,
  onOpen,
  onCancel,
  onRemove,
}: DateFilterProps) {
  const labelBesideValue = showLabelWithValue ? label : undefined;
  // With neither end the picker gets undefined rather than a range of two undefined ends.
  const hasRange = initialFromDate !== undefined || initialToDate !== undefined;
  // With the label "Created", the value "Jun 11 – 17" and `showLabelWithValue`, the chip gets both
  // texts; without that flag it gets the value alone. `filterName` still carries the label in each
  // case.
  return (
    <Filter
      size="sm"
      kind="secondary"
      onRemove={onRemove && (() => onRemove())}
      filterName={label ?? placeholder}
      label={displayValue ? labelBesideValue : placeholder}
      value={displayValue}
      tooltipContent={tooltipContent}
      icon={icon}
      isPopoverVisible={isOpen}
      onPopoverOpen={onOpen}
      onPopoverClose={onCancel}
      popoverContent={
        <RangeDatePicker
          showPresets={presets !== undefined}
          presets={presets}
          dateRange={hasRange ? { from: initialFromDate, to: initialToDate } : undefined}
          toMonth={maxDate}
          initialSelectedOptionId={initialSelectedOptionId}
          numberOfMonths={numberOfMonths}
          onRangeSelect={onRangeSelect}
        />
      }
    />
  );
}
