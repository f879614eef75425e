/*
 * Covers how a reported zone is turned into an id, and how the customer's clock is described
 * relative to the agent's.
 */
import { expect, test } from "vitest";
import { describeLocalTime, parseCustomerTimeZone } from "./time-zone";

// In the browser, because Node doesn't take offsets as time zones.
test.each([
  [" Europe/Paris ", "Europe/Paris"],
  ["+2", "Etc/GMT-2"],
  ["-05:30", "-05:30"],
  ["+0", "UTC"],
  ["+3:75", undefined],
  ["-13", undefined],
  ["Mars/Olympus", undefined],
  ["", undefined],
])("the reported zone %j is %s", (text, zone) => {
  expect(parseCustomerTimeZone(text)).toBe(zone);
});

test("the customer's time is related to the agent's", () => {
  // 20:00 UTC on a Monday is 1:30 on Tuesday at UTC+05:30, so the weekday must change too; London
  // has no offset in January.
  const now = Temporal.ZonedDateTime.from("2026-01-05T20:00[UTC]");
  const there = describeLocalTime("Asia/Kolkata", now);
  expect(there.text).toMatch(/^1:30\sAM, Tuesday$/);
  expect(there.details[1]).toBe("5 h 30 min ahead of you, currently night");
  expect(describeLocalTime("Europe/London", now).details).toEqual(["Same time as you (UTC+00:00)"]);
});
