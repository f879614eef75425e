/*
 * Checks when `guardText` holds back a save over somebody else's text, and when the same
 * replacement counts as new.
 */
import { afterEach, expect, test, vi } from "vitest";
import { guardText } from "./text-conflict";

afterEach(() => void vi.useRealTimers());

test("a replacement of somebody else's text is announced once for each record, and again when it happens anew", () => {
  vi.useFakeTimers();
  const replaceIn = (recordId: string) => () => guardText("", "Mine", "Theirs", recordId);
  for (const recordId of ["first", "second"]) {
    expect(replaceIn(recordId)).toThrow("This has been changed meanwhile.");
    // The next attempts may fail for another reason.
    expect(replaceIn(recordId)).not.toThrow();
    expect(replaceIn(recordId)).not.toThrow();
  }
  // An hour is well past the ten minutes for which an announcement holds.
  vi.advanceTimersByTime(3_600_000);
  expect(replaceIn("first")).toThrow();
});
