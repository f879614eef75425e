/*
 * Shows a report's range and its comparison in a filter chip, and edits both in the chip's
 * popover. The two ranges come in as props, and changes leave as functions that derive the new
 * range from the latest one. The editor's only state is whether its calendar currently edits the
 * comparison. Picking days closes the popover, while switching the kind of comparison leaves it
 * open.
 */
import { useState } from "react";
import { Checkbox } from "@/design-system/checkbox/Checkbox";
import { Filter } from "@/design-system/filter/Filter";
import { useFilterDisclosure } from "@/design-system/filter/use-filter-disclosure";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import { Text } from "@/design-system/text/Text";
import type { DateRange } from "@/foundation/format/date-range";
import { getPreviousRange } from "../../query/report-range";
import { getPreviousYear, isBefore, isSameRange, shiftRange } from "../date-ranges";
import type { ReportDateConfig } from "../report-filters.types";
import { describeRange, formatRange, RangeCalendar } from "./RangeCalendar";
import styles from "./ReportFilters.module.css";

interface ReportDateRangePickerProps {
  range: DateRange;
  /** Both callbacks take a function of the latest range, which can be newer than the rendered one. */
  onChange: (derive: (range: DateRange) => DateRange) => void;
  compareEnabled?: boolean;
  compareRange?: DateRange;
  /**
   * The derived value becomes the comparison, and undefined turns it off.
   */
  onCompareChange?: (derive: (range: DateRange) => DateRange | undefined) => void;
  configuration?: ReportDateConfig;
  /** Today in the report's time zone. */
  getToday: () => Temporal.PlainDate;
}

/**
 * Each `derive` works out a comparison from the main range. It serves both to set the comparison
 * and to recognise which button is the current one.
 */
const COMPARISONS = [
  { id: "previous-period", label: "Previous period", derive: getPreviousRange },
  { id: "previous-year", label: "Previous year", derive: getPreviousYear },
];
/**
 * Has no `derive`, so `chooseComparison` doesn't find it among the comparisons and lets the user
 * pick days instead.
 */
const CUSTOM = { id: "custom", label: "Custom" };

/** The chip of a report's range, with arrows that step it by its own length. */
export function ReportDateRangePicker(props: ReportDateRangePickerProps) {
  const { range, onChange, compareEnabled, compareRange, configuration, getToday } = props;
  const { isOpen, setOpen, setClose } = useFilterDisclosure();
  const today = getToday();
  const firstDay = configuration?.minimumSelectableDate;
  // Without a configured first day `from` is undefined, and the back arrow is never disabled.
  const bounds = { from: firstDay ? Temporal.PlainDate.from(firstDay) : undefined, to: today };
  // The two texts differ when a preset's name stands in for the dates. The tooltip is then set to
  // show always, since the chip alone doesn't tell the days.
  const [label, dates] = [describeRange(range, today), formatRange(range, today)];
  const comparison = compareEnabled && compareRange ? ` vs ${formatRange(compareRange, today)}` : "";
  return (
    <Filter
      size="sm"
      mode="date"
      filterName="Date range"
      value={label + comparison}
      tooltipMode={label === dates ? "auto" : "always"}
      tooltipPlacement="bottom"
      tooltipContent={dates + comparison}
      onChevronLeftClick={() => onChange((latest) => shiftRange(latest, "backward", bounds))}
      onChevronRightClick={() => onChange((latest) => shiftRange(latest, "forward", bounds))}
      isChevronLeftDisabled={bounds.from && !isBefore(bounds.from, range.from)}
      isChevronRightDisabled={!isBefore(range.to, today)}
      isPopoverVisible={isOpen}
      onPopoverOpen={setOpen}
      onPopoverClose={setClose}
      popoverContent={<RangeEditor {...props} onDone={setClose} />}
    />
  );
}

/** Mounts afresh whenever the popover opens. Its one calendar edits either the range or a custom comparison. */
function RangeEditor(props: ReportDateRangePickerProps & { onDone: () => void }) {
  const { range, onChange, compareEnabled, compareRange, onCompareChange, configuration, getToday, onDone } = props;
  const [isPickingComparison, setIsPickingComparison] = useState(false);
  // While this is undefined, the calendar shows the main range and a pick changes that one.
  const editedComparison = isPickingComparison ? compareRange : undefined;
  // The kind of comparison isn't stored, so it is found by deriving each kind again and comparing
  // the days. Custom days that happen to equal the previous year are therefore shown as "Previous
  // year".
  const matching = compareRange && COMPARISONS.find(({ derive }) => isSameRange(derive(range), compareRange));

  function chooseComparison(id: string) {
    const comparison = COMPARISONS.find((one) => one.id === id);
    setIsPickingComparison(!comparison);
    // The function itself is passed on, not its result, so that it is applied to the latest range
    // and not to the rendered one. "Custom" changes nothing until days are picked.
    if (comparison) onCompareChange?.(comparison.derive);
  }

  // The calendar's key changes with the picking mode. This mounts it anew, so its initially
  // selected option is determined for the range that it now edits.
  return (
    <>
      <RangeCalendar
        key={String(isPickingComparison)}
        range={editedComparison ?? range}
        today={getToday()}
        configuration={configuration}
        onSelect={(selected) => {
          // The picked days replace the old ones outright, so these functions ignore the latest
          // range.
          if (editedComparison) onCompareChange?.(() => selected);
          else onChange(() => selected);
          onDone();
        }}
      />
      {compareEnabled && (
        <div className={styles.compare}>
          <Checkbox
            checked={compareRange !== undefined}
            onChange={() => {
              // Without this reset, unticking during a custom pick and ticking again would leave
              // the calendar editing the comparison.
              setIsPickingComparison(false);
              // Ticking the box starts with the previous period.
              onCompareChange?.(compareRange ? () => undefined : getPreviousRange);
            }}
          >
            Compare to
          </Checkbox>
          {compareRange && (
            <SegmentedControl
              size="sm"
              buttons={[...COMPARISONS, CUSTOM].map(({ id, label }) => ({ id, label }))}
              currentId={((!isPickingComparison && matching) || CUSTOM).id}
              onButtonClick={chooseComparison}
            />
          )}
          {editedComparison && (
            <Text role="status" size="sm" className={styles.compare__hint}>
              Pick the days to compare with.
            </Text>
          )}
        </div>
      )}
    </>
  );
}
