/*
 * Holds the rules of a weekly schedule: the order of days, the defaults, how long a slot lasts and
 * what makes it invalid. Times are texts that become minutes for durations. The editor's slot
 * errors and the schema's check before saving both come from `getSlotError`, so they can't
 * disagree. Disabled slots stay in the schedule but count for neither totals nor errors.
 */
import { sumBy } from "es-toolkit";
import { z } from "zod";
import { parseTime } from "@/design-system/time-picker/time-value";
import { formatWorkingTime } from "@/foundation/format/format-duration";
import { Weekday, type WorkSchedule } from "@/services/configuration/configuration.types";

export type WorkSchedulerEntry = WorkSchedule["schedule"][number];

/**
 * The order of these keys is also the order of the week in `DAY_ORDER`, and its first five days
 * make up the default schedule.
 */
export const DAY_LABELS: Record<Weekday, string> = {
  monday: "Monday",
  tuesday: "Tuesday",
  wednesday: "Wednesday",
  thursday: "Thursday",
  friday: "Friday",
  saturday: "Saturday",
  sunday: "Sunday",
};
export const DAY_ORDER = Object.keys(DAY_LABELS) as Weekday[];

export const MAX_SLOTS_PER_DAY = 7;
export const DEFAULT_HOURS = { start: "09:00", end: "17:00" };

/** What the editor shows to a teammate without a schedule. A form must start from it too, or saves nothing. */
export const DEFAULT_SCHEDULE: WorkSchedulerEntry[] = DAY_ORDER.slice(0, 5).map((day) => ({
  day,
  ...DEFAULT_HOURS,
  enabled: true,
}));

/**
 * Gives NaN for a text that `parseTime` can't read; 09:15 gives 555.
 */
export function toMinutes(text: string): number {
  const time = parseTime(text);
  return time ? time.hour24 * 60 + time.minute : Number.NaN;
}

/**
 * In minutes: 09:00 to 17:00 is 1020 - 540 = 480. An end before the start gives 0, and so does an
 * unreadable time, as `|| 0` replaces the NaN that `Math.max` passes on.
 */
const getDuration = ({ start, end }: WorkSchedulerEntry) => Math.max(0, toMinutes(end) - toMinutes(start)) || 0;

/**
 * Generic, so that slots with an id keep it in the result's type.
 */
export const getEnabledSlots = <Slot extends WorkSchedulerEntry>(schedule: readonly Slot[], day: Weekday) =>
  schedule.filter((slot) => slot.enabled && slot.day === day);

/** The other enabled slots of the day that share time with this one. Slots that only touch don't overlap. */
const findOverlaps = <Slot extends WorkSchedulerEntry>(schedule: readonly Slot[], slot: Slot) =>
  getEnabledSlots(schedule, slot.day).filter(
    (other) => other !== slot && getDuration(other) > 0 && other.start < slot.end && slot.start < other.end,
  );

/**
 * Pass the very object that is in the schedule: a copy of it would count as another slot and
 * overlap with itself. Overlaps compare times as text, which relies on two-digit hours.
 */
export function getSlotError(schedule: readonly WorkSchedulerEntry[], slot: WorkSchedulerEntry): string | undefined {
  if (!slot.enabled) return undefined;
  if (getDuration(slot) === 0) return "End time must be after start time";
  return findOverlaps(schedule, slot).length > 0 ? "This slot overlaps with another" : undefined;
}

export const hasWorkingHours = (schedule: readonly WorkSchedulerEntry[] = []) =>
  schedule.some((slot) => slot.enabled && getDuration(slot) > 0);

/** Such as "40h 0m". */
export const getWeeklyTotalLabel = (schedule: readonly WorkSchedulerEntry[]) =>
  formatWorkingTime(60 * sumBy(schedule, (slot) => (slot.enabled ? getDuration(slot) : 0)));

export const TOO_MANY_SLOTS = `You can enter up to ${MAX_SLOTS_PER_DAY} time slots per day`;

/** What a work schedule must pass before it is saved. */
export const workingHoursSchema = z.object({
  timezone: z.string(),
  schedule: z
    .array(z.object({ day: z.enum(Weekday), start: z.string(), end: z.string(), enabled: z.boolean() }))
    .superRefine((schedule, context) => {
      // A day with too many slots is reported ahead of any slot's own error. Only one issue is
      // added, with the first message found.
      const isCrowded = DAY_ORDER.some((day) => getEnabledSlots(schedule, day).length > MAX_SLOTS_PER_DAY);
      const message = isCrowded ? TOO_MANY_SLOTS : schedule.map((slot) => getSlotError(schedule, slot)).find(Boolean);
      if (message) context.addIssue({ code: "custom", message });
    }),
});
