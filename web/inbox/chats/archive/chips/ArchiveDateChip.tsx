/*
 * Edits the archive's date filter through the shared date picker. Periods become the picker's
 * presets on the way in, and a choice becomes a filter value on the way out. Presets and calendar
 * dates go through handleSelect, which also closes the editor, while a typed span is written
 * directly and leaves it open. Both end in updateFilter, so the filter stays the single source of
 * what is selected.
 */
import { isEqual } from "es-toolkit";
import { DateFilter } from "@/design-system/date-filter/DateFilter";
import { FilterTooltip } from "@/design-system/filter/FilterTooltip";
import type { FilterCallbacks } from "@/design-system/filter/filter.types";
import type { DateRange, DateRangePreset } from "@/design-system/range-date-picker/range-date-picker.types";
import {
  ARCHIVE_DATE_RANGE_LABELS,
  ArchiveDateRange,
  type CreatedInLastSpan,
  computeArchiveDateRange,
  createSpanValue,
  formatArchiveDateRangeLabel,
  getUnitName,
  toArchiveDateRange,
} from "../filters/archive-date-range";
import { archiveFilterLooks } from "../filters/archive-filter-looks";
import { useArchiveFilters } from "../filters/use-archive-filters";
import { CreatedInLastControl } from "./CreatedInLastControl";

const SPANS: CreatedInLastSpan[] = [
  { value: 15, unit: "minutes" },
  { value: 30, unit: "minutes" },
  { value: 1, unit: "hours" },
  { value: 8, unit: "hours" },
  { value: 24, unit: "hours" },
];

/**
 * Serves as the preset's id as well as its label, so two spans must not produce the same text.
 */
const getSpanLabel = (span: CreatedInLastSpan) => `${span.value} ${getUnitName(span)}`;

interface ArchiveDateChipProps extends Omit<FilterCallbacks<never>, "onApply"> {
  /** Closes the editor after a choice. */
  dismiss: () => void;
}

export function ArchiveDateChip({ dismiss, ...disclosure }: ArchiveDateChipProps) {
  const { filters, updateFilter } = useArchiveFilters();
  const { value } = filters.date;
  const label = formatArchiveDateRangeLabel(value);
  const endOfToday = computeArchiveDateRange(ArchiveDateRange.Today).to;
  // Compared by content, since the filter holds an object of its own. A span of 1 hour is found
  // here; one of 10 hours isn't, and then no named span is preselected.
  const fixedSpan = SPANS.find((span) => isEqual(span, value?.createdInLast));
  // Only a custom period fills in the calendar's dates; a named one is shown by its option.
  const customPeriod = value?.dateRangeFilterId === ArchiveDateRange.CustomPeriod ? value : undefined;

  function toPreset(id: ArchiveDateRange): DateRangePreset {
    const preset = { id, label: ARCHIVE_DATE_RANGE_LABELS[id] };
    if (id === ArchiveDateRange.CustomPeriod) return { ...preset, kind: "calendar" };
    if (id !== ArchiveDateRange.CreatedInLast) {
      // On the 10th, for example, a period that runs to the end of the month is offered only up to
      // the end of the 10th.
      const { from, to } = computeArchiveDateRange(id);
      // The picker drops a preset that ends after its last day, as the current month does.
      return { ...preset, kind: "fixed", value: { from, to: new Date(Math.min(to.getTime(), endOfToday.getTime())) } };
    }
    return {
      ...preset,
      kind: "panel",
      panelPresets: SPANS.map((span) => ({
        kind: "fixed",
        id: getSpanLabel(span),
        label: getSpanLabel(span),
        value: createSpanValue(span),
      })),
      renderControl: ({ onRangeChange }) => (
        <CreatedInLastControl
          initialSpan={value?.createdInLast}
          onSpanChange={(span) => {
            // The named period isn't chosen any more.
            if (fixedSpan) onRangeChange({});
            // The editor isn't dismissed here, so the agent can go on typing.
            updateFilter("date", createSpanValue(span));
          }}
        />
      ),
    };
  }

  function handleSelect({ from, to }: DateRange, presetId?: string): void {
    // A range with an end missing changes nothing and keeps the editor open.
    if (!from || !to) return;
    // The named spans are tried first: "8 hours" gives the span of that label. Next come the ids
    // of periods, and whatever is neither counts as a custom period with the dates given.
    const span = SPANS.find((one) => getSpanLabel(one) === presetId);
    const id = toArchiveDateRange(presetId) ?? ArchiveDateRange.CustomPeriod;
    updateFilter(
      "date",
      span ? createSpanValue(span) : { dateRangeFilterId: id, ...computeArchiveDateRange(id, from, to) },
    );
    dismiss();
  }

  return (
    <DateFilter
      {...disclosure}
      label={archiveFilterLooks.date.name}
      displayValue={label ?? undefined}
      tooltipContent={label && <FilterTooltip label="Date is" values={[label]} />}
      presets={Object.values(ArchiveDateRange).map(toPreset)}
      maxDate={endOfToday}
      initialSelectedOptionId={fixedSpan ? getSpanLabel(fixedSpan) : value?.dateRangeFilterId}
      initialFromDate={customPeriod?.from}
      initialToDate={customPeriod?.to}
      onRangeSelect={handleSelect}
    />
  );
}
