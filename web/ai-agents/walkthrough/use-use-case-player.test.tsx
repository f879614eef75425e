/*
 * Tests the player's hook without any interface, calling its functions in the order in which
 * animation and mouse events would.
 */
import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useUseCasePlayer } from "./use-use-case-player";

test("an ended story moves on to the next use case, but not while its cards are read", async () => {
  // Two use cases are enough to show the wrap from the last to the first.
  const { result, act } = await renderHook(() => useUseCasePlayer(2));
  const { current } = result;
  expect(current.selectedIndex).toBe(0);
  await act(() => result.current.handleEnded());
  expect(result.current.selectedIndex).toBe(1);

  await act(() => result.current.holdAdvance(true));
  await act(() => result.current.handleEnded());
  expect(result.current.selectedIndex).toBe(1);
  // Letting go carries out the move that was put off: (1 + 1) % 2 = 0.
  await act(() => result.current.holdAdvance(false));
  expect(result.current.selectedIndex).toBe(0);

  // A choice takes the place of the pending move, and ends the pause.
  await act(() => result.current.holdAdvance(true));
  await act(() => result.current.handleEnded());
  await act(() => result.current.togglePause());
  // Clears the pending move; otherwise the release below would go on from 1 to 0.
  await act(() => result.current.select(1));
  await act(() => result.current.holdAdvance(false));
  expect(result.current).toMatchObject({ selectedIndex: 1, isPaused: false });
});
