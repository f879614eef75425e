/*
 * Checks that a new filter starts open, and that closing it reports a missing value once, while 0
 * and a filled list count as values.
 */
import { expect, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useFilterPopoverState } from "./use-filter-popover-state";

test.each([
  [undefined, true],
  ["", true],
  [[], true],
  [0, false],
  [["sales"], false],
])("a new filter that is closed with the value %j", async (value, isDropped) => {
  const onClosedWithoutValue = vi.fn();
  const { result, act } = await renderHook(() => useFilterPopoverState({ value, onClosedWithoutValue }));
  expect(result.current.isVisible).toBe(true);
  await act(() => result.current.close());
  // Read from `result.current` again, since each render returns a new object.
  expect(result.current.isVisible).toBe(false);
  expect(onClosedWithoutValue).toHaveBeenCalledTimes(isDropped ? 1 : 0);
});
