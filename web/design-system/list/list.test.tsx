/*
 * Checks which content a list shows in each state of its query, and how the search box weighs
 * typing against queries from outside. The first part renders to the page; the second drives the
 * hook directly with faked timeouts.
 */
import type { ComponentProps } from "react";
import { afterEach, expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render, renderHook } from "vitest-browser-react";
import { ListState } from "./ListState";
import { useDebouncedSearch } from "./use-debounced-search";

// Also runs after a failed test, so faked timers don't leak into the next one.
afterEach(() => vi.useRealTimers());

const query = (state: Partial<ComponentProps<typeof ListState>["query"]>) => ({
  data: undefined,
  isError: false,
  isFetching: false,
  refetch: vi.fn(),
  ...state,
});

// The order of checks shows here: data outlives a failed refetch, and an error outranks active
// filters.
test.each([
  ["loading", { query: query({}), count: 0 }, "Skeleton"],
  ["failed", { query: query({ isError: true }), count: 0, isFiltered: true }, "We couldn't load this list"],
  ["retrying", { query: query({ isError: true, isFetching: true }), count: 0 }, "Skeleton"],
  ["failed to refetch", { query: query({ isError: true, data: [1] }), count: 1 }, "Rows"],
  ["empty", { query: query({ data: [] }), count: 0 }, "Nothing yet"],
  ["filtered down to nothing", { count: 0, isFiltered: true }, "We couldn't find matching results"],
])("a list that is %s", async (_, props, text) => {
  await render(
    <ListState {...props} skeleton="Skeleton" empty="Nothing yet">
      Rows
    </ListState>,
  );
  await expect.element(page.getByText(text)).toBeVisible();
});

test("search waits for a pause, isn't overwritten by its own echo, and yields to a query from outside", async () => {
  const onSearch = vi.fn();
  const { result, act, rerender } = await renderHook((current?: string) => useDebouncedSearch(current ?? "", onSearch));
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  await act(() => result.current.onChange("la"));
  vi.advanceTimersByTime(299);
  // Comes 1 ms before the first search would fire and restarts the delay, so "la" is never
  // searched.
  await act(() => result.current.onChange("lamp "));
  vi.advanceTimersByTime(300);
  await act(() => result.current.onChange("lamp shade"));
  // The query returns as the "lamp" just searched for, while the box already says more.
  await rerender("lamp");
  expect(result.current.value).toBe("lamp shade");

  // Replaces the text and cancels the pending search for "lamp shade", which the 300 ms that
  // follow would otherwise send.
  await rerender("chair");
  vi.advanceTimersByTime(300);
  expect(result.current.value).toBe("chair");
  await act(() => result.current.onChange(""));
  // The last call needed no timer to advance, because emptying the box searches at once.
  expect(onSearch.mock.calls).toEqual([["lamp"], [""]]);
});
