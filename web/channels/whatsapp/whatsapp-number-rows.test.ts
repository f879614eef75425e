/*
 * Checks a row's label and action side by side, for eight combinations of status, code
 * verification and registration.
 */
import { expect, test } from "vitest";
import { getRowAction, getStatusLabel } from "./whatsapp-number-rows";

test.each([
  ["CONNECTED", "VERIFIED", true, "Connected", "menu"],
  ["CONNECTED", "EXPIRED", true, "Unverified", "verify"],
  ["CONNECTED", "VERIFIED", false, "Not connected", "connect"],
  ["PENDING", "NOT_VERIFIED", false, "Unverified", "verify"],
  ["PENDING", "VERIFIED", false, "Pending", "connect"],
  ["DISCONNECTED", "VERIFIED", true, "Disconnected", "connect"],
  ["FLAGGED", "VERIFIED", false, "Flagged", "none"],
  ["OFFLINE", "VERIFIED", true, "Offline", "none"],
] as const)("%s, %s, registered: %s", (status, codeVerificationStatus, ruxoRegistered, label, action) => {
  // The names and the id don't affect the two results, so fixed values do. Comparing both in one
  // array makes a failing case show the label together with the action.
  const row = { id: "1", phoneNumber: "", displayName: "", status, codeVerificationStatus, ruxoRegistered };
  expect([getStatusLabel(row)?.value, getRowAction(row)]).toEqual([label, action]);
});
