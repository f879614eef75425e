/*
 * Lets the user pick the period of the overview, as a fixed preset or a custom range. Small
 * screens get a single date picker that lists the presets too, wider ones a segmented control with
 * a picker beside it. Both ways end in the same two steps: the filter is saved, then the parent is
 * told which kind of range was chosen.
 */
import { type MouseEvent, useRef, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { CUSTOM_PERIOD } from "@/design-system/range-date-picker/default-range-presets";
import { RangeDatePicker } from "@/design-system/range-date-picker/RangeDatePicker";
import type { RangeSelectHandler } from "@/design-system/range-date-picker/range-date-picker.types";
import { SegmentedControl } from "@/design-system/segmented-control/SegmentedControl";
import { dateToPlainDate, plainDateToDate } from "@/foundation/format/date.convert";
import { DATE_PERIODS } from "@/foundation/format/date-periods";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { Calendar } from "@/icons/lib/Calendar";
import { toDates } from "../filters/bar/RangeCalendar";
import { isLastDaysPreset, LAST_DAYS_PRESETS, type ReportDateRangePreset } from "../filters/date-range-presets";
import { useOverviewDateRange } from "../filters/use-overview-date-range";
import styles from "./Overview.module.css";

const CUSTOM_LABEL = "Choose custom date range";
const PRESETS = LAST_DAYS_PRESETS.map((id) => ({ id, ...DATE_PERIODS[id] }));

interface OverviewDateRangeFilterProps {
  /** In the report's time zone. */
  today: Temporal.PlainDate;
  isLoading?: boolean;
  onSelect: (range: ReportDateRangePreset) => void;
}

export function OverviewDateRangeFilter({ today, isLoading = false, onSelect }: OverviewDateRangeFilterProps) {
  const { activeRange, customRange, setDateRangeFilter } = useOverviewDateRange();
  const isCompact = useMediaQuery("(width < 960px)");
  // 820 px lies inside the compact range, so a single month appears only in the compact picker;
  // the wide layout has two.
  const isNarrow = useMediaQuery("(width <= 820px)");
  const [isOpen, setIsOpen] = useState(false);
  // Holds whether the picker was open when the pointer went down. A ref is enough, as only the
  // click handler reads it and nothing rendered depends on it.
  const wasOpenAtPress = useRef(false);

  // Serves both the segmented control and the presets of the picker. An id that isn't a fixed
  // preset, such as "custom", toggles the picker and saves nothing yet. event.detail is 0 for a
  // click made with the keyboard, which no pointer press precedes, so isOpen is still right then;
  // a pointer click needs the value from the press.
  function choose(id: string, event?: MouseEvent) {
    // A press on the button has closed the picker before its click arrives.
    if (!isLastDaysPreset(id)) return setIsOpen(!(event?.detail ? wasOpenAtPress.current : isOpen));
    setIsOpen(false);
    setDateRangeFilter({ activeRange: id });
    onSelect(id);
  }
  const onRangeSelect: RangeSelectHandler = ({ from, to }, presetId = "") => {
    if (isLastDaysPreset(presetId)) return choose(presetId);
    // A range needs both ends. The picker works with Date objects, while the filter keeps plain
    // dates, which carry no time or zone.
    const range = from && to && { from: dateToPlainDate(from), to: dateToPlainDate(to) };
    setDateRangeFilter({ activeRange: "custom", customRange: range });
    onSelect("custom");
  };
  const picker = {
    onRangeSelect,
    dateRange: customRange && toDates(customRange),
    today: plainDateToDate(today),
    toMonth: plainDateToDate(today),
    numberOfMonths: isNarrow ? 1 : 2,
  } as const;

  if (isCompact) {
    const presets = PRESETS.map(({ id, label, getRange }) => ({
      kind: "fixed" as const,
      id,
      label,
      value: toDates(getRange(today)),
    }));
    return (
      <RangeDatePicker
        {...picker}
        showPresets
        presets={[...presets, CUSTOM_PERIOD]}
        initialSelectedOptionId={activeRange}
        customTrigger={
          <Button
            kind="plain"
            size="sm"
            icon={Calendar}
            aria-label={CUSTOM_LABEL}
            tooltipContent="Change data period"
            loading={isLoading && activeRange === "custom"}
          />
        }
      />
    );
  }
  const buttons = [
    ...PRESETS.map(({ id, label }) => ({ id, label })),
    { id: "custom", icon: Calendar, ariaLabel: CUSTOM_LABEL },
  ];
  return (
    <div
      className={styles.range}
      onPointerDownCapture={() => {
        // A capture handler runs ahead of those on the elements inside, so the value is taken
        // before they react to the press. Pressing the calendar button of an open picker stores
        // true, the press closes the picker, and the click then sets !true, so it stays closed.
        // With isOpen alone, the click would open it again.
        wasOpenAtPress.current = isOpen;
      }}
    >
      <SegmentedControl
        size="sm"
        buttons={buttons.map((button) => ({ ...button, loading: isLoading && button.id === activeRange }))}
        currentId={isLoading ? "" : activeRange}
        onButtonClick={choose}
      />
      <RangeDatePicker {...picker} showPresets={false} isOpen={isOpen} onClose={() => setIsOpen(false)} />
    </div>
  );
}
