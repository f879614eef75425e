/*
 * Lets the user pick a start day and either an end day or no end at all. The choice is a draft in
 * local state, and the form hears of it when Schedule is pressed, through onSelect; closing the
 * picker drops the draft. With an end date, the calendar's own range result is ignored and
 * selectDay builds the period from single clicks.
 */
import { useId, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { DatePicker } from "@/design-system/date-picker/DatePicker";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { RadioButton } from "@/design-system/radio-button/RadioButton";
import { Text } from "@/design-system/text/Text";
import { noop } from "@/foundation/async/noop";
import { DateFormat, formatDate } from "@/foundation/format/date.format";
import { Close } from "@/icons/lib/Close";
import { Info } from "@/icons/lib/Info";
import styles from "./header.module.css";

interface ScheduleDatePickerProps {
  selected: { start: Date | null; end: Date | null };
  onSelect: (start: Date, end: Date | null) => void;
  onClose: () => void;
}

export function ScheduleDatePicker({ selected, onSelect, onClose }: ScheduleDatePickerProps) {
  // The props are read on mount only, so a later change of the selected period doesn't reach an
  // open picker.
  const [{ start, end }, setPeriod] = useState(selected);
  // Kept apart from the end, because the end can be null while the user has yet to click a day for
  // a limited period.
  const [isIndefinite, setIsIndefinite] = useState(selected.end === null);
  /** The marked day that waits for the period's other end. */
  const [firstDay, setFirstDay] = useState<Date | null>(null);
  const radioName = useId();
  const today = new Date();
  // Opens on the month of a future start, otherwise on the current month, since days before today
  // can't be picked.
  const calendar = { disabled: { before: today }, defaultMonth: start && start > today ? start : today };

  // The marked day may stay as it is here, because chooseEndDate overwrites it before the range
  // calendar shows again.
  function chooseIndefinite() {
    setIsIndefinite(true);
    setPeriod({ start, end: null });
  }

  /** Until another day is chosen, the campaign ends on the one that is marked. */
  function chooseEndDate() {
    // With a start on the 10th the period becomes 10–10 and the 10th is marked, so the next click
    // completes it. Without a start nothing is marked, and the next click begins a period.
    setIsIndefinite(false);
    setPeriod({ start, end: start });
    setFirstDay(start);
  }

  /** The first click begins a new period, so that a campaign can be postponed. */
  function selectDay(day: Date) {
    // Clicks on the 10th and then the 15th give 10–10 and then 10–15. If the second click is on
    // the 5th, the ends swap and give 5–10, so the start never falls after the end. The same day
    // twice gives a period of one day.
    const isEarlier = firstDay !== null && day < firstDay;
    setPeriod({ start: isEarlier ? day : (firstDay ?? day), end: isEarlier ? firstDay : day });
    // Marks the day after a first click and clears the mark after a second, so a third click
    // starts over.
    setFirstDay(firstDay ? null : day);
  }

  return (
    <div className={styles.schedule}>
      <div className={styles.schedule__header}>
        <Heading size="xs">Choose date</Heading>
        <Button kind="plain" size="xs" icon={Close} aria-label="Close" onClick={onClose} />
      </div>
      <div className={styles.schedule__period}>
        <Text className={styles.schedule__from}>
          From: {start && formatDate(start.toISOString(), DateFormat.DateOnlyMedium)}
        </Text>
        <Text>To:</Text>
        <RadioButton name={radioName} checked={!isIndefinite} onChange={chooseEndDate}>
          End date
        </RadioButton>
        <RadioButton name={radioName} checked={isIndefinite} onChange={chooseIndefinite}>
          Indefinite
        </RadioButton>
      </div>
      {isIndefinite ? (
        <div className={styles.schedule__calendars}>
          <DatePicker
            {...calendar}
            mode="single"
            required
            selected={start ?? undefined}
            onSelect={(day) => setPeriod({ start: day, end: null })}
          />
          <Text as="p" className={styles.schedule__note}>
            <Icon source={Info} />
            Campaign will continue running until stopped manually
          </Text>
        </div>
      ) : (
        <DatePicker
          {...calendar}
          mode="range"
          numberOfMonths={2}
          selected={start ? { from: start, to: end ?? undefined } : undefined}
          onSelect={noop}
          onDayClick={selectDay}
        />
      )}
      <div className={styles.schedule__footer}>
        <Button kind="primary" size="sm" disabled={!start} onClick={() => start && onSelect(start, end)}>
          Schedule
        </Button>
      </div>
    </div>
  );
}
