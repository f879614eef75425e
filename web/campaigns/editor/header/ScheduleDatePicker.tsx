import { useId, useState } from "react";
import { Button } from "@/design-system/button/Button";
import { DatePicker } from "@/design-system/date-picker/DatePicker";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { RadioButton } from "@/design-system/radio-button/RadioButton";
import { Text } from "@/design-system/text/Text";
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
  const [{ start, end }, setPeriod] = useState(selected);
  const [isIndefinite, setIsIndefinite] = useState(selected.end === null);
  const radioName = useId();
  const today = new Date();
  const calendar = { disabled: { before: today }, defaultMonth: start && start > today ? start : today };

  function chooseIndefinite() {
    setIsIndefinite(true);
    setPeriod({ start, end: null });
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
        <RadioButton name={radioName} checked={!isIndefinite} onChange={() => setIsIndefinite(false)}>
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
            selected={start ?? undefined}
            onSelect={(day) => setPeriod({ start: day ?? null, end: null })}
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
          onSelect={(range) => setPeriod({ start: range?.from ?? null, end: range?.to ?? range?.from ?? null })}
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
