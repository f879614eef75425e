/*
 * Exercises the popover in a browser: how it opens and closes, where the focus goes, how panels
 * nest and how high they get. Most tests go through `renderPopover`, which leaves the state to the
 * popover unless a prop says otherwise; `OpenedByButtons` keeps the state in a parent instead.
 * Focus is mostly polled, since it may move only after the click or key press was handled.
 */
import { useState } from "react";
import { afterEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { LabelInfoTooltip } from "../tooltip/LabelInfoTooltip";
import { Popover, type PopoverProps } from "./Popover";

const trigger = <button type="button">Open</button>;
/**
 * Children are passed between the tags, so the fallback button applies only if a test gives none.
 */
const renderPopover = (props: Partial<PopoverProps> = {}) =>
  render(
    <Popover triggerRenderer={trigger} {...props}>
      {props.children ?? <button type="button">Inside</button>}
    </Popover>,
  );

/**
 * The popover's own click handling is off, so only the "Elsewhere" and "Period" buttons open it.
 * "Previous period" comes first in the trigger and opens nothing: returning the focus simply to
 * the trigger's first button would fail the test.
 */
function OpenedByButtons({ hasTrigger }: { hasTrigger: boolean }) {
  const [isOpen, setIsOpen] = useState(false);
  const renderButton = (name: string) => (
    <button type="button" onClick={() => setIsOpen(true)}>
      {name}
    </button>
  );
  const buttons = (
    <>
      <button type="button">Previous period</button>
      {renderButton("Period")}
    </>
  );
  return (
    <>
      {renderButton("Elsewhere")}
      <Popover
        portal
        isVisible={isOpen}
        onClose={() => setIsOpen(false)}
        useClickHookProps={{ enabled: false }}
        triggerRenderer={hasTrigger && buttons}
      >
        <button type="button">Inside</button>
      </Popover>
    </>
  );
}

/**
 * Identifies the focused element by its text, so the buttons of a test need different names.
 */
const focused = () => document.activeElement?.textContent;
// The height test shrinks the window, which mustn't carry over to another test.
afterEach(() => page.viewport(414, 896));

test("a click opens it with focus on its first control; Escape and a click elsewhere close it", async () => {
  // The info tooltip comes first on purpose: the initial focus has to pass it over and land on the
  // button.
  const children = (
    <>
      <LabelInfoTooltip content="About" />
      <button type="button">Inside</button>
    </>
  );
  await renderPopover({ portal: true, children });
  await userEvent.click(page.getByText("Open"));
  await expect.poll(focused).toBe("Inside");
  await userEvent.keyboard("{Escape}");
  await expect.element(page.getByText("Inside")).not.toBeInTheDocument();
  await expect.poll(focused).toBe("Open");
  await userEvent.click(page.getByText("Open"));
  // The point has to lie outside both trigger and panel to count as a click elsewhere.
  await userEvent.click(document.body, { position: { x: 300, y: 500 } });
  await expect.element(page.getByText("Inside")).not.toBeInTheDocument();
});

test("Tab goes from its last control to the one after the trigger, and closes it", async () => {
  // In a portal the panel isn't next to its trigger in the document, so the browser's own tab
  // order wouldn't lead from "Inside" to "After".
  const screen = await render(
    <>
      <Popover portal triggerRenderer={trigger}>
        <button type="button">Inside</button>
      </Popover>
      <button type="button">After</button>
    </>,
  );
  await userEvent.click(page.getByText("Open"));
  await expect.poll(focused).toBe("Inside");
  // Going back to the trigger leaves the panel open, as the next Tab enters it again.
  await userEvent.tab({ shift: true });
  await expect.poll(focused).toBe("Open");
  await userEvent.tab();
  await expect.poll(focused).toBe("Inside");
  await userEvent.tab();
  await expect.poll(focused).toBe("After");
  await expect.element(screen.getByText("Inside")).not.toBeInTheDocument();
});

test.each(["Elsewhere", "Period"])("on Escape, the focus returns to the button that opened it: %s", async (opener) => {
  await render(<OpenedByButtons hasTrigger={opener === "Period"} />);
  // Without `exact`, "Period" would match "Previous period" too.
  await userEvent.click(page.getByText(opener, { exact: true }));
  await expect.poll(focused).toBe("Inside");
  await userEvent.keyboard("{Escape}");
  await expect.poll(focused).toBe(opener);
});

test("its parent can control it, and is notified of every open and close request", async () => {
  const onOpen = vi.fn();
  await renderPopover({ isVisible: false, onOpen });
  await userEvent.click(page.getByText("Open"));
  await expect.element(page.getByText("Inside")).not.toBeInTheDocument();
  // The request reaches the parent although the panel stays closed, and it carries the browser's
  // event rather than React's wrapper.
  expect(onOpen.mock.lastCall?.[0]).toBeInstanceOf(MouseEvent);
});

test("it can keep open on Escape and leave focus alone", async () => {
  await renderPopover({ closeOnEsc: false, disableInitialFocus: true });
  await userEvent.click(page.getByText("Open"));
  await expect.element(page.getByText("Inside")).toBeVisible();
  expect(focused()).toBe("Open");
  await userEvent.keyboard("{Escape}");
  await expect.element(page.getByText("Inside")).toBeVisible();
});

test("a nested panel renders inside its parent, and clicks there keep both open", async () => {
  const inner = (
    <Popover triggerRenderer={<button type="button">More</button>} portal>
      <button type="button">Deep</button>
    </Popover>
  );
  await renderPopover({ portal: true, children: inner });
  await userEvent.click(page.getByText("Open"));
  await userEvent.click(page.getByText("More"));
  await userEvent.click(page.getByText("Deep"));
  await expect.element(page.getByText("Deep")).toBeVisible();
  // The closest dialog around "More" is the outer panel. Finding "Deep" in it shows that the
  // nested portal renders there and not in the body.
  const outer = page.getByText("More").element().closest('[role="dialog"]');
  expect(outer?.contains(page.getByText("Deep").element())).toBe(true);
  // One Escape closes only the innermost panel.
  await userEvent.keyboard("{Escape}");
  await expect.element(page.getByText("Deep")).not.toBeInTheDocument();
  await expect.element(page.getByText("More")).toBeVisible();
});

// The content is 900 high, so a limit applies in both cases: the window of 300 in the first, the
// smaller `maxHeight` of 120 in the second.
test.each([
  ["the space there is", undefined, 272],
  ["its own maximum", 120, 120],
])("its height keeps to %s", async (_, maxHeight, expected) => {
  await page.viewport(400, 300);
  await renderPopover({
    portal: true,
    defaultOpen: true,
    maxHeight,
    children: <div style={{ height: 900 }}>Tall</div>,
  });
  const height = () => page.getByTestId("popover-content").element().getBoundingClientRect().height;
  await expect.poll(height).toBeLessThanOrEqual(expected);
  // A collapsed panel would pass the upper limit as well, so the height needs a lower one.
  expect(height()).toBeGreaterThan(100);
});
