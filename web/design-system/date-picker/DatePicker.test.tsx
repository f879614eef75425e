/*
 * Tests moving about in `DatePicker`: by its buttons within limits, under a parent's control, and
 * by keyboard. The first and last tests give a `month` without `onMonthChange`, and there the
 * picker moves on by itself.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { DatePicker } from "./DatePicker";
import { SingleDay } from "./DatePicker.example";

/**
 * Takes months from 1, unlike `Date`, so 6 is June.
 */
const month = (number: number, year = 2026) => new Date(year, number - 1, 1);
const button = (name: string) => page.getByRole("button", { name });

test("leads no further than the first and the last month", async () => {
  await render(<DatePicker month={month(6)} startMonth={month(1)} endMonth={month(9)} numberOfMonths={2} />);
  // A year on from June 2026 lies past the end, so the view stops at August and September, the
  // last pair that fits.
  await userEvent.click(button("Next year"));
  await expect.element(page.getByText("August 2026")).toBeVisible();
  await expect.element(page.getByText("September 2026")).toBeVisible();
  await expect.element(button("Next month")).toBeDisabled();
  await expect.element(button("Next year")).toBeDisabled();
  // A year back from August 2026 would be before the start, so it stops at January.
  await userEvent.click(button("Previous year"));
  await expect.element(page.getByText("January 2026")).toBeVisible();
  await expect.element(button("Previous month")).toBeDisabled();
});

test("a parent can control the month", async () => {
  const onMonthChange = vi.fn();
  const screen = await render(<DatePicker month={month(6)} onMonthChange={onMonthChange} />);
  await userEvent.click(button("Previous year"));
  expect(onMonthChange).toHaveBeenCalledExactlyOnceWith(month(6, 2025));
  // The click has only reported June 2025; the view waits for the new `month`.
  await expect.element(page.getByText("June 2026")).toBeVisible();
  await screen.rerender(<DatePicker month={month(6, 2025)} onMonthChange={onMonthChange} />);
  await expect.element(page.getByText("June 2025")).toBeVisible();
});

test("arrow keys move through the days, into the next month too", async () => {
  await render(<SingleDay />);
  (button("Wednesday, March 18,").element() as HTMLElement).focus();
  // Each arrow goes one week on: from March 18 to March 25, then to April 1, which Enter selects.
  await userEvent.keyboard("{ArrowDown}{ArrowDown}{Enter}");
  await expect.element(page.getByText("April 2026")).toBeVisible();
  await expect.element(page.getByRole("gridcell", { selected: true })).toHaveTextContent("1");
});
