/*
 * Checks in a browser how checkboxes, radio buttons and a radio card respond to clicks, keys and
 * hovering. Behaviour shared by the checkbox and the radio button is tested once for each of them.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { FieldContextProvider } from "../field/FieldContextProvider";
import { RadioButton } from "../radio-button/RadioButton";
import { RadioCard } from "../radio-card/RadioCard";
import { Checkbox } from "./Checkbox";

function Row({ onClick }: { onClick: () => void }) {
  const [isChecked, setIsChecked] = useState(false);
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: mimics a table row.
    <div onClick={onClick}>
      <Checkbox checked={isChecked} onChange={(event) => setIsChecked(event.target.checked)} preventEventPropagation>
        Ada
      </Checkbox>
    </div>
  );
}

/**
 * Pairs of role and component; `as const` keeps each pair a tuple, so that the test's two
 * parameters get their own types.
 */
const CONTROLS = [
  ["checkbox", Checkbox],
  ["radio", RadioButton],
] as const;

test.each(CONTROLS)("the helper text of a %s describes it", async (role, Control) => {
  const screen = await render(
    <Control checked={false} description="For new chats only">
      Sound
    </Control>,
  );
  // The exact name shows that the helper text isn't read as part of the label.
  const control = screen.getByRole(role, { name: "Sound", exact: true });
  await expect.element(control).toHaveAccessibleDescription("For new chats only");
});

test.each(CONTROLS)("a read-only %s can be focused but not changed", async (role, Control) => {
  const onChange = vi.fn();
  // Read-only comes from the field context here rather than from the control's own prop.
  const screen = await render(
    <FieldContextProvider readOnly>
      <Control checked={false} onChange={onChange}>
        Sound
      </Control>
    </FieldContextProvider>,
  );
  const control = screen.getByRole(role, { name: "Sound" });
  await screen.getByText("Sound").click();
  // Leaves the control and comes back by keyboard, so that Space is tried on it as well as the
  // click.
  await userEvent.tab();
  await userEvent.tab({ shift: true });
  await userEvent.keyboard(" ");
  expect(onChange).not.toHaveBeenCalled();
  await expect.element(control).not.toBeChecked();
});

test("a mixed checkbox stays mixed when its parent leaves it so", async () => {
  const screen = await render(
    <Checkbox checked={false} indeterminate onChange={() => {}}>
      All teams
    </Checkbox>,
  );
  const box = screen.getByRole("checkbox");
  // The browser clears the mixed state on click, and the empty `onChange` causes no render that
  // would restore it.
  await box.click();
  await expect.element(box).toBePartiallyChecked();
});

test("a checkbox in a row that can be clicked toggles alone", async () => {
  const onRowClick = vi.fn();
  const screen = await render(<Row onClick={onRowClick} />);
  // Clicking the label's text makes the browser send a second click to the input; neither may
  // reach the row.
  await screen.getByText("Ada").click();
  await expect.element(screen.getByRole("checkbox")).toBeChecked();
  expect(onRowClick).not.toHaveBeenCalled();
});

test("says why it is disabled, and only then", async () => {
  const renderBox = (disabled: boolean) => (
    <Checkbox checked={false} disabled={disabled} disabledTooltip="Ask an owner." onChange={() => {}}>
      Billing
    </Checkbox>
  );
  const screen = await render(renderBox(true));
  await screen.getByText("Billing").hover({ force: true });
  await expect.element(screen.getByText("Ask an owner.")).toBeVisible();
  // The tooltip text is still passed, but an enabled checkbox has nothing to explain.
  await screen.rerender(renderBox(false));
  await expect.element(screen.getByText("Ask an owner.")).not.toBeInTheDocument();
});

test("a radio card takes clicks, Enter and Space, but not those meant for its info icon", async () => {
  const onCheck = vi.fn();
  const screen = await render(<RadioCard label="Automatic" checked={false} onCheck={onCheck} tooltip="By load." />);
  await screen.getByRole("radio", { name: "Automatic" }).click();
  await userEvent.keyboard("{Enter} ");
  // One click, one Enter, and the trailing space in the string as Space; `checked` stays false, as
  // nothing updates it.
  expect(onCheck).toHaveBeenCalledTimes(3);
  await userEvent.tab();
  await expect.element(screen.getByRole("button")).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  await screen.getByRole("button").click();
  expect(onCheck).toHaveBeenCalledTimes(3);
});
