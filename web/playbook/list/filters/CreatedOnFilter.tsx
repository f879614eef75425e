/*
 * Limits the list to days of creation, by a named period or a range of the user's own. The filter
 * keeps only two calendar days and no preset ID, so the preset is found again by comparing days,
 * and the same range can change its label once today has moved on.
 */
import { isEqual, uniq } from "es-toolkit";
import { DateFilter } from "@/design-system/date-filter/DateFilter";
import type { FilterCallbacks } from "@/design-system/filter/filter.types";
import { CUSTOM_PERIOD } from "@/design-system/range-date-picker/default-range-presets";
import type { DateRange } from "@/design-system/range-date-picker/range-date-picker.types";
import { dateToPlainDate, plainDateToDate } from "@/foundation/format/date.convert";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { useCurrentDate } from "@/foundation/react/use-current-date";
import { getCreatedOnPresets } from "./created-on-presets";
import type { DayRange } from "./playbook-filters";

const CUSTOM_DATE_RANGE = "CUSTOM_DATE_RANGE";

const toDay = (date: Date) => dateToPlainDate(date).toString();

/**
 * Without an offset the text is read as local time, so "2026-03-01" stays the first of March in
 * each time zone. A bare date would mean midnight in UTC, which is still February further west.
 */
const toDate = (day: string | null) => (day ? new Date(`${day}T00:00:00`) : undefined);

function describeRange({ from, to }: DayRange): string | undefined {
  // A range of one day gives one date, not the same one twice, and a null end is left out. With
  // neither end the joined text is empty and becomes undefined.
  const days = uniq([from, to].filter((day) => day !== null));
  return days.map((day) => formatDate(day, DateFormat.DateOnlyMedium)).join(" - ") || undefined;
}

interface CreatedOnFilterProps extends Omit<FilterCallbacks<DayRange>, "onApply"> {
  range: DayRange;
  onApply: (range: DayRange) => void;
}

export function CreatedOnFilter({ range, onApply, ...disclosure }: CreatedOnFilterProps) {
  const { date: today } = useCurrentDate();
  const presets = getCreatedOnPresets(today);
  const preset = presets.find(({ days }) => isEqual(days, range));
  const displayValue = preset?.label ?? describeRange(range);

  function select({ from, to }: DateRange, presetId?: string): void {
    // A preset brings its own days, without a detour through dates. Another range needs both ends,
    // so a half-picked one changes nothing.
    const chosen = presets.find(({ id }) => id === presetId);
    if (chosen) onApply(chosen.days);
    else if (from && to) onApply({ from: toDay(from), to: toDay(to) });
  }

  return (
    <DateFilter
      {...disclosure}
      label="Created on"
      placeholder="Created on"
      displayValue={displayValue}
      presets={[
        ...presets.map(({ id, label, days }) => ({
          kind: "fixed" as const,
          id,
          label,
          value: { from: toDate(days.from), to: toDate(days.to) },
        })),
        { ...CUSTOM_PERIOD, id: CUSTOM_DATE_RANGE },
      ]}
      numberOfMonths={2}
      maxDate={plainDateToDate(today)}
      initialSelectedOptionId={preset?.id ?? (displayValue && CUSTOM_DATE_RANGE)}
      initialFromDate={toDate(range.from)}
      initialToDate={toDate(range.to)}
      onRangeSelect={select}
    />
  );
}
