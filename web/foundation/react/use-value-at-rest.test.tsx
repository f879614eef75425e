/*
 * Checks `useValueAtRest` with its default selector, on a text beside a button: hovering the
 * button holds a new text back, until the pointer leaves, a press explains the change or the
 * longest wait is over.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { lastPress, useValueAtRest } from "./use-value-at-rest";

function Bar({ alert }: { alert: string }) {
  return (
    <>
      <p>{useValueAtRest(alert)}</p>
      <button type="button">Reply</button>
    </>
  );
}

async function renderBar() {
  const screen = await render(<Bar alert="first" />);
  return { ...screen, text: screen.getByRole("paragraph") };
}

beforeEach(() => {
  lastPress.at = Number.NEGATIVE_INFINITY;
});

test("a change waits while somebody points at a control, but not after a press", async () => {
  const { text, rerender, getByRole } = await renderBar();
  await userEvent.hover(getByRole("button"));
  await rerender(<Bar alert="second" />);
  // Several 100 ms steps pass, so the text is held by the hover and not merely late.
  await new Promise((resolve) => setTimeout(resolve, 500));
  await expect.element(text).toHaveTextContent("first");
  await userEvent.unhover(getByRole("button"));
  await expect.element(text).toHaveTextContent("second");
  await userEvent.click(getByRole("button"));
  // The pointer is on the button again, but the click is less than a second old, so the change
  // shows in this very render.
  await rerender(<Bar alert="third" />);
  expect(text.element().textContent).toBe("third");
});

test("nobody misses a change for longer than four seconds", async () => {
  let skipped = 0;
  const now = performance.now.bind(performance);
  // The clock keeps running and can jump ahead, which spares the test a real wait of four seconds.
  const clock = vi.spyOn(performance, "now").mockImplementation(() => now() + skipped);
  onTestFinished(() => clock.mockRestore());
  const { text, rerender, getByRole } = await renderBar();
  await userEvent.hover(getByRole("button"));
  await rerender(<Bar alert="second" />);
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(text.element().textContent).toBe("first");
  skipped = 4000;
  await expect.element(text).toHaveTextContent("second");
});
