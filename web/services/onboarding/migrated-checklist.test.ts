/*
 * Checks when a workspace gets the welcome checklist, by varying one record of a moved workspace
 * that had not completed it. The clock is passed in as hours since the move.
 */
import { expect, test } from "vitest";
import { resolveMigratedChecklist } from "./migrated-checklist";

const MOVED_AT = "2026-12-10T12:00:00Z";
const migrated = {
  isWhitelisted: false,
  isMigrated: true,
  isExcluded: false,
  wasCompletedOnLoad: false,
  movedAt: MOVED_AT,
};

// The limit is exclusive: 167 hours is still due, 168 no longer. The row at 500 is due because age
// counts only for migrated workspaces.
test.each([
  ["in its first week", migrated, 167, true],
  ["a week after the move", migrated, 168, false],
  ["that had completed it", { ...migrated, wasCompletedOnLoad: true }, 1, false],
  ["without a date", { ...migrated, movedAt: undefined }, 1, false],
  ["that may keep the legacy products", { ...migrated, isExcluded: true }, 1, false],
  ["whose user keeps them, but which never moved", { ...migrated, isMigrated: false, isWhitelisted: true }, 500, true],
  ["that is new", { ...migrated, isMigrated: false }, 1, false],
])("the welcome checklist of a workspace %s", (_, facts, hours, isDue) => {
  expect(resolveMigratedChecklist(facts, Date.parse(MOVED_AT) + hours * 3_600_000)).toBe(isDue);
});
