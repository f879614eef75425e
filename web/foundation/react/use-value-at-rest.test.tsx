import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useValueAtRest } from "./use-value-at-rest";

test("a change waits while the pointer moves, but not after a press", async () => {
  const { result, rerender } = await renderHook((value = "first") => useValueAtRest(value, "nothing"));
  expect(result.current).toBe("first");

  window.dispatchEvent(new PointerEvent("pointermove"));
  await rerender("second");
  expect(result.current).toBe("first");
  await expect.poll(() => result.current).toBe("second");

  window.dispatchEvent(new PointerEvent("pointerdown"));
  window.dispatchEvent(new MouseEvent("click"));
  await rerender("third");
  expect(result.current).toBe("third");
});
