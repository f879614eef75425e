/*
 * Edits a date condition of the ticket list, which can be a relative span, a named period or an
 * absolute range. The calendar works with ranges, so the stored condition is converted to one for
 * display, and `select` turns the choice back into a condition. Spans and named periods are stored
 * by their text, not by the dates they give today, so they keep moving with time. The span typed
 * into the custom control travels through a ref beside the calendar's range.
 */
import { endOfDay } from "date-fns";
import { useRef, useState } from "react";
import { DateFilter } from "@/design-system/date-filter/DateFilter";
import { FilterTooltip } from "@/design-system/filter/FilterTooltip";
import { Flex } from "@/design-system/flex/Flex";
import { selectWhole } from "@/design-system/focus/select-whole";
import { NumericInput } from "@/design-system/numeric-input/NumericInput";
import { CUSTOM_PERIOD, toRangePreset } from "@/design-system/range-date-picker/default-range-presets";
import type { DateRange, DateRangePreset } from "@/design-system/range-date-picker/range-date-picker.types";
import { SimplePicker } from "@/design-system/simple-picker/SimplePicker";
import { Text } from "@/design-system/text/Text";
import { useCurrentDate } from "@/foundation/react/use-current-date";
import {
  dateFilterTexts,
  describeDateCondition,
  getAbsoluteRange,
  getSpanRange,
  toDateCondition,
} from "../date-condition";
import { findNamedPeriod, NAMED_PERIODS } from "../named-periods";
import { formatSpan, getUnitName, parseSpan, type RelativeSpan, SPAN_UNITS, type SpanUnit } from "../relative-span";
import { ticketConditions } from "../ticket-conditions";
import { type DateFilterId, getDateCondition } from "../ticket-filter-keys";
import { useTicketFilters } from "../use-ticket-filters";
import type { ChipDisclosure } from "./TicketListFilterChip";

/**
 * Identifies the panel, and is also what `select` checks to know that the range came from the
 * amount and unit control.
 */
const CUSTOM_SPAN = "custom-span";
const SPAN_PRESETS: RelativeSpan[] = [
  { amount: 30, unit: "N" },
  { amount: 4, unit: "H" },
  { amount: 24, unit: "H" },
  { amount: 3, unit: "D" },
  { amount: 30, unit: "D" },
];

/**
 * Reports each valid change at once. The draft belongs to the input alone, so leaving the field
 * with invalid text brings back the last valid amount.
 */
function SpanControl({ span, onChange }: { span: RelativeSpan; onChange: (span: RelativeSpan) => void }) {
  // What is typed, until the field is left: it can be empty or invalid.
  const [draft, setDraft] = useState<string>();
  const units = Object.keys(SPAN_UNITS) as SpanUnit[];
  return (
    <Flex alignItems="center" gap="var(--spacing-2)" style={{ padding: "var(--spacing-3)" }}>
      <Text>Last</Text>
      <NumericInput
        aria-label="Amount"
        inputSize="sm"
        min={1}
        value={draft ?? String(span.amount)}
        onBlur={() => setDraft(undefined)}
        onChange={(text) => {
          setDraft(text);
          // Builds the stored notation and lets the parser judge it: "12" with unit H becomes
          // "-12H". Text that doesn't parse stays in the input, and the condition remains as it
          // was.
          const next = parseSpan(`-${text}${span.unit}`);
          if (next) onChange(next);
        }}
        {...selectWhole}
      />
      <SimplePicker
        selected={span.unit}
        options={units.map((unit) => ({ key: unit, element: getUnitName({ ...span, unit }) }))}
        onSelect={(unit) => unit && onChange({ ...span, unit: unit as SpanUnit })}
      />
    </Flex>
  );
}

export function TicketDateFilterChip({ id, ...disclosure }: ChipDisclosure & { id: DateFilterId }) {
  const { filters, setFilter } = useTicketFilters();
  useCurrentDate();
  // One moment serves the presets, the shown range and the latest date, so they agree with each
  // other within a render.
  const now = new Date();
  // The calendar reports a range, from which the control's amount and unit can't be recovered.
  const controlSpan = useRef<RelativeSpan>(undefined);
  const condition = getDateCondition(filters, id);
  const span = parseSpan(condition.from);
  const period = findNamedPeriod(condition.from);
  // A named period has to come out of `getAbsoluteRange` as well, since only spans are treated
  // separately here.
  const range = span ? getSpanRange(span, now) : getAbsoluteRange(condition);
  const description = describeDateCondition(id, condition);
  const { name, icon } = ticketConditions[id];

  // The presets' ranges are for display. Their IDs matter for storing: for a span the ID is the
  // `formatSpan` text that ends up in the condition.
  const presets: DateRangePreset[] = [
    ...NAMED_PERIODS.map((name) => toRangePreset(name, now)),
    CUSTOM_PERIOD,
    {
      kind: "panel",
      id: CUSTOM_SPAN,
      label: "Custom time period",
      panelPresets: SPAN_PRESETS.map((preset) => ({
        kind: "fixed",
        id: formatSpan(preset),
        label: `Last ${preset.amount} ${getUnitName(preset)}`,
        value: getSpanRange(preset, now),
      })),
      // Starts from the current span, or from one N if the condition isn't a span.
      renderControl: ({ onRangeChange }) => (
        <SpanControl
          span={span ?? { amount: 1, unit: "N" }}
          onChange={(next) => {
            // Must be set before the range is reported, because `select` reads the ref when the
            // calendar answers with this panel's ID.
            controlSpan.current = next;
            onRangeChange(getSpanRange(next, now));
          }}
        />
      ),
    },
  ];

  function getSelectedOptionId(): string | undefined {
    // A span of 24 H equals a preset and selects it, while 5 H equals none and selects the custom
    // panel.
    if (span) return SPAN_PRESETS.map(formatSpan).find((preset) => preset === condition.from) ?? CUSTOM_SPAN;
    // Without a span, a named period comes first, because it may have a range too. With neither a
    // period nor a range, nothing is selected.
    return period?.id ?? (range && CUSTOM_PERIOD.id);
  }

  function select({ from, to }: DateRange, presetId?: string): void {
    // Returns without `onCancel`, so the chip stays open while the amount and unit are being
    // adjusted.
    if (presetId === CUSTOM_SPAN) {
      if (controlSpan.current) setFilter(id, { from: formatSpan(controlSpan.current) });
      return;
    }
    // An incomplete range, such as a start without an end, leaves the condition unchanged.
    if (!from || !to) return;
    // A preset ID that reads as a span or a named period is stored as it is, which keeps the
    // condition relative. Any other choice is stored by its dates.
    const isName = parseSpan(presetId) || findNamedPeriod(presetId);
    setFilter(id, isName ? { from: presetId } : toDateCondition({ from, to }));
    disclosure.onCancel();
  }

  return (
    <DateFilter
      {...disclosure}
      label={name}
      icon={icon}
      placeholder={dateFilterTexts[id].placeholder}
      displayValue={description?.label}
      tooltipContent={description && <FilterTooltip label={`${name} is`} values={[description.value]} />}
      presets={presets}
      maxDate={endOfDay(now)}
      initialSelectedOptionId={getSelectedOptionId()}
      initialFromDate={range?.from}
      initialToDate={range?.to}
      onRangeSelect={select}
      onRemove={() => {
        setFilter(id, undefined);
        // Closing is needed as well, because the parent goes on showing an open chip even when it
        // has no value.
        disclosure.onCancel();
      }}
    />
  );
}
