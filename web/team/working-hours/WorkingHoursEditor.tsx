/*
 * Edits a weekly schedule as one row per day, each with its time slots. The schedule is held by
 * `useWorkingHoursSchedule`; its `editor` object is passed down through the rows, which read the
 * schedule from it and call its methods to toggle a day, copy it, or add, change and remove slots.
 * Rows keep no state of their own, so the weekly total, the slots and their errors all come from
 * the same schedule.
 */
import { Button } from "@/design-system/button/Button";
import { Checkbox } from "@/design-system/checkbox/Checkbox";
import { FieldError } from "@/design-system/field/FieldError";
import { useFieldContext } from "@/design-system/field/field-context";
import { passFocusOn } from "@/design-system/focus/focus-return";
import { Text } from "@/design-system/text/Text";
import { TimePicker } from "@/design-system/time-picker/TimePicker";
import { Add } from "@/icons/lib/Add";
import { Delete } from "@/icons/lib/Delete";
import type { Weekday } from "@/services/configuration/configuration.types";
import { CopySchedulePopover } from "./CopySchedulePopover";
import type { WorkingHoursSlot } from "./schedule-edits";
import { type ScheduleEditor, useWorkingHoursSchedule } from "./use-working-hours-schedule";
import styles from "./WorkingHoursEditor.module.css";
import {
  DAY_LABELS,
  DAY_ORDER,
  getEnabledSlots,
  getSlotError,
  getWeeklyTotalLabel,
  TOO_MANY_SLOTS,
  type WorkSchedulerEntry,
} from "./working-hours";

interface WorkingHoursEditorProps {
  /** Read once: give the editor a new key to reset it. Without it, the editor shows `DEFAULT_SCHEDULE`. */
  initialValue?: readonly WorkSchedulerEntry[];
  /**
   * Gets the whole schedule, not just the day or slot that was touched.
   */
  onChange: (schedule: WorkSchedulerEntry[]) => void;
}

export function WorkingHoursEditor({ initialValue, onChange }: WorkingHoursEditorProps) {
  const editor = useWorkingHoursSchedule({ initialSchedule: initialValue, onChange });
  return (
    <div className={styles.editor}>
      <div className={styles.header}>
        <Text semiBold>Working hours</Text>
        <Text size="sm">
          Weekly: <strong>{getWeeklyTotalLabel(editor.schedule)}</strong>
        </Text>
      </div>
      {DAY_ORDER.map((day) => (
        <DayRow key={day} {...{ day, editor }} />
      ))}
    </div>
  );
}

function DayRow({ day, editor }: { day: Weekday; editor: ScheduleEditor }) {
  const { readOnly } = useFieldContext();
  // Only enabled slots are shown, and a day counts as on exactly when it has one. There is no
  // separate flag: once a day's last enabled slot is gone, its checkbox is cleared and the slots
  // and actions disappear.
  const slots = getEnabledSlots(editor.schedule, day);
  const isOn = slots.length > 0;
  // At the limit the add button stays in place but disabled, and its tooltip changes to the
  // reason.
  const canAdd = editor.canAddSlot(day);
  // Slots are keyed by id, so removing one from the middle doesn't hand its pickers to the next
  // slot. In read-only mode the add and copy actions are left out.
  return (
    // biome-ignore lint/a11y/useSemanticElements: the day's checkbox is its visible label, so there is no legend.
    <div role="group" aria-label={DAY_LABELS[day]} className={styles.day}>
      <div className={styles.label}>
        <Checkbox checked={isOn} onChange={() => editor.toggleDay(day)}>
          {isOn ? <strong>{DAY_LABELS[day]}</strong> : DAY_LABELS[day]}
        </Checkbox>
      </div>
      {isOn && (
        <div className={styles.slots}>
          {slots.map((slot) => (
            <SlotRow key={slot.id} {...{ slot, editor }} />
          ))}
        </div>
      )}
      {isOn && !readOnly && (
        <div className={styles.actions}>
          <Button
            kind="plain"
            size="sm"
            icon={Add}
            aria-label="Add time slot"
            disabled={!canAdd}
            tooltipContent={canAdd ? "Add time slot" : TOO_MANY_SLOTS}
            onClick={() => editor.addSlot(day)}
          />
          <CopySchedulePopover sourceDay={day} onCopy={(days) => editor.copySchedule(day, days)} />
        </div>
      )}
    </div>
  );
}

/**
 * Each picker sends just its own end of the slot, `{ start }` or `{ end }`, with the slot's id.
 * The delete button vanishes together with its row, which is why its handler goes through
 * `passFocusOn`.
 */
function SlotRow({ slot, editor }: { slot: WorkingHoursSlot; editor: ScheduleEditor }) {
  const { readOnly } = useFieldContext();
  // Takes the whole schedule besides the slot, so the check can weigh a slot against others. It
  // runs on each render, and a message appears or clears as soon as the schedule changes.
  const error = getSlotError(editor.schedule, slot);
  // Shared by both pickers, so an error marks start and end alike. `as const` keeps the strings as
  // literal types, which would otherwise widen to `string`.
  const picker = { size: "sm", floatingStrategy: "fixed", error: error !== undefined } as const;
  return (
    <div>
      <div className={styles.slot}>
        <TimePicker
          {...picker}
          ariaLabel="Start time"
          value={slot.start}
          onChange={(start) => editor.updateSlot(slot.id, { start })}
        />
        <Text size="sm">to</Text>
        <TimePicker
          {...picker}
          ariaLabel="End time"
          value={slot.end}
          onChange={(end) => editor.updateSlot(slot.id, { end })}
        />
        {!readOnly && (
          <Button
            kind="plain"
            size="sm"
            icon={Delete}
            aria-label="Delete time slot"
            tooltipContent="Delete time slot"
            onClick={passFocusOn(() => editor.removeSlot(slot.id))}
          />
        )}
      </div>
      {error && (
        <div role="alert" className={styles.error}>
          <FieldError>{error}</FieldError>
        </div>
      )}
    </div>
  );
}
