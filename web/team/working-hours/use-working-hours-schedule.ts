/*
 * Keeps the slots being edited in state and reports each real change to the owner as plain
 * entries. Every edit computes a new list from the current render's schedule and passes through
 * `apply`, which stores it and then calls `onChange`.
 */
import { useState } from "react";
import type { Weekday } from "@/services/configuration/configuration.types";
import {
  addSlot,
  canAddSlot,
  copySchedule,
  removeSlot,
  toEntries,
  toggleDay,
  toSlots,
  updateSlot,
  type WorkingHoursSchedule,
} from "./schedule-edits";
import { DEFAULT_SCHEDULE, type WorkSchedulerEntry } from "./working-hours";

interface ScheduleOptions {
  initialSchedule: readonly WorkSchedulerEntry[] | undefined;
  onChange: (schedule: WorkSchedulerEntry[]) => void;
}

export type ScheduleEditor = ReturnType<typeof useWorkingHoursSchedule>;

export function useWorkingHoursSchedule({ initialSchedule, onChange }: ScheduleOptions) {
  // The initial schedule is read on the first render only; a later value doesn't replace what is
  // being edited.
  const [schedule, setSchedule] = useState(() => toSlots(initialSchedule ?? DEFAULT_SCHEDULE));

  function apply(next: WorkingHoursSchedule): void {
    // An edit that did nothing returns the same list, so `onChange` stays silent, as when adding
    // to a full day.
    if (next === schedule) return;
    setSchedule(next);
    onChange(toEntries(next));
  }

  return {
    schedule,
    updateSlot: (id: number, changes: { start: string } | { end: string }) => apply(updateSlot(schedule, id, changes)),
    addSlot: (day: Weekday) => apply(addSlot(schedule, day)),
    removeSlot: (id: number) => apply(removeSlot(schedule, id)),
    toggleDay: (day: Weekday) => apply(toggleDay(schedule, day)),
    copySchedule: (sourceDay: Weekday, targetDays: Weekday[]) => apply(copySchedule(schedule, sourceDay, targetDays)),
    canAddSlot: (day: Weekday) => canAddSlot(schedule, day),
  };
}
