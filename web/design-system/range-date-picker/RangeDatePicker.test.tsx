/*
 * Drives the date range picker in a browser with clicks, hovering and keys, and checks what it
 * reports and which days and periods it marks. Picker plays the parent: it stores each reported
 * range and hands it back as dateRange. Today is fixed at 17 June 2026, which keeps the expected
 * days constant. Days and periods are found by role and accessible name, so the tests rely on
 * those labels too.
 */
import { type ComponentProps, useState } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { RangeDatePicker } from "./RangeDatePicker";
import { BehindAButton, BehindText } from "./RangeDatePicker.example";
import type { DateRange, DateRangePreset } from "./range-date-picker.types";

/**
 * Takes the month from 1, unlike Date: day(4) is 4 June 2026.
 */
const day = (date: number, month = 6) => new Date(2026, month - 1, date);
const TODAY = day(17);

/**
 * onRangeSelect is taken out of the props, since the spread at the end would otherwise replace the
 * handler that updates the state.
 */
function Picker({ onRangeSelect, ...props }: Partial<ComponentProps<typeof RangeDatePicker>>) {
  const [range, setRange] = useState<DateRange>();
  return (
    <RangeDatePicker
      today={TODAY}
      toMonth={TODAY}
      dateRange={range}
      onRangeSelect={(chosen, id) => {
        onRangeSelect?.(chosen, id);
        setRange(chosen);
      }}
      {...props}
    />
  );
}

/**
 * The tests pass names with the comma, as names match by substring and "June 1" alone would also
 * find June 10.
 */
const dayButton = (name: string) => page.getByRole("button", { name });
const option = (name: string) => page.getByRole("option", { name });
/**
 * Reads the cells at the time of the call, without waiting for a later render.
 */
const selectedDays = () =>
  page
    .getByRole("gridcell", { selected: true })
    .elements()
    .map((cell) => cell.textContent);

// One test shrinks the window, so each starts at 900 by 600 again.
beforeEach(() => page.viewport(900, 600));

test("two days make a range, in whichever order they are clicked", async () => {
  const onRangeSelect = vi.fn();
  await render(<Picker onRangeSelect={onRangeSelect} />);
  await userEvent.click(dayButton("June 10,"));
  // With one end chosen, hovering previews the range up to the pointer, backwards too.
  await userEvent.hover(dayButton("June 8,"));
  expect(selectedDays()).toEqual(["8", "9", "10"]);
  await userEvent.click(dayButton("June 4,"));
  await userEvent.click(dayButton("June 12,"));
  await userEvent.click(dayButton("June 12,"));
  // The clicks on 10 and 4 give 4 to 10, in order of date. The two clicks on 12 give a range of
  // one day. A range is reported at its second click only, and without presets its id is
  // undefined.
  expect(onRangeSelect.mock.calls).toEqual([
    [{ from: day(4), to: day(10) }, undefined],
    [{ from: day(12), to: day(12) }, undefined],
  ]);
  await expect.element(dayButton("June 18,")).toBeDisabled();
});

test("follows the range of its parent", async () => {
  const renderPicker = (to: Date) => (
    <RangeDatePicker toMonth={TODAY} dateRange={{ from: day(1), to }} onRangeSelect={vi.fn()} />
  );
  const screen = await render(renderPicker(day(4)));
  // The shorter range has to replace the one shown, not be merged with it.
  await screen.rerender(renderPicker(day(2)));
  expect(selectedDays()).toEqual(["1", "2"]);
});

test("a named period is chosen until the calendar shows another range", async () => {
  const onRangeSelect = vi.fn();
  await render(<Picker showPresets onRangeSelect={onRangeSelect} />);
  await userEvent.click(option("Last 7 days"));
  // Today counts as one of the seven days, so the range starts on the 11th.
  expect(onRangeSelect).toHaveBeenLastCalledWith({ from: day(11), to: TODAY }, "last_7_days");
  await expect.element(option("Last 7 days")).toHaveAttribute("aria-selected", "true");
  await userEvent.click(dayButton("June 2,"));
  await userEvent.click(dayButton("June 3,"));
  // A range clicked in the calendar comes with the id custom, and the period loses its mark.
  expect(onRangeSelect).toHaveBeenLastCalledWith({ from: day(2), to: day(3) }, "custom");
  await expect.element(option("Last 7 days")).toHaveAttribute("aria-selected", "false");
});

