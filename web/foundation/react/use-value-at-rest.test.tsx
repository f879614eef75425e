import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { useValueAtRest } from "./use-value-at-rest";

const point = (type: string, at: Element, buttons = 0) => at.dispatchEvent(new PointerEvent(type, { buttons }));

test("a change waits while the pointer moves over the target, but not after a press", async () => {
  const { result, rerender } = await renderHook((value = "first") => useValueAtRest(value, { target: "body" }));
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

test("a change waits for a slow press", async () => {
  const { result, rerender } = await renderHook((value = "first") => useValueAtRest(value));
  point("pointerdown", document.body, 1);
  await rerender("second");
  await new Promise((resolve) => setTimeout(resolve, 800));
  expect(result.current).toBe("first");
  point("click", document.body);
  await expect.poll(() => result.current).toBe("second");
});

test("an urgent change doesn't wait for a pointer that keeps moving", async () => {
  const { result, rerender } = await renderHook((value = "first") => useValueAtRest(value, { longestWait: 500 }));
  const timer = setInterval(() => point("pointermove", document.body), 20);
  await new Promise((resolve) => setTimeout(resolve, 50));
  await rerender("second");
  expect(result.current).toBe("first");
  await expect.poll(() => result.current).toBe("second");
  clearInterval(timer);
});
