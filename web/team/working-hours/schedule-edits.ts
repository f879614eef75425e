/*
 * Turns saved entries into slots with ids, edits those slots, and turns them back into plain
 * entries. Every edit leaves the list it was given untouched. Adding, removing and copying return
 * that same list when there is nothing to do, so a caller can detect this by identity. Slots stay
 * grouped in week order, and within a day they keep their list order, not the order of their
 * times.
 */
import { serializeTime } from "@/design-system/time-picker/time-value";
import type { Weekday } from "@/services/configuration/configuration.types";
import {
  DAY_ORDER,
  DEFAULT_HOURS,
  getEnabledSlots,
  MAX_SLOTS_PER_DAY,
  toMinutes,
  type WorkSchedulerEntry,
} from "./working-hours";

export interface WorkingHoursSlot extends WorkSchedulerEntry {
  id: number;
}
export type WorkingHoursSchedule = readonly WorkingHoursSlot[];

const GAP_MINUTES = 15;
const NEW_SLOT_MINUTES = 60;

/**
 * Shared by the whole module, so an id is never given out twice while the page lives. Copying the
 * fields one by one drops the id of a slot passed in: a copy can't share its source's id.
 */
let lastId = 0;
const toSlot = ({ day, start, end, enabled }: WorkSchedulerEntry): WorkingHoursSlot => ({
  id: ++lastId,
  day,
  start,
  end,
  enabled,
});

/**
 * Sorts in place, so pass a fresh array. The sort is stable, which keeps the order of slots within
 * a day.
 */
const sortByDay = (slots: WorkingHoursSlot[]) =>
  slots.sort((a, b) => DAY_ORDER.indexOf(a.day) - DAY_ORDER.indexOf(b.day));

/**
 * Wraps at midnight: 23:30 plus 60 is 1470 minutes, which gives hour 0 and minute 30.
 */
function addMinutes(time: string, minutes: number): string {
  const total = toMinutes(time) + minutes;
  return serializeTime({ hour24: Math.floor(total / 60) % 24, minute: total % 60 });
}

export const toSlots = (entries: readonly WorkSchedulerEntry[]): WorkingHoursSchedule => sortByDay(entries.map(toSlot));

export const toEntries = (slots: WorkingHoursSchedule): WorkSchedulerEntry[] =>
  slots.map(({ day, start, end, enabled }) => ({ day, start, end, enabled }));

export const canAddSlot = (slots: WorkingHoursSchedule, day: Weekday) =>
  getEnabledSlots(slots, day).length < MAX_SLOTS_PER_DAY;

export const updateSlot = (
  slots: WorkingHoursSchedule,
  id: number,
  changes: Partial<WorkSchedulerEntry>,
): WorkingHoursSchedule => slots.map((slot) => (slot.id === id ? { ...slot, ...changes } : slot));

export function addSlot(slots: WorkingHoursSchedule, day: Weekday): WorkingHoursSchedule {
  if (!canAddSlot(slots, day)) return slots;
  const last = getEnabledSlots(slots, day).at(-1);
  const start = last ? addMinutes(last.end, GAP_MINUTES) : DEFAULT_HOURS.start;
  const added = toSlot({ day, start, end: addMinutes(start, NEW_SLOT_MINUTES), enabled: true });
  // The new slot goes right behind the enabled one it continues, found by identity. On a day
  // without enabled slots it is appended, then sorted behind that day's disabled ones.
  return last ? slots.flatMap((slot) => (slot === last ? [slot, added] : slot)) : sortByDay([...slots, added]);
}

/** A day's last slot is only disabled, so that its times return with the day. */
export function removeSlot(slots: WorkingHoursSchedule, id: number): WorkingHoursSchedule {
  const removed = slots.find((slot) => slot.id === id);
  if (!removed) return slots;
  const isLast = removed.enabled && getEnabledSlots(slots, removed.day).length === 1;
  return isLast ? updateSlot(slots, id, { enabled: false }) : slots.filter((slot) => slot !== removed);
}

export function toggleDay(slots: WorkingHoursSchedule, day: Weekday): WorkingHoursSchedule {
  if (!slots.some((slot) => slot.day === day))
    return sortByDay([...slots, toSlot({ day, ...DEFAULT_HOURS, enabled: true })]);
  // One enabled slot is enough to turn the whole day off. From off, all its slots come back on.
  const enabled = getEnabledSlots(slots, day).length === 0;
  return slots.map((slot) => (slot.day === day ? { ...slot, enabled } : slot));
}

export function copySchedule(
  slots: WorkingHoursSchedule,
  sourceDay: Weekday,
  targetDays: readonly Weekday[],
): WorkingHoursSchedule {
  const source = getEnabledSlots(slots, sourceDay);
  // Without this, copying a day that is off would empty the target days.
  if (source.length === 0) return slots;
  // The source day must not be its own target, or its disabled slots would be lost and the others
  // would get new ids.
  const days = targetDays.filter((day) => day !== sourceDay);
  const copies = days.flatMap((day) => source.map((slot) => toSlot({ ...slot, day })));
  return sortByDay([...slots.filter(({ day }) => !days.includes(day)), ...copies]);
}