test("Escape takes back the choice of the calendar until a range is whole", async () => {
  await render(<Picker showPresets initialSelectedOptionId="yesterday" />);
  expect(selectedDays()).toEqual(["16"]);
  await userEvent.click(option("Custom date range"));
  // Switching to the custom period empties the calendar before any day is clicked.
  expect(selectedDays()).toEqual([]);
  await userEvent.keyboard("{Escape}");
  // No range was whole yet, so Escape brings back the earlier period and its day.
  expect(selectedDays()).toEqual(["16"]);
  await expect.element(option("Yesterday")).toHaveAttribute("aria-selected", "true");

  await userEvent.click(option("Custom date range"));
  await userEvent.click(dayButton("June 2,"));
  await userEvent.click(dayButton("June 3,"));
  await userEvent.keyboard("{Escape}");
  // Here the second click had completed the range, so Escape leaves it alone.
  expect(selectedDays()).toEqual(["2", "3"]);
});

test("arrow keys move through the periods", async () => {
  await render(<Picker showPresets />);
  // A single Tab reaches the periods; the arrow keys then move the focus among them.
  await userEvent.tab();
  await userEvent.keyboard("{ArrowUp}{ArrowDown}{ArrowDown}");
  await expect.element(option("Last 7 days")).toHaveFocus();
});

test("a panel offers periods of its own", async () => {
  const onRangeSelect = vi.fn();
  const lastHours = { from: day(16), to: TODAY };
  const presets: DateRangePreset[] = [
    {
      kind: "panel",
      id: "span",
      label: "Custom time period",
      panelPresets: [{ kind: "fixed", id: "24h", label: "Last 24 hours", value: lastHours }],
      // The panel's own control reports its ranges through onRangeChange.
      renderControl: ({ onRangeChange }) => (
        <button type="button" onClick={() => onRangeChange({ from: day(1), to: TODAY })}>
          Other
        </button>
      ),
    },
  ];
  await render(<Picker showPresets presets={presets} onRangeSelect={onRangeSelect} />);
  await userEvent.click(option("Custom time period"));
  await userEvent.click(option("Last 24 hours"));
  await userEvent.click(page.getByRole("button", { name: "Other" }));
  await expect.element(option("Last 24 hours")).toHaveAttribute("aria-selected", "false");
  await userEvent.click(page.getByRole("button", { name: "Other" }));
  // A preset inside the panel reports its own id, 24h, while the control reports with the id of
  // the panel, span. Pressing Other twice reports twice, even though the range is equal.
  expect(onRangeSelect.mock.calls).toEqual([
    [lastHours, "24h"],
    [{ from: day(1), to: TODAY }, "span"],
    [{ from: day(1), to: TODAY }, "span"],
  ]);
});

test("a trigger that can't take focus becomes a button, and the picker closes after a choice", async () => {
  await render(<BehindText />);
  await userEvent.tab();
  // Plain text is no tab stop, so the button that has the focus here comes from the picker.
  await expect.element(page.getByRole("button", { name: "Select date range" })).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  await userEvent.click(dayButton("June 2,"));
  await userEvent.click(dayButton("June 3,"));
  // The second day completes the range, and that closes the dialog.
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
});

test("fits into a small window", async () => {
  await page.viewport(320, 560);
  await render(<BehindAButton />);
  await userEvent.click(page.getByRole("button", { name: "Dates" }));
  // The panel's left, right and lower edges must stay within the window of 320 by 560.
  const { left, right, bottom } = page.getByRole("dialog").element().getBoundingClientRect();
  expect(left).toBeGreaterThanOrEqual(0);
  expect(right).toBeLessThanOrEqual(320);
  expect(bottom).toBeLessThanOrEqual(560);
});
