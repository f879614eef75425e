/*
 * Checks that a reminder once recorded as dismissed keeps that state when a later call reports it
 * as shown.
 */
import { expect, it } from "vitest";
import { useUiPreferencesStore } from "./ui-preferences";

it("doesn't bring back a dismissed reminder", () => {
  const { setBackupReminder } = useUiPreferencesStore.getState();
  setBackupReminder("codes", "dismissed");
  setBackupReminder("codes", "shown");
  expect(useUiPreferencesStore.getState().backupReminders).toEqual({ codes: "dismissed" });
});
