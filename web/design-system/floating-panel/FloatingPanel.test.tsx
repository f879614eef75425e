/*
 * Checks where the panel rests and when its content is in the page, by rendering it in a clipped
 * container of fixed height and changing isVisible.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { FloatingPanel } from "./FloatingPanel";

const inContainer = (isVisible: boolean, fullSpace = false) => (
  <div data-testid="container" style={{ position: "relative", height: 300, overflow: "hidden" }}>
    <FloatingPanel isVisible={isVisible} fullSpace={fullSpace}>
      <div style={{ height: 80 }}>Content</div>
    </FloatingPanel>
  </div>
);
const box = (testId: string) => page.getByTestId(testId).element().getBoundingClientRect();

test("it slides in by its own height and leaves the page when it is closed", async () => {
  const screen = await render(inContainer(false));
  await expect.element(page.getByText("Content")).not.toBeInTheDocument();
  await screen.rerender(inContainer(true));
  // Polled because the panel is still sliding. It rests at 300 - 80 = 220 below the container's
  // top, which is 80 above its bottom.
  await expect.poll(() => box("floating-panel").top).toBe(box("container").bottom - 80);
  await screen.rerender(inContainer(false));
  await expect.element(page.getByText("Content")).not.toBeInTheDocument();
});

test("closed and opened again at once, it ends open", async () => {
  const screen = await render(inContainer(true));
  await screen.rerender(inContainer(false));
  await screen.rerender(inContainer(true));
  // Longer than the animation's 300 ms, so a close left over from the first change would have
  // removed the content by now.
  await new Promise((resolve) => setTimeout(resolve, 400));
  await expect.element(page.getByText("Content")).toBeVisible();
});

test("it can cover its whole container", async () => {
  await render(inContainer(true, true));
  // The height is the container's 300, not the content's 80.
  expect(box("floating-panel")).toMatchObject({ top: box("container").top, height: 300 });
});
