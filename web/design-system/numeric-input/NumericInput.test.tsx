/*
 * Checks typing, stepping and holding a stepper in a browser, with a parent that stores the text
 * and passes it back.
 */
import { useState } from "react";
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { NumericInput } from "./NumericInput";

/**
 * With disableAt, the field becomes disabled by its own value, which can happen while a stepper is
 * still held.
 */
function Field({ start = "5", disableAt }: { start?: string; disableAt?: number }) {
  const [value, setValue] = useState(start);
  return (
    <NumericInput
      aria-label="Minutes"
      min={0}
      max={1000}
      value={value}
      onChange={setValue}
      disabled={disableAt !== undefined && Number(value) >= disableAt}
    />
  );
}

const setup = async (props = {}) => {
  const screen = await render(<Field {...props} />);
  const box = screen.getByRole("spinbutton");
  // The steppers are hidden from the accessibility tree, so a query by role wouldn't find them;
  // part of their class name does.
  const stepper = (name: string) => screen.container.querySelector<HTMLElement>(`[class*=__${name}]`) as HTMLElement;
  return { screen, box, stepper, value: () => Number((box.element() as HTMLInputElement).value) };
};

test("takes digits only, steps with the arrow keys and stays in its range", async () => {
  const { box, value } = await setup({ start: "" });
  await box.click();
  // The letters are refused, which leaves 998. Three steps then give 999, 1000 and 1000 again, as
  // the range ends there.
  await userEvent.keyboard("9a9e8{ArrowUp}{ArrowUp}{ArrowUp}");
  await expect.element(box).toHaveValue("1000");
  await userEvent.clear(box);
  // The comma becomes a point, so one step leads from 1.1 to 2.1. Three steps down then pass 1.1
  // and 0.1 and stop at 0 instead of -0.9.
  await userEvent.keyboard("1,1{ArrowUp}");
  expect(value()).toBe(2.1);
  await userEvent.keyboard("{ArrowDown}{ArrowDown}{ArrowDown}");
  expect(value()).toBe(0);
});

test("a held stepper goes on by itself until it is let go, wherever that is", async () => {
  const { box, stepper, value } = await setup();
  // The press itself makes 5 into 6, so reaching 7 takes at least one repeat.
  await userEvent.click(stepper("increment"), { delay: 900 });
  const reached = value();
  expect(reached).toBeGreaterThanOrEqual(7);
  expect(reached).toBeLessThan(11);
  // The release happens away from the button, and the value must stay put during the wait that
  // follows.
  await userEvent.dragAndDrop(stepper("decrement"), document.body, { targetPosition: { x: 300, y: 200 } });
  const after = value();
  await new Promise((resolve) => setTimeout(resolve, 700));
  expect(value()).toBe(after);
  await expect.element(box).not.toHaveFocus();
});

test("a field that is disabled while its stepper is held stops", async () => {
  const { stepper, value } = await setup({ disableAt: 7 });
  // The steps to 6 and 7 disable the field, and the rest of the hold must add nothing.
  await userEvent.click(stepper("increment"), { delay: 1200 });
  expect(value()).toBe(7);
});
