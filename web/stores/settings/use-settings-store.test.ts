/*
 * Checks the rounding of the resend countdown and what the settings store writes to storage.
 */
import { expect, test } from "vitest";
import { storesStorage } from "@/foundation/storage/stores.instance";
import { getResendSecondsLeft, settingsStore } from "./use-settings-store";

// 1.5 seconds round up to 2, while a time already past or missing gives 0, never a negative
// number.
test.each([
  [11_500, 2],
  [9000, 0],
  [undefined, 0],
])("a resend available at %s is %i seconds away at 10000", (availableAt, seconds) => {
  expect(getResendSecondsLeft(availableAt, 10_000)).toBe(seconds);
});

// The store writes during the state change itself, so storage can be read straight away.
test("cooldowns are stored by number, and open dialogs are not stored", () => {
  const { startResendCooldown, domains } = settingsStore.getState();
  domains.openDeleteModal("d1");
  startResendCooldown("a", "SMS");
  startResendCooldown("b", "VOICE");
  const stored = storesStorage().getSettingsStoreData();
  expect(stored).toMatchObject({ whatsAppVerification: { lastMethodByPhoneNumberId: { a: "SMS", b: "VOICE" } } });
  expect(stored).not.toHaveProperty("domains");
});
