/*
 * Checks the schedule edits and the validation rules as plain functions, without rendering.
 * Results are compared as entries or texts, because slot ids depend on how many slots were made
 * before.
 */
import { expect, test } from "vitest";
import type { Weekday } from "@/services/configuration/configuration.types";
import { addSlot, copySchedule, removeSlot, toEntries, toggleDay, toSlots } from "./schedule-edits";
import { getSlotError, getWeeklyTotalLabel, workingHoursSchema } from "./working-hours";

const entry = (day: Weekday, start: string, end: string, enabled = true) => ({ day, start, end, enabled });

test("adds a slot 15 minutes after the day's last one, up to seven", () => {
  let slots = addSlot(toSlots([entry("tuesday", "09:00", "17:00"), entry("monday", "08:00", "09:00")]), "monday");
  expect(toEntries(slots)).toEqual([
    entry("monday", "08:00", "09:00"),
    entry("monday", "09:15", "10:15"),
    entry("tuesday", "09:00", "17:00"),
  ]);
  // Monday already has two slots, so five of these eight calls add one and the last three change
  // nothing.
  for (let count = 0; count < 8; count++) slots = addSlot(slots, "monday");
  expect(slots.filter(({ day }) => day === "monday")).toHaveLength(7);
});

test("deleting a day's only slot turns the day off and remembers its times", () => {
  const slots = toSlots([entry("monday", "07:00", "11:30")]);
  // Ids start at 1, so the fallback of -1 matches no slot.
  const off = removeSlot(slots, slots[0]?.id ?? -1);
  expect(getWeeklyTotalLabel(off)).toBe("0m");
  expect(toEntries(toggleDay(off, "monday"))).toEqual([entry("monday", "07:00", "11:30")]);
});

test("copying a day replaces the target days' slots, in day order", () => {
  const slots = toSlots([
    entry("monday", "08:00", "12:30"),
    entry("wednesday", "10:00", "11:00"),
    entry("friday", "01:00", "02:00"),
  ]);
  // Monday is the source as well as a target, and keeps its single slot. Friday's own 01:00 slot
  // is gone.
  const copied = copySchedule(slots, "monday", ["friday", "tuesday", "monday"]);
  expect(copied.map(({ day, start }) => `${day} ${start}`)).toEqual([
    "monday 08:00",
    "tuesday 08:00",
    "wednesday 10:00",
    "friday 08:00",
  ]);
  // Three days of 4h 30m make 13h 30m, and Wednesday adds one hour.
  expect(getWeeklyTotalLabel(copied)).toBe("14h 30m");
});

test.each([
  [entry("monday", "10:00", "09:00"), "End time must be after start time"],
  [entry("monday", "09:30", "11:00"), "This slot overlaps with another"],
  [entry("monday", "10:00", "11:00"), undefined],
  [entry("tuesday", "09:30", "11:00"), undefined],
  [entry("monday", "09:30", "09:00", false), undefined],
])("checks %o beside Monday 09:00 to 10:00", (slot, error) => {
  // The same `slot` object must be in the list, since a slot is told from its neighbours by
  // identity.
  const schedule = [entry("monday", "09:00", "10:00"), slot];
  expect(getSlotError(schedule, slot)).toBe(error);
  // The form's schema must give the same message as the slot itself. A valid schedule has no
  // error, hence undefined on both sides.
  expect(workingHoursSchema.safeParse({ timezone: "", schedule }).error?.issues[0]?.message).toBe(error);
});
