/*
 * Lets the user pick the days that should receive one day's schedule, and reports them through
 * `onCopy`. The selection lives here until it is confirmed; the copying itself is left to the
 * caller.
 */
import { xor } from "es-toolkit";
import { useState } from "react";
import { Button } from "@/design-system/button/Button";
import { Checkbox } from "@/design-system/checkbox/Checkbox";
import { Popover } from "@/design-system/popover/Popover";
import { Text } from "@/design-system/text/Text";
import { ContentCopy } from "@/icons/lib/ContentCopy";
import type { Weekday } from "@/services/configuration/configuration.types";
import styles from "./WorkingHoursEditor.module.css";
import { DAY_LABELS, DAY_ORDER } from "./working-hours";

const LABEL = "Copy schedule to other days";

export function CopySchedulePopover({ sourceDay, onCopy }: { sourceDay: Weekday; onCopy: (days: Weekday[]) => void }) {
  const [isOpen, setIsOpen] = useState(false);
  // Never holds the source day: its checkbox is shown checked but disabled. Hence an empty list
  // means there is nothing to copy, and the button is disabled.
  const [days, setDays] = useState<Weekday[]>([]);

  // Clears the selection as well, so each opening starts afresh, whether the last one was
  // confirmed or dismissed.
  function close(): void {
    setIsOpen(false);
    setDays([]);
  }

  // `xor` with a one-day list toggles that day: [Mon] with Tue gives [Mon, Tue], and Mon again
  // gives [Tue].
  return (
    <Popover
      isVisible={isOpen}
      onOpen={() => setIsOpen(true)}
      onClose={close}
      placement="bottom-end"
      floatingStrategy="fixed"
      ariaLabel="Copy schedule to"
      className={styles.copy}
      triggerRenderer={
        <Button
          kind="plain"
          size="sm"
          icon={ContentCopy}
          aria-label={LABEL}
          aria-expanded={isOpen}
          tooltipContent={LABEL}
        />
      }
    >
      <Text semiBold>Copy schedule to</Text>
      {DAY_ORDER.map((day) => (
        <Checkbox
          key={day}
          checked={day === sourceDay || days.includes(day)}
          disabled={day === sourceDay}
          onChange={() => setDays(xor(days, [day]))}
        >
          {DAY_LABELS[day]}
        </Checkbox>
      ))}
      <Button
        kind="primary"
        size="sm"
        disabled={days.length === 0}
        onClick={() => {
          onCopy(days);
          close();
        }}
      >
        Copy schedule
      </Button>
    </Popover>
  );
}
