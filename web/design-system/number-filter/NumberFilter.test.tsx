/*
 * Checks in a browser when typed numbers reach the parent, and that applying them doesn't disturb
 * the next click.
 */
import { useState } from "react";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { NumberFilter } from "./NumberFilter";
import { Between } from "./NumberFilter.example";
import { NumberFilterOperator, type NumberFilterValue } from "./number-filter-value";

const chip = () => page.getByRole("group", { name: "Visits" });
const field = (name: string) => page.getByRole("textbox", { name }).or(page.getByRole("spinbutton", { name }));

test("a range is applied when it is whole and in order", async () => {
  await render(<Between />);
  await userEvent.click(chip().getByRole("button", { name: "3–10" }));
  // 3 to 2 is out of order, so Enter doesn't apply it and Escape brings back 3–10.
  await userEvent.fill(field("To"), "2");
  await userEvent.keyboard("{Enter}{Escape}");
  await expect.element(chip()).toHaveTextContent("Visits is between 3–10");

  await userEvent.click(chip().getByRole("button", { name: "3–10" }));
  await userEvent.fill(field("To"), "20");
  await userEvent.keyboard("{Enter}");
  await userEvent.click(page.getByRole("button", { name: "Filter list header" }));
  // The form still holds 20 as its second number, but toValue leaves it out for this operator, so
  // only the 3 counts.
  await userEvent.click(page.getByRole("menuitemcheckbox", { name: "is at least" }));
  await expect.element(chip()).toHaveTextContent("Visits is at least 3");
  await expect.element(field("Visits is at least")).toHaveFocus();
  // The result is 5 and not 35, so typing has to replace the 3 in the newly focused field.
  await userEvent.keyboard("5{Enter}");
  await expect.element(chip()).toHaveTextContent("Visits is at least 5");
});

/**
 * Loses its 100 pixels of padding as soon as a number is applied, so the filter jumps up at that
 * moment.
 */
function MovingFilter() {
  const [value, setValue] = useState<NumberFilterValue>({ operator: NumberFilterOperator.IsExactly });
  return (
    <div style={{ paddingTop: value.numberValue ? 0 : 100 }}>
      <NumberFilter filterName="Visits" initialValue={value} isOpen onApply={setValue} />
    </div>
  );
}

test("a number that is applied by the press on its operator doesn't move that away from the click", async () => {
  await render(<MovingFilter />);
  await userEvent.fill(field("Visits is exactly"), "15");
  // The press takes the focus from the field, and the release follows 100 ms later. If the number
  // were applied in between, the button would move from under the pointer and get no click.
  await page.getByRole("button", { name: "Filter list header" }).click({ delay: 100 });
  await expect.element(page.getByRole("menuitemcheckbox", { name: "is at least" })).toBeVisible();
});
