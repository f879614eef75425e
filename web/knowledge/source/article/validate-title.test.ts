/*
 * Runs `validateTitle` on a table of titles, first silently and then with toasts allowed, and
 * checks both the result and the message.
 */
import { beforeEach, expect, test, vi } from "vitest";
import { showToast } from "@/design-system/toast/toasts";
import { validateTitle } from "./validate-title";

vi.mock(import("@/design-system/toast/toasts"), () => ({ showToast: vi.fn() }));
// `lastCall` would otherwise still hold the toast of an earlier row.
beforeEach(() => void vi.mocked(showToast).mockClear());

test.each([
  ["  Returns ", "Refunds", { isValid: true, trimmed: "Returns" }, undefined],
  [" Refunds ", "Refunds", { isValid: false, trimmed: "Refunds" }, undefined],
  ["   ", "Refunds", { isValid: false, trimmed: "" }, "Article title cannot be empty"],
  ["a".repeat(200), "Refunds", { isValid: true, trimmed: "a".repeat(200) }, undefined],
  ["a".repeat(201), "", { isValid: false, trimmed: "a".repeat(201) }, "Article title cannot exceed 200 characters"],
])("%j after %j", (title, previousTitle, expected, message) => {
  // Without the option even a bad title must stay silent, so this comes before the second call.
  expect(validateTitle(title, previousTitle)).toEqual(expected);
  expect(showToast).not.toHaveBeenCalled();
  validateTitle(title, previousTitle, { showErrorToast: true });
  // Without a toast `lastCall` is undefined, which matches the rows that expect no message.
  expect(vi.mocked(showToast).mock.lastCall?.[0].content).toBe(message);
});
