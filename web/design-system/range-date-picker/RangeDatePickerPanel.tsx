/*
 * Lets the user pick a date range from named periods or by clicking two days on a calendar. One
 * hook owns the range, its preview and the first clicked day; the other owns the chosen period and
 * changes the range through the callbacks it gets here. The visible month is kept in the
 * component, because choosing a period moves it as well as the calendar's own navigation. While a
 * period of kind `panel` is open, its list and control take the calendar's place.
 */
import { type KeyboardEvent, useState } from "react";
import { noop } from "@/foundation/async/noop";
import { KeyboardKeys } from "@/foundation/keyboard/keyboard-keys";
import { classNames } from "../class-names";
import { DatePicker } from "../date-picker/DatePicker";
import { initialVisibleMonth } from "../date-picker/initial-visible-month";
import { getDefaultRangePresets } from "./default-range-presets";
import { describePeriod } from "./describe-period";
import { getDisabledDays } from "./get-disabled-days";
import { getValidPresets } from "./get-valid-presets";
import styles from "./RangeDatePicker.module.css";
import { RangePresetList } from "./RangePresetList";
import type { DateRange, DateRangePreset, RangeLimits, RangeSelectHandler } from "./range-date-picker.types";
import { useRangePresetSelection } from "./use-range-preset-selection";
import { useRangeSelection } from "./use-range-selection";

export interface RangeDatePickerPanelProps extends RangeLimits {
  dateRange?: DateRange;
  onRangeSelect: RangeSelectHandler;
  fromMonth?: Date;
  /** The last day that can be chosen, and the last month. */
  toMonth?: Date;
  today?: Date;
  showPresets?: boolean;
  /** Replace the default presets. */
  presets?: DateRangePreset[];
  /**
   * Looked up among the periods that are shown, including those inside panels, so it has no effect
   * without `showPresets`.
   */
  initialSelectedOptionId?: string;
  numberOfMonths?: 1 | 2;
  rangeDatePickerClassName?: string;
}

const OPTION = '[role="option"]';

/** Moves focus through the presets, leaving arrow keys in the calendar or a field alone. */
function moveFocus(event: KeyboardEvent<HTMLElement>) {
  const direction = { [KeyboardKeys.ArrowDown]: 1, [KeyboardKeys.ArrowUp]: -1 }[event.key];
  const { target, currentTarget } = event;
  if (!direction || event.defaultPrevented || !(target instanceof Element) || target.matches("input")) return;
  const options = [...currentTarget.querySelectorAll(OPTION)];
  // Options of both lists count in document order, so focus passes from the periods into the
  // panel's list. Past either end the lookup gives undefined and focus stays: with six options,
  // ArrowDown on index 5 asks for index 6.
  const next = options[options.indexOf(target) + direction];
  if (!(next instanceof HTMLElement)) return;
  event.preventDefault();
  next.focus();
}

export function RangeDatePickerPanel({
  dateRange,
  onRangeSelect,
  fromMonth,
  toMonth,
  today = new Date(),
  showPresets = false,
  presets = getDefaultRangePresets(today),
  initialSelectedOptionId,
  numberOfMonths = 2,
  rangeDatePickerClassName,
  ...limits
}: RangeDatePickerPanelProps) {
  const { range, preview, firstDay, selectDay, hoverDay, setPreview, apply, clear } = useRangeSelection({
    dateRange,
    lastDay: toMonth,
    onRangeSelect,
  });
  const getMonthOf = ({ from, to }: DateRange) => initialVisibleMonth(from, to, toMonth ?? today, numberOfMonths);
  const [month, setMonth] = useState(() => getMonthOf(dateRange ?? {}));

  const validPresets = showPresets ? getValidPresets(presets, { ...limits, lastDay: toMonth }) : [];
  const { selected, select, settle, restore } = useRangePresetSelection({
    presets: validPresets,
    initialSelectedOptionId,
    range,
    month,
    onMonthChange: setMonth,
    onShow: (shown) => setMonth(getMonthOf(shown)),
    onApply: apply,
    onClear: clear,
  });
  // Its id goes along with ranges made by clicking days, and is undefined when no such preset is
  // offered.
  const calendarPreset = validPresets.find(({ kind }) => kind === "calendar");
  // The panel stays open after one of its own periods is chosen, since `selected` is then that
  // inner period and not the panel.
  const panel = validPresets.find(
    (preset) =>
      preset.kind === "panel" && (preset === selected || preset.panelPresets.some(({ id }) => id === selected?.id)),
  );

  function handleDayClick(day: Date) {
    // Settling drops the restore point, so it waits for the second click. After the first one,
    // Escape can still bring back the earlier range.
    if (firstDay) settle(calendarPreset?.id);
    selectDay(day, calendarPreset?.id);
  }
  /** The panel's own control has another period than the named one that was chosen. */
  function applyFromPanel(period: DateRange, panelId: string) {
    // A period left selected in the panel's list would no longer match the new range, so
    // `selected` would turn undefined and the calendar would replace the panel.
    settle(panelId);
    apply(period, panelId);
  }
  function handleKeyDown(event: KeyboardEvent<HTMLElement>) {
    // An Escape that reverts the switch to the calendar stops here, so parents in the React tree
    // don't act on it as well.
    if (event.key === KeyboardKeys.Esc && restore()) event.stopPropagation();
    else moveFocus(event);
  }

  const shownRange = preview ?? range;
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions: it passes the arrow keys on to its options.
    <div className={classNames(styles["range-date-picker"], rangeDatePickerClassName)} onKeyDown={handleKeyDown}>
      {validPresets.length > 0 && (
        <RangePresetList
          label="Periods"
          presets={validPresets}
          selectedId={panel?.id ?? selected?.id}
          onSelect={select}
          onHover={(preset) => {
            // Between two clicks the preview belongs to the range being drawn, so hovering a
            // period must not replace it. Otherwise, leaving the list passes undefined, which
            // shows the actual range again.
            if (!firstDay) setPreview(preset?.kind === "fixed" ? preset.value : undefined);
          }}
        />
      )}
      {panel?.kind === "panel" ? (
        <div className={styles["range-date-picker__panel"]}>
          <RangePresetList
            label={panel.label}
            presets={panel.panelPresets}
            selectedId={selected?.id}
            getDescription={({ value }) => describePeriod(value)}
            onSelect={select}
          />
          {panel.renderControl({ onRangeChange: (period) => applyFromPanel(period, panel.id) })}
        </div>
      ) : (
        <DatePicker
          mode="range"
          className={styles["range-date-picker__calendar"]}
          numberOfMonths={numberOfMonths}
          month={month}
          onMonthChange={setMonth}
          startMonth={limits.minimumSelectableDate ?? fromMonth}
          endMonth={toMonth}
          today={today}
          selected={shownRange && { from: shownRange.from, to: shownRange.to }}
          onSelect={noop}
          disabled={getDisabledDays({ ...limits, lastDay: toMonth, firstDay })}
          onDayClick={handleDayClick}
          onDayMouseEnter={hoverDay}
        />
      )}
    </div>
  );
}
