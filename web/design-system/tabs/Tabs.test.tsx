/*
 * Runs the tabs in a real browser, since folding, focus and the indicator all depend on measured
 * widths. The helpers build five plain items, put them in a box of fixed width and read back the
 * labels in the row. Rerendering with another width or selection stands for a resize or a choice.
 * Folding follows a resize observer, so the tests poll for the row instead of reading it at once.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Tabs } from "./Tabs";
import type { TabItem } from "./tabs.types";

const NAMES = ["Overview", "Knowledge", "Questions", "Skills", "Profile"];
/**
 * The result of `change` is spread last, so it can add to or replace the defaults for single
 * names.
 */
const items = (selected: string, change: (name: string) => Partial<TabItem> = () => ({})): TabItem[] =>
  NAMES.map((name) => ({ key: name, label: name, selected: name === selected, ...change(name) }));
const strip = (width: number, tabs: TabItem[], animatedIndicator = false) => (
  <div style={{ width }}>
    <Tabs items={tabs} animatedIndicator={animatedIndicator} />
  </div>
);
/**
 * Reads the row only: entries in the menu have another role.
 */
const shown = () =>
  page
    .getByRole("tab")
    .elements()
    .map((tab) => tab.textContent);
const more = () => page.getByRole("button", { name: "More" });

// Profile is last but selected, so it takes its room first and only Overview still fits before it.
test("tabs that don't fit fold into a menu and come back", async () => {
  const onClick = vi.fn();
  const tabs = items("Profile", () => ({ onClick }));
  const screen = await render(strip(320, tabs));
  await expect.poll(shown).toEqual(["Overview", "Profile"]);
  await userEvent.click(more());
  await userEvent.click(page.getByRole("menuitemcheckbox", { name: "Skills" }));
  // No arguments at all: the menu calls the handler without an event.
  expect(onClick).toHaveBeenCalledWith();
  await screen.rerender(strip(900, tabs));
  await expect.poll(shown).toEqual(NAMES);
  await expect.element(more()).not.toBeInTheDocument();
});

test("a disabled tab stays disabled in the menu", async () => {
  const onClick = vi.fn();
  await render(
    strip(
      200,
      items("Overview", (name) => ({ onClick, disabled: name === "Skills" })),
    ),
  );
  await userEvent.click(more());
  // `force` skips the wait for an enabled element, which would never end here.
  await userEvent.click(page.getByRole("menuitemcheckbox", { name: "Skills" }), { force: true });
  expect(onClick).not.toHaveBeenCalled();
});

test("when the focused tab folds away, focus goes to the menu", async () => {
  const screen = await render(strip(900, items("Overview")));
  await expect.poll(shown).toEqual(NAMES);
  // Profile is the last tab and not selected, so it is sure to leave the row when the width
  // shrinks.
  (page.getByRole("tab", { name: "Profile" }).element() as HTMLElement).focus();
  await screen.rerender(strip(250, items("Overview")));
  await expect.poll(() => document.activeElement?.textContent).toBe("More");
});

test("the arrow keys lead from tab to tab, past disabled ones", async () => {
  await render(
    strip(
      900,
      items("Overview", (name) => ({ disabled: name === "Knowledge" })),
    ),
  );
  // Focus enters at Overview, and the right arrow passes Knowledge. From Questions, two steps left
  // lead to Overview and then around the start to Profile.
  await userEvent.tab();
  await userEvent.keyboard("{ArrowRight}");
  await expect.element(page.getByRole("tab", { name: "Questions" })).toHaveFocus();
  await userEvent.keyboard("{ArrowLeft}{ArrowLeft}");
  await expect.element(page.getByRole("tab", { name: "Profile" })).toHaveFocus();
});

/**
 * Keeps the selection in state, because a tab only comes back from the menu into the row when it
 * becomes the selected one.
 */
function Choosable() {
  const [selected, setSelected] = useState("Overview");
  return strip(
    250,
    items(selected, (name) => ({ onClick: () => setSelected(name) })),
  );
}

// The chosen tab replaces the menu entry, and while the row is measured the menu is gone, so focus
// has to land on the selected tab.
test("a tab chosen from the menu takes focus with it", async () => {
  await render(<Choosable />);
  await userEvent.click(more());
  await userEvent.keyboard("{ArrowDown}{ArrowDown}{Enter}");
  await expect.element(page.getByRole("tab", { name: "Questions", selected: true })).toHaveFocus();
});

test("a cut-off tab shows its whole label", async () => {
  const label = "A tab with quite a long name";
  // `items("")` selects none of the five, which leaves the long tab as the only selected one. It
  // stays alone in the row, wider than its room.
  await render(strip(180, [{ key: "a", label, selected: true }, ...items("")]));
  await expect.poll(shown).toEqual([label]);
  await userEvent.hover(page.getByRole("tab"));
  await expect.element(page.getByRole("tooltip")).toHaveTextContent(label);
});

// Both forms cut the count at the maximum, but the tab writes the text in parentheses itself and
// leaves the other to the badge. The last row guards against treating 0 as no count.
test.each([
  [{ count: 150, maxCountDisplay: 99 }, "Open(99+)"],
  [{ count: 150, maxCountDisplay: 99, asBadge: true }, "Open99+"],
  [{ count: 0 }, "Open(0)"],
])("a count of %o reads %s", async (props, text) => {
  await render(<Tabs items={[{ key: "open", label: "Open", ...props }]} />);
  expect(shown()).toEqual([text]);
});

test("the indicator slides to another tab, but jumps while arrow keys are used", async () => {
  const screen = await render(strip(900, items("Overview"), true));
  // The attribute is first set when the indicator is placed, so this finds nothing before that.
  const indicator = () => document.querySelector<HTMLElement>("[data-animate]");
  await expect.poll(shown).toEqual(NAMES);
  // The indicator jumps until the strip has been measured.
  for (let frame = 0; frame < 5; frame++) await new Promise(requestAnimationFrame);
  // The same tabs stay in the row, so only the selection differs and the line may slide.
  await screen.rerender(strip(900, items("Skills"), true));
  expect(indicator()?.dataset.animate).toBe("true");
  const tab = page.getByRole("tab", { name: "Skills" }).element().getBoundingClientRect();
  // The second child is the first cap, whose left edge ends at that of the tab. Polling gives the
  // slide time to finish.
  await expect.poll(() => indicator()?.children[1]?.getBoundingClientRect().left).toBeCloseTo(tab.left, 0);
  // The target is the list and not a tab, so no focus moves; the key only matters to the
  // indicator.
  page
    .getByRole("tablist")
    .element()
    .dispatchEvent(new KeyboardEvent("keydown", { key: "ArrowRight" }));
  await screen.rerender(strip(900, items("Overview"), true));
  expect(indicator()?.dataset.animate).toBe("false");
});
