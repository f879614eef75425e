/*
 * Checks in a real browser that the alert's buttons reach their own callbacks and that the close
 * button depends on `onClose`.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Alert } from "./Alert";

test("an alert calls what its buttons are for, and nothing else", async () => {
  const calls = { retry: vi.fn(), back: vi.fn(), close: vi.fn() };
  const screen = await render(
    <Alert
      kind="error"
      primaryButton={{ children: "Try again", onClick: calls.retry }}
      secondaryButton={{ children: "Back", onClick: calls.back }}
      onClose={calls.close}
    >
      Couldn’t load
    </Alert>,
  );
  for (const name of ["Try again", "Back", "Close"]) await userEvent.click(screen.getByRole("button", { name }));
  // Checked after all three clicks, so a button that also set off another's callback would push
  // that count to two.
  for (const call of Object.values(calls)) expect(call).toHaveBeenCalledOnce();
});

test("without onClose there is no close button", async () => {
  const screen = await render(<Alert primaryButton={{ children: "OK" }}>Hello</Alert>);
  // The one button left is the primary one.
  expect(screen.getByRole("button").elements()).toHaveLength(1);
});
