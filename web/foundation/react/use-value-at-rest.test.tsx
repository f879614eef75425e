import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useValueAtRest } from "./use-value-at-rest";

const point = (type: string, at: Element) => at.dispatchEvent(new PointerEvent(type));

test("a change waits while the pointer moves over the target, but not after a press", async () => {
  const { result, rerender } = await renderHook((value = "first") => useValueAtRest(value, "body"));
  point("pointermove", document.body);
  await rerender("second");
  expect(result.current).toBe("first");
  await expect.poll(() => result.current).toBe("second");

  point("pointerdown", document.body);
  point("click", document.body);
  await rerender("third");
  expect(result.current).toBe("third");

  point("pointermove", document.body);
  point("pointermove", document.documentElement);
  await rerender("fourth");
  expect(result.current).toBe("fourth");
});
