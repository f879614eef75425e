/*
 * Checks how license properties become text variables: flags turn into "1" or "0", empty values
 * are dropped and an undecided campaign is reported once a batch is current.
 */
import { expect, test } from "vitest";
import { readMigrationVariables } from "./use-migration-variables";

test.each([
  [{ current_migration_batch: true }, { current_migration_batch: "1", campaign_migration_decided: "0" }],
  [
    { current_migration_batch: "1", campaign_migration_decided: 1, migration_batch_name: "May" },
    { current_migration_batch: "1", campaign_migration_decided: "1", migration_batch_name: "May" },
  ],
  [{ current_migration_batch: "", migration_batch_name: 7 }, { migration_batch_name: "7" }],
])("reports the migration's state in %o", (properties, variables) => {
  expect(readMigrationVariables(properties)).toEqual(variables);
});

test("an empty result keeps its identity", () => {
  // toBe compares by reference, so both calls must return the same object.
  expect(readMigrationVariables({})).toBe(readMigrationVariables({ other: 1 }));
});
