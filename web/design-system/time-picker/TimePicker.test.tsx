/*
 * Drives the time picker with real keys and clicks and reads the outcome from a button that shows
 * the current value. The cases cover typing, arrow keys, choosing from the list and keeping typed
 * characters out of other fields.
 */
import { useState } from "react";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { TimePicker } from "./TimePicker";

function Example() {
  const [value, setValue] = useState("09:20");
  return (
    <>
      <TimePicker value={value} onChange={setValue} />
      <button type="button">{value}</button>
    </>
  );
}

// Each row starts at 09:20 with the hour active. In "230p", "23" first counts as the hour; the "0"
// then turns it into 2:30, and "p" makes it 14:30. In the last row the hour goes up to 8, and the
// minute moves from 20 to 15, to 0 and around to 45.
test.each([
  ["1045p", "22:45"],
  ["7", "07:20"],
  ["12", "00:20"],
  ["17:30", "17:30"],
  ["2215", "22:15"],
  ["0005", "00:05"],
  ["2:30", "02:30"],
  ["230p", "14:30"],
  ["130{Tab}", "01:30"],
  ["1{Enter}", "01:20"],
  ["17:5{Tab}", "17:05"],
  ["1{ArrowRight}5{Tab}", "01:05"],
  ["1{Escape}{ArrowRight}{ArrowDown}", "09:30"],
  ["{ArrowUp}{ArrowRight}{ArrowUp}{ArrowUp}{ArrowUp}", "08:45"],
])("typing %s into 09:20 makes %s", async (keys, time) => {
  await render(<Example />);
  page.getByRole("combobox", { name: "Hour" }).element().focus();
  await userEvent.keyboard(keys);
  await expect.element(page.getByRole("button")).toHaveTextContent(time);
});

test("the list stays open while options are chosen, until a click outside", async () => {
  await render(<Example />);
  await page.getByRole("combobox", { name: "Hour" }).click();
  for (const name of ["PM", "45"]) await page.getByRole("option", { name }).click();
  await expect.element(page.getByRole("combobox", { name: "Minute" })).toHaveFocus();
  // A click outside takes the focus away, which is what closes the list.
  await userEvent.click(document.documentElement, { position: { x: 400, y: 5 } });
  await expect.element(page.getByRole("listbox").first()).not.toBeInTheDocument();
  await expect.element(page.getByRole("button")).toHaveTextContent("21:45");
});

test("a time that is typed with all its characters stays out of the text that was written before", async () => {
  await render(
    <>
      <input aria-label="Name" />
      <Example />
    </>,
  );
  const name = page.getByRole("textbox", { name: "Name" });
  await name.click();
  await page.getByRole("combobox", { name: "Hour" }).click();
  // The second digit of "10" already moves on to the minute, so the colon just stays there. "p"
  // sets the half of the day, and the "m" has to be swallowed.
  await userEvent.keyboard("10:30 pm");
  await expect.element(page.getByRole("combobox", { name: "AM/PM" })).toHaveFocus();
  await expect.element(name).toHaveValue("");
  await expect.element(page.getByRole("button")).toHaveTextContent("22:30");
});
