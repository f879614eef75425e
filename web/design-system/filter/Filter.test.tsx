/*
 * Exercises the filter, its tag and its list items in a real browser, because hovering, focus and
 * cut-off text depend on real layout and input. Elements are mostly found by role and accessible
 * name, so a changed label breaks these tests too. The text "Editor" stands for the open popover.
 * Where a tooltip must stay away, the tests wait a fixed time first, since one that is merely late
 * looks the same as none.
 */
import type { ComponentProps } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Filter } from "./Filter";
import { PopoverContent } from "./Filter.example";
import { FilterListItem } from "./FilterListItem";
import { FilterTag } from "./FilterTag";

/**
 * The props come last, so each test can replace a default.
 */
const TeamFilter = (props: Partial<ComponentProps<typeof Filter>>) => (
  <Filter label="Team" value="Sales" popoverContent="Editor" {...props} />
);
const chip = () => page.getByRole("button", { name: "Sales" });
const removeButton = () => page.getByRole("button", { name: "Remove Team filter" });
/**
 * For checks that something doesn't appear, which would otherwise pass before it had the time to.
 */
const waitFor = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

test("opens its editor by a click and closes it by another", async () => {
  await render(<TeamFilter />);
  await userEvent.click(chip());
  await expect.element(page.getByRole("dialog", { name: "Team filter options" })).toBeVisible();
  await userEvent.click(chip());
  await expect.element(page.getByText("Editor")).not.toBeInTheDocument();
});

test("stays closed when its parent doesn't open it", async () => {
  const onPopoverOpen = vi.fn();
  // `false` puts the parent in charge: the click is reported, but as the prop doesn't change, the
  // popover stays closed.
  await render(<TeamFilter isPopoverVisible={false} onPopoverOpen={onPopoverOpen} />);
  await userEvent.click(chip());
  expect(onPopoverOpen).toHaveBeenCalledOnce();
  await expect.element(page.getByText("Editor")).not.toBeInTheDocument();
});

test("a filter that was added is removed without opening", async () => {
  const onRemove = vi.fn();
  await render(<TeamFilter kind="secondary" onRemove={onRemove} />);
  // The button appears on hover, so the pointer must first leave the chip, wherever an earlier
  // test left it.
  await userEvent.unhover(chip());
  await expect.element(removeButton()).not.toBeInTheDocument();
  await userEvent.hover(chip());
  await userEvent.click(removeButton());
  expect(onRemove).toHaveBeenCalledOnce();
  // The click on the remove button must not count as a click on the chip too.
  await expect.element(page.getByText("Editor")).not.toBeInTheDocument();
});

test("the keyboard reaches the remove button too", async () => {
  const onRemove = vi.fn();
  await render(<TeamFilter kind="secondary" onRemove={onRemove} />);
  await userEvent.tab();
  // The second Tab moves on from the chip to the remove button, which has to be reachable without
  // hovering.
  await userEvent.tab();
  await expect.element(removeButton()).toHaveFocus();
  // Enter and the space after it each press the button, hence two calls. It is still there for the
  // second because the mock doesn't remove the filter.
  await userEvent.keyboard("{Enter} ");
  expect(onRemove).toHaveBeenCalledTimes(2);
});

test("arrows step the dates, as far as they go", async () => {
  const [onChevronLeftClick, onChevronRightClick] = [vi.fn(), vi.fn()];
  await render(<TeamFilter mode="date" isChevronRightDisabled {...{ onChevronLeftClick, onChevronRightClick }} />);
  await userEvent.click(page.getByRole("button", { name: "Previous date" }));
  // `force` skips the wait for the button to become enabled, which would never end here.
  await userEvent.click(page.getByRole("button", { name: "Next date" }), { force: true });
  expect(onChevronLeftClick).toHaveBeenCalledOnce();
  expect(onChevronRightClick).not.toHaveBeenCalled();
  await expect.element(page.getByText("Editor")).not.toBeInTheDocument();
});

// Each row has a name, the props that replace the defaults, and whether the tooltip is expected.
// The repeated value is 6 × 30 = 180 characters long, too much for the tag.
test.each([
  ["one value that fits", { totalOptions: 1 }, false],
  ["several values", { totalOptions: 2 }, true],
  ["a value that is cut off", { value: "Sales ".repeat(30) }, true],
  ["any value on request", { tooltipMode: "always" }, true],
  ["several values under an open editor", { totalOptions: 2, isOpen: true }, false],
] as const)("%s: whether the tooltip shows", async (_, props, isShown) => {
  await render(<FilterTag label="Team" value="Sales" tooltipContent="All of it" {...props} />);
  await userEvent.hover(page.getByRole("group", { name: "Team" }));
  // Without this wait, the rows that expect no tooltip would pass at once.
  await waitFor(900);
  expect(page.getByText("All of it").elements()).toHaveLength(isShown ? 1 : 0);
});

test("an option shows its whole text when it is cut off", async () => {
  const text = "A very long name of a team";
  await render(
    <div style={{ width: 80 }}>
      <FilterListItem text={text} />
      <FilterListItem text="A very long name of another" tooltipMode="never" />
    </div>,
  );
  await userEvent.hover(page.getByText(text));
  await expect.element(page.getByRole("tooltip")).toHaveTextContent(text);
  // This text is too long for 80 pixels as well, but has `never`: the first tooltip must go and no
  // second one may come.
  await userEvent.hover(page.getByText("A very long name of another"));
  await waitFor(500);
  await expect.element(page.getByRole("tooltip")).not.toBeInTheDocument();
});

test("a comparison shows while it is chosen and can be", async () => {
  await render(<PopoverContent />);
  const compare = page.getByRole("checkbox", { name: "Compare to" });
  await userEvent.click(compare.first());
  // The one editor belongs to the first comparison. The second shows none although it is passed
  // `compareChecked`, because its checkbox is disabled.
  expect(page.getByText("The editor of the comparison").elements()).toHaveLength(1);
  await expect.element(compare.last()).toBeDisabled();
  await expect.element(compare.last()).not.toBeChecked();
});
