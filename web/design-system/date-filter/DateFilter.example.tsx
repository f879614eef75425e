/*
 * Runs `DateFilter` with a parent that holds its state, once with presets and once with the
 * calendar alone. A chosen range goes into the state of `Dates` and returns to the filter as its
 * displayed value and its initial dates.
 */
import { type ComponentProps, useState } from "react";
import { noop } from "@/foundation/async/noop";
import { Button } from "../button/Button";
import { useFilterDisclosure } from "../filter/use-filter-disclosure";
import { getDefaultRangePresets } from "../range-date-picker/default-range-presets";
import { describePeriod } from "../range-date-picker/describe-period";
import type { DateRange, DateRangePreset } from "../range-date-picker/range-date-picker.types";
import { DateFilter } from "./DateFilter";
import { timeSpanToRange } from "./date-filter-helpers";

/**
 * Fixed at June 17, 2026, 14:30 (months count from 0), so that the presets and the last day don't
 * depend on the clock.
 */
const TODAY = new Date(2026, 5, 17, 14, 30);

const PRESETS: DateRangePreset[] = [
  ...getDefaultRangePresets(TODAY),
  {
    kind: "panel",
    id: "span",
    label: "Custom time period",
    panelPresets: [2, 8, 24].map((hours) => ({
      kind: "fixed",
      id: `${hours}h`,
      label: `Last ${hours} hours`,
      value: timeSpanToRange(hours, "hours", TODAY),
    })),
    // A control of its own hands over a finished range: here 13:00 to 14:30.
    renderControl: ({ onRangeChange }) => (
      <div style={{ padding: "0 16px 16px" }}>
        <Button size="sm" onClick={() => onRangeChange(timeSpanToRange(90, "minutes", TODAY))}>
          Last 90 minutes
        </Button>
      </div>
    ),
  },
];

/**
 * `props` are spread last, so an example can override anything set here.
 */
function Dates(props: Partial<ComponentProps<typeof DateFilter>>) {
  const { isOpen, setOpen, setClose } = useFilterDisclosure();
  const [range, setRange] = useState<DateRange>({});
  const [presetId, setPresetId] = useState<string>();
  return (
    <DateFilter
      label="Created"
      placeholder="Select date range"
      displayValue={describePeriod(range)}
      maxDate={TODAY}
      initialFromDate={range.from}
      initialToDate={range.to}
      isOpen={isOpen}
      onOpen={setOpen}
      onCancel={setClose}
      onRemove={noop}
      initialSelectedOptionId={presetId}
      onRangeSelect={(chosen, chosenId) => {
        // The id is stored with the range so that the picker can be given both when it opens
        // again. Closing is up to this handler, as the filter doesn't do it by itself.
        setRange(chosen);
        setPresetId(chosenId);
        setClose();
      }}
      {...props}
    />
  );
}

export function WithPresets() {
  return <Dates presets={PRESETS} showLabelWithValue />;
}

export function CalendarOnly() {
  return <Dates numberOfMonths={2} />;
}
