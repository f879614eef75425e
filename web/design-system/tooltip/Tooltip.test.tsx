/*
 * Checks in a real browser when a tooltip opens and closes: by hover, focus, click, scrolling and
 * its parent's control. Most tests set the hover delay to 0, so that only the behaviour under test
 * decides. Assertions on elements retry until they hold, which suits waiting for a change. To show
 * that nothing happens, a test first waits for a fixed time, because an absent tooltip would pass
 * at once.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { ActionMenu } from "../action-menu/ActionMenu";
import { LabelInfoTooltip } from "./LabelInfoTooltip";
import { Tooltip } from "./Tooltip";

test("the first hover opens it after the delay, and leaving closes it", async () => {
  const onOpen = vi.fn();
  const screen = await render(
    <Tooltip triggerRenderer={<button type="button">Edit</button>} hoverOnDelay={50} onOpen={onOpen}>
      Change the name
    </Tooltip>,
  );
  // The assertion after this retries, so it spans the delay of 50 milliseconds without a timer of
  // its own.
  await userEvent.hover(screen.getByText("Edit"));
  await expect.element(screen.getByRole("tooltip")).toHaveTextContent("Change the name");
  expect(onOpen).toHaveBeenCalledOnce();
  await userEvent.unhover(screen.getByText("Edit"));
  await expect.element(screen.getByRole("tooltip")).not.toBeInTheDocument();
});

test("the first keyboard focus opens it, which describes the control, and Escape closes it", async () => {
  const screen = await render(<Tooltip triggerRenderer={<button type="button">Edit</button>}>Change the name</Tooltip>);
  await userEvent.tab();
  await expect.element(screen.getByRole("tooltip")).toBeVisible();
  const edit = screen.getByRole("button", { name: "Edit" });
  // The description comes from `aria-describedby`. It has to go when the tooltip closes, or it
  // would point to an element that no longer exists.
  await expect.element(edit).toHaveAccessibleDescription("Change the name");
  await userEvent.keyboard("{Escape}");
  await expect.element(screen.getByRole("tooltip")).not.toBeInTheDocument();
  await expect.element(edit).not.toHaveAttribute("aria-describedby");
});

// There are two ways out of the menu: Escape closes it, while End and Enter choose the last
// option, here the only one. Both bring the focus back to the trigger, where a focus would
// normally open the tooltip.
test.each(["{Escape}", "{End}{Enter}"])("stays closed when %s returns the focus to its trigger", async (keys) => {
  const edit = (
    <Tooltip triggerRenderer={<button type="button">Edit</button>} hoverOnDelay={0}>
      Change the name
    </Tooltip>
  );
  // The tooltip is itself the menu's trigger, so both components work on the same button.
  const screen = await render(<ActionMenu triggerRenderer={edit} options={[{ key: "name", element: "Name" }]} />);
  await userEvent.click(screen.getByText("Edit"));
  await expect.element(screen.getByRole("menu")).toHaveFocus();
  await userEvent.keyboard(keys);
  await expect.element(screen.getByText("Edit")).toHaveFocus();
  // Leaves time for a tooltip that opens late; without the wait the check would pass before it
  // could appear.
  await new Promise((resolve) => setTimeout(resolve, 200));
  await expect.element(screen.getByRole("tooltip")).not.toBeInTheDocument();
});

test("a press closes it until the pointer has left", async () => {
  const screen = await render(
    <>
      <Tooltip triggerRenderer={<button type="button">Edit</button>} hoverOnDelay={0}>
        Change the name
      </Tooltip>
      <p>Elsewhere</p>
    </>,
  );
  const edit = screen.getByText("Edit");
  await userEvent.hover(edit);
  await expect.element(screen.getByRole("tooltip")).toBeVisible();
  // The press closes the tooltip with the pointer still on the button. The hover that follows only
  // moves within it, and with a delay of 0 that would reopen the tooltip at once if the press
  // weren't remembered.
  await userEvent.click(edit);
  await userEvent.hover(edit, { position: { x: 3, y: 3 } });
  await new Promise((resolve) => setTimeout(resolve, 100));
  await expect.element(screen.getByRole("tooltip")).not.toBeInTheDocument();
  // Leaving the button ends the effect of the press, so the next hover opens the tooltip again.
  await userEvent.hover(screen.getByText("Elsewhere"));
  await userEvent.hover(edit);
  await expect.element(screen.getByRole("tooltip")).toBeVisible();
});

test("follows no row that gets another place, and opens for none that comes under a resting pointer", async () => {
  // Keyed by name, so that a new order moves the existing rows instead of giving each place new
  // contents.
  const renderRows = (names: string[]) => (
    <ul style={{ paddingTop: 60 }}>
      {names.map((name) => (
        <li key={name}>
          <Tooltip triggerRenderer={<button type="button">{name}</button>} hoverOnDelay={0}>
            Close {name}
          </Tooltip>
        </li>
      ))}
    </ul>
  );
  const screen = await render(renderRows(["Ada", "Ben"]));
  await userEvent.hover(screen.getByText("Ben", { exact: true }));
  await userEvent.hover(screen.getByText("Ada", { exact: true }));
  await expect.element(screen.getByRole("tooltip")).toHaveTextContent("Close Ada");
  // Ada moves away from the pointer and Ben comes to lie under it. Ada's tooltip must close rather
  // than travel along, and Ben's must stay closed, since the user hasn't pointed at it.
  await screen.rerender(renderRows(["Ben", "Ada"]));
  await expect.element(screen.getByRole("tooltip")).not.toBeInTheDocument();
  // Long enough for a tooltip of either row to show up by mistake.
  await new Promise((resolve) => setTimeout(resolve, 300));
  await expect.element(screen.getByRole("tooltip")).not.toBeInTheDocument();
});

// The parent is only 24 pixels wide, which would squeeze the tooltip to one word a line if it took
// its width from there.
test("breaks no word in a narrow parent, and lets a click through to what it covers", async () => {
  const onPress = vi.fn();
  const screen = await render(
    <div style={{ position: "relative", width: 24 }}>
      <button type="button" style={{ width: 24, height: 24 }} onClick={onPress} aria-label="Above" />
      <Tooltip triggerRenderer={<button type="button">x</button>} hoverOnDelay={0} placement="top-start">
        Archive this conversation
      </Tooltip>
    </div>,
  );
  await userEvent.hover(screen.getByText("x"));
  const tooltip = screen.getByRole("tooltip");
  await expect.element(tooltip).toBeVisible();
  // A limit on the height stands in for counting lines: text broken at every word or within words
  // would be taller.
  expect(tooltip.element().getBoundingClientRect().height).toBeLessThan(50);
  // The tooltip opens upwards over this button, so the click arrives only if the tooltip lets the
  // pointer through.
  await userEvent.click(screen.getByLabelText("Above"));
  expect(onPress).toHaveBeenCalledOnce();
});

test("its parent can control it", async () => {
  const onOpen = vi.fn();
  const renderTooltip = (isVisible: boolean) => (
    <Tooltip triggerRenderer="Edit" isVisible={isVisible} hoverOnDelay={0} onOpen={onOpen}>
      Change the name
    </Tooltip>
  );
  const screen = await render(renderTooltip(false));
  await userEvent.hover(screen.getByText("Edit"));
  // A closed tooltip under its parent's control still reports that it wants to open. The call
  // comes after the hover, hence the poll; only the new prop then makes it visible.
  await expect.poll(() => onOpen.mock.calls.length).toBe(1);
  await expect.element(screen.getByRole("tooltip")).not.toBeInTheDocument();
  await screen.rerender(renderTooltip(true));
  await expect.element(screen.getByRole("tooltip")).toBeVisible();
});

test("keyboard clicks alone can toggle it", async () => {
  const screen = await render(
    <Tooltip
      triggerRenderer={<button type="button">Why?</button>}
      triggerOnHover={false}
      useClickHookProps={{ enabled: true, ignoreMouse: true }}
    >
      Because
    </Tooltip>,
  );
  // The mouse click opens nothing, but it leaves the focus on the button, so that Enter reaches it
  // next.
  await userEvent.click(screen.getByText("Why?"));
  await expect.element(screen.getByRole("tooltip")).not.toBeInTheDocument();
  await userEvent.keyboard("{Enter}");
  await expect.element(screen.getByRole("tooltip")).toBeVisible();
});

test("a scrolling ancestor closes it and says so", async () => {
  const onClose = vi.fn();
  const screen = await render(
    <div data-testid="list" style={{ height: 80, overflow: "auto" }}>
      <div style={{ height: 400 }}>
        <Tooltip triggerRenderer="Edit" hoverOnDelay={0} onClose={onClose} portal>
          Change the name
        </Tooltip>
      </div>
    </div>,
  );
  await userEvent.hover(screen.getByText("Edit"));
  await expect.element(screen.getByRole("tooltip")).toBeVisible();
  // A few pixels are enough: any scrolling counts, even though the trigger stays in view. The
  // portal puts the tooltip outside the list, so it wouldn't scroll along.
  screen.getByTestId("list").element().scrollTo(0, 4);
  // The first argument of the callback names the reason for closing.
  await expect.poll(() => onClose.mock.lastCall?.[0]).toBe("ancestor-scroll");
});

test("a validation tooltip starts with the alert icon, a bare one has nothing of its own", async () => {
  const screen = await render(
    <>
      <Tooltip isVisible triggerRenderer="a" kind="validation">
        Too long
      </Tooltip>
      <Tooltip isVisible triggerRenderer="b" kind="validation" disableDefaultStyles data-testid="bare">
        Bare
      </Tooltip>
    </>,
  );
  // Both tooltips are of the validation kind, so a count of one means that the bare one has no
  // icon.
  expect(screen.getByTestId("tooltip-validation-icon").elements()).toHaveLength(1);
  expect(screen.getByTestId("bare").element().className).toBe("");
});

test("the explanation of a label can be reached by keyboard", async () => {
  const screen = await render(<LabelInfoTooltip content="How chats find their agent" />);
  await userEvent.tab();
  await expect.element(screen.getByRole("tooltip")).toHaveTextContent("How chats find their agent");
});

// The keyboard passes through the icon, the link inside the tooltip and the button behind it. The
// tooltip has to stay open while the focus is on its link, or the link would vanish under the
// user, and to close only when the focus goes on to the button.
test("closes once the keyboard has left its link", async () => {
  const screen = await render(
    <>
      <LabelInfoTooltip content={<a href="#routing">How chats find their agent</a>} />
      <button type="button">New rule</button>
    </>,
  );
  await userEvent.tab();
  await expect.element(screen.getByRole("tooltip")).toBeVisible();
  await userEvent.tab();
  await expect.element(screen.getByRole("link")).toHaveFocus();
  await userEvent.tab();
  await expect.element(screen.getByText("New rule")).toHaveFocus();
  await expect.element(screen.getByRole("tooltip")).not.toBeInTheDocument();
});
