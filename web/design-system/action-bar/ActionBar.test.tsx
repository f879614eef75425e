/*
 * Renders the bar in boxes of fixed width and reads the buttons' labels to see what stayed in the
 * row. Further tests work through the overflow menu, including what a link does on a plain click
 * and on one with a modifier key.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { ActionBar } from "./ActionBar";
import type { ActionBarOption, ActionBarProps } from "./action-bar.types";

/**
 * `change` goes into all four options, so one spy hears whichever is clicked.
 */
const options = (change: Partial<ActionBarOption> = {}): ActionBarOption[] =>
  ["One", "Two", "Three", "Four"].map((label) => ({ key: label, label, element: label.slice(0, 1), ...change }));

const renderBar = (width: number, props: Partial<ActionBarProps> = {}) =>
  render(
    <div style={{ width }}>
      <ActionBar options={options()} {...props} />
    </div>,
  );
const names = () =>
  page
    .getByRole("button")
    .elements()
    .map((button) => button.getAttribute("aria-label"));

// 176 is exactly 4 × 44. One pixel less also has to leave 60 for the menu: floor(115 / 44) = 2. At
// 50 the result is negative and is raised to 0.
test.each([
  [176, ["One", "Two", "Three", "Four"]],
  [175, ["One", "Two", "More actions"]],
  [50, ["More actions"]],
])("in %i pixels it shows %j", async (width, expected) => {
  await renderBar(width);
  await expect.poll(names).toEqual(expected);
});

test("in scroll mode everything stays in the row", async () => {
  await renderBar(50, { mode: "scroll" });
  await expect.poll(names).toEqual(["One", "Two", "Three", "Four"]);
});

test("what doesn't fit works from the menu, and the menu shows what is active", async () => {
  const onClick = vi.fn();
  await renderBar(175, { options: options({ onClick }), activeOptionKeys: ["Three"] });
  // The menu button takes the label of the active option it hides, so it isn't called "More
  // actions" here.
  await userEvent.click(page.getByRole("button", { name: "Three" }));
  await expect.element(page.getByRole("menuitemcheckbox", { name: "Three" })).toHaveAttribute("aria-checked", "true");
  await userEvent.click(page.getByRole("menuitemcheckbox", { name: "Four" }));
  expect(onClick).toHaveBeenCalledOnce();
});

test("a link in the menu is the browser's when a modifier key is held", async () => {
  const onClick = vi.fn();
  await renderBar(50, { options: options({ onClick, href: "#team" }) });
  await userEvent.click(page.getByRole("button", { name: "More actions" }));
  const link = page.getByRole("menuitemcheckbox", { name: "One" }).element();
  const click = new MouseEvent("click", { bubbles: true, cancelable: true, shiftKey: true });
  // Keeps the browser from opening a window. The menu's own handler still runs and must leave
  // `onClick` alone because of Shift.
  link.addEventListener("click", (event) => event.preventDefault(), { capture: true, once: true });
  link.dispatchEvent(click);
  expect(onClick).not.toHaveBeenCalled();
  await userEvent.click(page.getByRole("button", { name: "More actions" }));
  await userEvent.click(page.getByRole("menuitemcheckbox", { name: "One" }));
  expect(onClick).toHaveBeenCalledOnce();
  // The plain click ran `onClick` instead of following the link.
  expect(location.hash).toBe("");
});
