/*
 * Tests the segmented control in a real browser, because collapsing, the highlight and focus
 * depend on measured widths and the live document. The helpers read the state from the DOM: which
 * buttons are pressed, and what the highlight has written on itself. Results that arrive through
 * effects or resize observers are polled for instead of read at once.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { List } from "@/icons/lib/List";
import { SegmentedControl } from "./SegmentedControl";

const buttons = ["One", "Two", "Three", "Four"].map((label) => ({ id: label.toLowerCase(), label }));
/**
 * Returns the texts as an array, so that a test can tell no pressed segment from several. In the
 * collapsed form there are no pressed segments to find.
 */
const pressed = () => [...document.querySelectorAll('button[aria-pressed="true"]')].map((button) => button.textContent);
/**
 * The attribute is not in the rendered markup but set from code, so this finds nothing until the
 * highlight has been placed.
 */
const indicator = () => document.querySelector<HTMLElement>("[data-animate]");

test("a click presses a segment, unless the parent is in control", async () => {
  const onButtonClick = vi.fn();
  const screen = await render(<SegmentedControl buttons={buttons} initialId="one" onButtonClick={onButtonClick} />);
  await userEvent.click(page.getByText("Two"));
  expect(pressed()).toEqual(["Two"]);
  expect(onButtonClick).toHaveBeenCalledWith("two", expect.anything());
  // An empty currentId still counts as control by the parent. It matches no segment, and the click
  // that follows must not press one either.
  await screen.rerender(<SegmentedControl buttons={buttons} currentId="" />);
  expect(pressed()).toEqual([]);
  await userEvent.click(page.getByText("Two"));
  expect(pressed()).toEqual([]);
});

test("without enough space the choices collapse into a list, and keep focus", async () => {
  const onButtonClick = vi.fn();
  const renderIn = (width: number) => (
    <div style={{ width }}>
      <SegmentedControl buttons={buttons} initialId="one" onButtonClick={onButtonClick} />
    </div>
  );
  const screen = await render(renderIn(800));
  // The same scrollWidth that the collapse hook takes as the natural width, so the widths below
  // sit exactly around its threshold.
  const natural = document.querySelector("fieldset")?.scrollWidth ?? 0;
  // Focuses a segment that is about to be removed, so focus has to be moved to the list's
  // combobox.
  (page.getByText("Three").element().closest("button") as HTMLElement).focus();
  await screen.rerender(renderIn(natural - 2));
  await expect.poll(() => document.querySelector("fieldset")).toBeNull();
  expect(document.activeElement).toBe(page.getByRole("combobox", { name: "One" }).element());
  await userEvent.click(page.getByRole("combobox"));
  await userEvent.click(page.getByRole("option", { name: "Two" }));
  // A choice from the list has no mouse event, and the callback gets the id as its single
  // argument.
  expect(onButtonClick.mock.lastCall).toEqual(["two"]);
  // One pixel too many is not enough to open again: the collapsed control leaves a margin of 4, so
  // it compares the natural width with natural + 1 - 4. At natural + 4 both sides are equal and
  // the segments return.
  await screen.rerender(renderIn(natural + 1));
  // That nothing changes can't be polled for, so this gives the resize observer time to act.
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(document.querySelector("fieldset")).toBeNull();
  await screen.rerender(renderIn(natural + 4));
  await expect.poll(pressed).toEqual(["Two"]);
});

// Without any label the hook never reports a collapse, even in a parent of 20 pixels.
test("icon-only segments never collapse", async () => {
  await render(
    <div style={{ width: 20 }}>
      <SegmentedControl buttons={buttons.map(({ id }) => ({ id, icon: List, ariaLabel: id }))} />
    </div>,
  );
  await new Promise((resolve) => setTimeout(resolve, 50));
  expect(page.getByRole("button").elements()).toHaveLength(4);
});

test("the highlight takes longer over a longer way, and jumps when the segments change", async () => {
  // Labels of nearly equal width make the distance count in whole segments.
  const same = buttons.map((button, at) => ({ ...button, label: `Nr ${at}` }));
  const screen = await render(<SegmentedControl buttons={same} currentId="one" />);
  const duration = () => indicator()?.style.getPropertyValue("--indicator-duration");
  await expect.poll(() => indicator()?.dataset.animate).toBe("false");
  await screen.rerender(<SegmentedControl buttons={same} currentId="four" />);
  await expect.poll(() => indicator()?.dataset.animate).toBe("true");
  // From the first to the fourth segment is about three widths, and (3 - 1) / 2 gives the full
  // factor of 1.
  await expect.poll(duration).toContain("+ 1 *");
  await screen.rerender(<SegmentedControl buttons={same} currentId="three" />);
  // A neighbour is about one width away, which gives (1 - 1) / 2 = 0, plus a small fraction if
  // there is a gap.
  await expect.poll(duration).toMatch(/\+ 0(\.0\d+)? \*/);
  // The selection changes here too, but the shorter list also changes the layout key, and that
  // rules out sliding.
  await screen.rerender(<SegmentedControl buttons={same.slice(0, 2)} currentId="one" />);
  await expect.poll(() => indicator()?.dataset.animate).toBe("false");
});

test("in full width a segment with a tooltip grows like the others", async () => {
  // Equal labels leave the tooltip as the only difference between the two segments.
  const buttons = [
    { id: "a", label: "Same" },
    { id: "b", label: "Same", tooltipContent: "Not the same at all" },
  ];
  await render(<SegmentedControl fullWidth buttons={buttons} />);
  const [first, second] = page.getByRole("button", { name: "Same" }).elements();
  expect(second?.getBoundingClientRect().width).toBe(first?.getBoundingClientRect().width);
});

test("the selected segment shows no loader", async () => {
  await render(
    <SegmentedControl currentId="one" buttons={buttons.slice(0, 2).map((button) => ({ ...button, loading: true }))} />,
  );
  // Both segments are loading, and one of them is selected, which leaves one loader.
  expect(page.getByTestId("button-loader").elements()).toHaveLength(1);
});
