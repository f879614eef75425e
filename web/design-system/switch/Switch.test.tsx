/*
 * Checks in a browser that the switch asks for a change instead of making it, and that it ignores
 * presses when it is loading, locked, disabled or read-only. Several tests deal with focus, which
 * has to survive saving and read-only use but skip a switch that merely indicates a state.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { FieldContextProvider } from "../field/FieldContextProvider";
import { Switch } from "./Switch";

test("requests the other state, by mouse and keyboard, and is controlled by its parent", async () => {
  const onChange = vi.fn();
  const screen = await render(<Switch on={false} onChange={onChange} ariaLabel="Accept chats" />);
  const control = screen.getByRole("switch", { name: "Accept chats" });
  await control.click();
  await userEvent.keyboard(" ");
  // Both presses ask for `true`, because the parent left `on` at `false`. A switch with a state of
  // its own would have asked for `false` the second time.
  expect(onChange.mock.calls).toEqual([[true], [true]]);
  await expect.element(control).not.toBeChecked();
  await screen.rerender(<Switch on onChange={onChange} ariaLabel="Accept chats" />);
  await expect.element(control).toBeChecked();
});

test.each([
  ["loading", { state: "loading" }],
  ["locked", { state: "locked" }],
  ["disabled", { disabled: true }],
] as const)("a %s switch ignores presses", async (_, props) => {
  const onChange = vi.fn();
  const screen = await render(<Switch on onChange={onChange} aria-label="Accept chats" {...props} />);
  // `force` sends the click without waiting for the switch to be enabled.
  await screen.getByRole("switch").click({ force: true });
  expect(onChange).not.toHaveBeenCalled();
  await expect.element(screen.getByRole("switch")).toBeChecked();
});

test("keeps its focus while a change is being saved", async () => {
  const screen = await render(<Switch on={false} ariaLabel="Accept chats" />);
  await userEvent.tab();
  // Saving sets both `loading` and `disabled`, yet a keyboard user must not lose their place.
  await screen.rerender(<Switch on={false} ariaLabel="Accept chats" state="loading" disabled />);
  await expect.element(screen.getByRole("switch")).toHaveFocus();
});

test("an indicator leaves the click to the row around it", async () => {
  const onClick = vi.fn();
  const screen = await render(
    <button type="button" onClick={onClick}>
      Show labels <Switch on aria-hidden="true" tabIndex={-1} data-testid="indicator" />
    </button>,
  );
  const { x, y, width, height } = screen.getByTestId("indicator").element().getBoundingClientRect();
  // Looks up what lies at the middle of the indicator. It has to be the surrounding button, so
  // that a click there lands on the row.
  expect(document.elementFromPoint(x + width / 2, y + height / 2)?.tagName).toBe("BUTTON");
  // The first Tab reaches the button; the second would reach the indicator if it were in the tab
  // order.
  await userEvent.tab();
  await userEvent.tab();
  await expect.element(screen.getByTestId("indicator")).not.toHaveFocus();
});

// Read-only comes from the field context here, not from a prop of the switch. The click may move
// the focus, but neither it nor the space key may call `onChange`.
test("can be focused but not toggled in a read-only form", async () => {
  const onChange = vi.fn();
  const screen = await render(
    <FieldContextProvider readOnly>
      <Switch on onChange={onChange} ariaLabel="Accept chats" />
    </FieldContextProvider>,
  );
  await screen.getByRole("switch").click();
  await userEvent.keyboard(" ");
  await expect.element(screen.getByRole("switch")).toHaveFocus();
  expect(onChange).not.toHaveBeenCalled();
});
