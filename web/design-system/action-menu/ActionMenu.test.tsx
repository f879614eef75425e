/*
 * Drives the menu with pointer and keys in a browser and checks focus, roles and callbacks. How it
 * was opened matters throughout: after a click the focus rests on the menu itself, while a key on
 * the trigger normally puts it on an item. Focus and removal are polled where they may come late,
 * and read directly where a key must move the focus at once.
 */
import { useState } from "react";
import { afterEach, describe, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { ActionMenu } from "./ActionMenu";
import type { ActionMenuOption, ActionMenuProps } from "./action-menu.types";

const trigger = <button type="button">More</button>;
/**
 * The key is also the visible text, so tests can find an item by it and compare it with
 * `focused()`.
 */
const item = (key: string, more: Partial<ActionMenuOption> = {}): ActionMenuOption => ({ key, element: key, ...more });
/**
 * `props` come last, so a test can override the defaults, `portal` included.
 */
const renderMenu = (options: ActionMenuOption[], props: Partial<ActionMenuProps> = {}) =>
  render(<ActionMenu triggerRenderer={trigger} options={options} portal {...props} />);

const button = () => page.getByRole("button", { name: "More" });
/**
 * Finds plain items only. Once `selectedOptions` is given, the items have the role
 * `menuitemcheckbox` and need their own query.
 */
const entry = (name: string) => page.getByRole("menuitem", { name });
/**
 * Gives the text of whatever has the focus. If that is a menu with several items, their texts run
 * together and match no single name.
 */
const focused = () => document.activeElement?.textContent;

// Some tests shrink the window; this gives the next one the usual size again, also after a
// failure.
afterEach(() => page.viewport(414, 896));

test("a click opens it, a choice runs and closes it, and focus comes back", async () => {
  const onClick = vi.fn();
  const onClose = vi.fn();
  await renderMenu([item("Rename", { onClick })], { onClose });
  await userEvent.click(button());
  await expect.element(button()).toHaveAttribute("aria-expanded", "true");
  await userEvent.click(entry("Rename"));
  expect(onClick).toHaveBeenCalledOnce();
  // The first argument of `onClose` tells what closed the menu.
  expect(onClose.mock.lastCall?.[0]).toBe("click");
  await expect.element(entry("Rename")).not.toBeInTheDocument();
  await expect.poll(focused).toBe("More");
});

test("the focus and the caret go back to the text from which a shortcut has opened it", async () => {
  const onClose = vi.fn();
  // The test opens the menu through `visible` and never touches the trigger, so the focus is in
  // the text right up to the opening.
  const menu = (visible: boolean) => (
    <>
      <div data-testid="text" contentEditable />
      <ActionMenu triggerRenderer={trigger} options={[item("Shorten")]} portal visible={visible} onClose={onClose} />
    </>
  );
  const { rerender } = await render(menu(false));
  await userEvent.click(page.getByTestId("text"));
  // Leaves the caret between "a" and "c". The "b" typed later makes "abc" only if the caret comes
  // back there; at the end it would make "acb", at the start "bac".
  await userEvent.keyboard("ac{ArrowLeft}");
  await rerender(menu(true));
  // With a single item the menu and the item have the same text, so this holds whichever of them
  // has the focus.
  await expect.poll(focused).toBe("Shorten");
  // As Safari does.
  getSelection()?.removeAllRanges();
  await userEvent.keyboard("{Escape}");
  // Escape only asks for closing. The parent has to pass `visible={false}`, which the next step
  // does.
  expect(onClose).toHaveBeenCalledOnce();
  await rerender(menu(false));
  await expect.element(page.getByTestId("text")).toHaveFocus();
  await userEvent.keyboard("b");
  await expect.element(page.getByTestId("text")).toHaveTextContent("abc");
});

test("a trigger that is cut off stays where it is when focus comes back", async () => {
  const { container } = await render(
    <div style={{ height: 100, overflow: "auto" }}>
      <div style={{ height: 90 }} />
      <ActionMenu triggerRenderer={trigger} options={[item("Rename")]} portal />
      <div style={{ height: 900 }} />
    </div>,
  );
  // A plain DOM click, because `userEvent` would first scroll the trigger into view and so spoil
  // the starting position.
  (button().element() as HTMLElement).click();
  await entry("Rename").click();
  await expect.poll(focused).toBe("More");
  // The trigger starts 90 pixels down in a box of 100, so most of it is cut off. Focusing it in
  // the ordinary way would scroll the box.
  expect(container.firstElementChild?.scrollTop).toBe(0);
});

/**
 * Mounts the trigger together with its open menu and removes both on close, so there is no trigger
 * left to give the focus to.
 */
function Chip() {
  const [isShown, setIsShown] = useState(false);
  return (
    <>
      <button type="button" onClick={() => setIsShown(true)}>
        Filter
      </button>
      {isShown && (
        <ActionMenu
          portal
          visible
          triggerRenderer={trigger}
          options={[item("Active")]}
          onClose={() => setIsShown(false)}
        />
      )}
    </>
  );
}

test("a menu that goes away with its trigger leaves focus where it was", async () => {
  await render(<Chip />);
  await userEvent.tab();
  await userEvent.keyboard("{Enter}");
  await expect.poll(focused).toBe("Active");
  await userEvent.keyboard("{Escape}");
  // Filter had the focus before the menu was mounted, and has it again afterwards.
  await expect.poll(focused).toBe("Filter");
});

test("arrow keys go round, Home and End to the ends, Escape closes and gives focus back, Tab goes on", async () => {
  await renderMenu([item("One"), item("Two"), item("Three")]);
  await userEvent.tab();
  await userEvent.keyboard("{Enter}");
  await expect.poll(focused).toBe("One");
  // From the first item, up wraps round to the last.
  await userEvent.keyboard("{ArrowUp}");
  expect(focused()).toBe("Three");
  await userEvent.keyboard("{Home}");
  expect(focused()).toBe("One");
  // End goes to Three, the first arrow wraps to One, the second reaches Two.
  await userEvent.keyboard("{End}{ArrowDown}{ArrowDown}");
  expect(focused()).toBe("Two");
  await userEvent.keyboard("{Escape}");
  await expect.poll(focused).toBe("More");
  await expect.element(entry("One")).not.toBeInTheDocument();
  await userEvent.keyboard("{Enter}");
  // Opening again starts at the first item, not at Two, where the focus was last.
  await expect.poll(focused).toBe("One");
  await userEvent.tab();
  await expect.element(entry("One")).not.toBeInTheDocument();
});

test("whoever clicks on it and writes on chooses nothing; the arrows begin with its first item, and Tab goes on", async () => {
  const onClick = vi.fn();
  await renderMenu([item("Message", { onClick }), item("Note", { onClick })], { selectedOptions: ["Note"] });
  await userEvent.click(button());
  // Waits until the menu itself has the focus; keys sent earlier could still reach the trigger.
  await expect.element(page.getByRole("menu")).toHaveFocus();
  // Contains Space and Enter, which would choose an item if one had the focus, and letters that
  // must not lead to an item either.
  await userEvent.keyboard(" theyy{Backspace} never pay.{Enter}{Enter}");
  expect(onClick).not.toHaveBeenCalled();
  await userEvent.keyboard("{ArrowDown}");
  // After a click the arrows begin at the top, although Note is the checked item. Opening by key
  // differs: it starts on the checked one.
  expect(focused()).toBe("Message");
  await userEvent.keyboard("{Escape}");
  await expect.poll(focused).toBe("More");
  await userEvent.click(button());
  await userEvent.tab();
  await expect.element(page.getByRole("menu")).not.toBeInTheDocument();
});

// Both texts begin with a key that presses a focused button, so they open the menu again after the
// second click has closed it.
test.each(["  so it is", "{Enter}{Enter}I am sorry"])(
  "whoever clicks on it twice and goes on with %j chooses nothing",
  async (text) => {
    const onClick = vi.fn();
    await renderMenu([item("Send as Solved", { onClick })]);
    await userEvent.click(button());
    await expect.element(page.getByRole("menu")).toHaveFocus();
    await userEvent.click(button());
    await expect.element(page.getByRole("menu")).not.toBeInTheDocument();
    await userEvent.keyboard(text);
    // A key has opened the menu this time, yet the focus must be on the menu and not on the item.
    // Otherwise the second Space or Enter would choose "Send as Solved".
    await expect.element(page.getByRole("menu")).toHaveFocus();
    expect(onClick).not.toHaveBeenCalled();
  },
);

test("Space chooses and unchooses an item that End has led to, also after a click on the button", async () => {
  const onClick = vi.fn();
  await renderMenu([item("Teams"), item("Idle", { onClick })], { keepOpenOnClick: true });
  await userEvent.click(button());
  await expect.element(page.getByRole("menu")).toHaveFocus();
  // End leads to Idle, and each of the two spaces calls `onClick`. `keepOpenOnClick` leaves the
  // menu and the focus in place for the second.
  await userEvent.keyboard("{End}  ");
  expect(onClick).toHaveBeenCalledTimes(2);
});

test("the arrow keys move in a menu that is opened again while it closes", async () => {
  await renderMenu([item("One"), item("Two")]);
  await userEvent.click(button());
  await expect.element(page.getByRole("menu")).toHaveFocus();
  // The first click closes the menu and the second opens it again at once, with no wait for the
  // closing to finish.
  await userEvent.dblClick(button());
  await userEvent.keyboard("{ArrowDown}{ArrowDown}");
  // One arrow press for One, another for Two; neither may get lost.
  expect(focused()).toBe("Two");
});

test("a key opens it on the checked item, also further down", async () => {
  // Forty items make a long list, so the checked one at its end has to be scrolled to as well as
  // focused.
  const options = Array.from({ length: 40 }, (_, at) => item(`Item ${at}`));
  await renderMenu(options, { selectedOptions: ["Item 39"] });
  await userEvent.tab();
  await userEvent.keyboard("{Enter}");
  await expect.poll(focused).toBe("Item 39");
  await expect.element(page.getByRole("menuitemcheckbox", { name: "Item 39" })).toBeInViewport({ ratio: 0.99 });
  await userEvent.keyboard("{ArrowDown}");
  // Item 39 is the last, so the arrow wraps to the first.
  expect(focused()).toBe("Item 0");
});

test("a disabled item does nothing, and its link leads nowhere", async () => {
  const onClick = vi.fn();
  await renderMenu([item("Ban", { disabled: true, onClick }), item("Help", { disabled: true, href: "#help" })]);
  await userEvent.click(button());
  // `force` skips the check that the element is enabled, so the click really reaches the disabled
  // item.
  await userEvent.click(entry("Ban"), { force: true });
  await userEvent.click(entry("Help"), { force: true });
  expect(onClick).not.toHaveBeenCalled();
  expect(location.hash).toBe("");
  // The menu is still open: a click on a disabled item doesn't close it.
  await expect.element(entry("Ban")).toBeVisible();
});

// Browsers follow a focused link on Enter but not on Space, so the menu has to do that itself.
test("Space follows a link", async () => {
  await renderMenu([item("Help", { href: "#help" })]);
  await userEvent.tab();
  await userEvent.keyboard("{Enter}");
  await expect.poll(focused).toBe("Help");
  await userEvent.keyboard(" ");
  expect(location.hash).toBe("#help");
  // Other tests expect an empty hash, so this one clears what it has set.
  location.hash = "";
});

test("with selected options, even none, the items can be checked", async () => {
  const options = [item("Newest"), item("Oldest")];
  // An empty array still means that items can be checked; leaving the prop out would make them
  // plain menu items.
  const screen = await renderMenu(options, { selectedOptions: [], visible: true });
  expect(page.getByRole("menuitemcheckbox", { checked: false }).elements()).toHaveLength(2);
  await screen.rerender(
    <ActionMenu triggerRenderer={trigger} options={options} portal visible selectedOptions={["Oldest"]} />,
  );
  await expect.element(page.getByRole("menuitemcheckbox", { checked: true })).toHaveTextContent("Oldest");
  await expect.element(page.getByTestId("Oldest-selected-icon")).toBeVisible();
});

test("headers name their groups; one without items is still shown", async () => {
  await renderMenu([item("Teams", { groupHeader: true }), item("Sales"), item("People", { groupHeader: true })], {
    defaultOpen: true,
  });
  await expect.element(page.getByRole("group", { name: "Teams" })).toHaveTextContent("Sales");
  // "People" has no items after it and so makes no group, only its text.
  expect(page.getByRole("group").elements()).toHaveLength(1);
  await expect.element(page.getByText("People")).toBeVisible();
});

describe("a submenu", () => {
  // `more` comes after `options` and can replace them; Rename stays as a neighbour without a
  // submenu.
  const withSubmenu = (more: Partial<ActionMenuOption> = {}) => [
    item("Rename"),
    item("Transfer", { options: [item("Sales"), item("Support")], ...more }),
  ];

  test("opens and closes with the arrow keys; only the innermost menu moves", async () => {
    await renderMenu(withSubmenu());
    await userEvent.tab();
    await userEvent.keyboard("{Enter}");
    await expect.poll(focused).toBe("Rename");
    await userEvent.keyboard("{ArrowDown}{ArrowRight}");
    await expect.poll(focused).toBe("Sales");
    // Both menus are open, but the arrow moves only within the inner one, from Sales to Support.
    await userEvent.keyboard("{ArrowDown}");
    expect(focused()).toBe("Support");
    await userEvent.keyboard("{ArrowLeft}");
    await expect.poll(focused).toBe("Transfer");
    await expect.element(entry("Sales")).not.toBeInTheDocument();
    await userEvent.keyboard("{ArrowRight}");
    await expect.poll(focused).toBe("Sales");
    // Escape closes one level at a time: the focus returns to Transfer, and the outer menu stays.
    await userEvent.keyboard("{Escape}");
    await expect.poll(focused).toBe("Transfer");
    await expect.element(entry("Rename")).toBeVisible();
  });

  test("gives the focus back to its item, also if a text had it before the menu", async () => {
    const menu = (visible: boolean) => (
      <>
        <textarea />
        <ActionMenu triggerRenderer={trigger} options={withSubmenu()} portal visible={visible} />
      </>
    );
    const { rerender } = await render(menu(false));
    await userEvent.click(page.getByRole("textbox"));
    // Opens from the text, without the trigger, so the outer menu has the textarea to give the
    // focus back to.
    await rerender(menu(true));
    await expect.element(page.getByRole("menu")).toHaveFocus();
    await userEvent.keyboard("{ArrowDown}{ArrowDown}{ArrowRight}");
    await expect.poll(focused).toBe("Sales");
    await userEvent.keyboard("{ArrowLeft}");
    // The submenu must return to its own item and not to the textarea.
    await expect.poll(focused).toBe("Transfer");
  });

  test("stays inside a window that has no room on either side", async () => {
    // At 260 pixels, a submenu with this long label finds no room to the left or right of its
    // parent.
    await page.viewport(260, 600);
    await renderMenu(withSubmenu({ options: [item("Orders, returns and refunds")] }));
    await userEvent.click(button());
    await userEvent.hover(entry("Transfer"));
    await expect.element(entry("Orders")).toBeInViewport({ ratio: 0.99 });
  });

  test("opens on hover, and a choice in it closes everything", async () => {
    const onClick = vi.fn();
    await renderMenu(withSubmenu({ options: [item("Sales", { onClick })] }));
    await userEvent.click(button());
    await userEvent.hover(entry("Transfer"));
    await userEvent.click(entry("Sales"));
    expect(onClick).toHaveBeenCalledOnce();
    // The click was in the submenu, yet the outer menu goes too.
    await expect.element(entry("Rename")).not.toBeInTheDocument();
  });

  test("stays closed when its item appears under a resting pointer", async () => {
    // Transfer is the only item, so the list opens with it just below the trigger, over the
    // paragraph.
    await render(
      <>
        <ActionMenu triggerRenderer={trigger} options={withSubmenu().slice(1)} portal />
        <p style={{ margin: 0, padding: "12px 24px" }}>Below</p>
      </>,
    );
    // The pointer comes to rest before the menu exists. The item then appears under it without any
    // movement.
    await userEvent.hover(page.getByText("Below"), { position: { x: 30, y: 20 } });
    await userEvent.tab();
    await userEvent.keyboard("{Enter}");
    await expect.element(entry("Transfer")).toHaveFocus();
    // Gives a delayed opening time to happen, as an immediate check would pass too early.
    await new Promise((resolve) => setTimeout(resolve, 300));
    // Makes sure that the pointer really is over the item; otherwise the next check would prove
    // nothing.
    expect(entry("Transfer").element().matches(":hover")).toBe(true);
    await expect.element(entry("Sales")).not.toBeInTheDocument();
  });

  test("opened by a key, closes for good when the pointer passes on to another item", async () => {
    await renderMenu(withSubmenu());
    await userEvent.click(button());
    // Down twice goes from the menu to Rename and on to Transfer, where Enter opens the submenu.
    await userEvent.keyboard("{ArrowDown}{ArrowDown}{Enter}");
    await expect.element(entry("Sales")).toBeVisible();
    // Faster than `hover`, and so within the delay after which a submenu opens.
    entry("Transfer")
      .element()
      .dispatchEvent(new MouseEvent("mousemove", { bubbles: true }));
    entry("Rename")
      .element()
      .dispatchEvent(new PointerEvent("pointermove", { bubbles: true }));
    // Outlasts the opening delay: an opening still pending from the move over Transfer would bring
    // Sales back by now.
    await new Promise((resolve) => setTimeout(resolve, 300));
    await expect.element(entry("Sales")).not.toBeInTheDocument();
  });

  test("waits for its options and then opens by itself", async () => {
    // While loading there are no options, so the submenu has nothing to show yet.
    const options = (loading: boolean) => withSubmenu({ loading, options: loading ? [] : [item("Sales")] });
    const screen = await renderMenu(options(true));
    await userEvent.click(button());
    await userEvent.hover(entry("Transfer"));
    await expect.element(page.getByTestId("Transfer-loading-icon")).toBeVisible();
    await new Promise((resolve) => setTimeout(resolve, 200));
    // The pointer hasn't moved since the hover, so the arrival of the options alone must open the
    // submenu.
    await screen.rerender(<ActionMenu triggerRenderer={trigger} options={options(false)} portal />);
    await expect.element(entry("Sales")).toBeVisible();
  });
});

test("at the window's edge the list flips and never leaves the window", async () => {
  await page.viewport(500, 400);
  const many = Array.from({ length: 40 }, (_, at) => item(`Item ${at}`));
  // The trigger sits in the bottom right corner, where a list placed below it would leave the
  // window at once.
  await render(
    <div style={{ position: "fixed", right: 4, bottom: 4 }}>
      <ActionMenu triggerRenderer={trigger} options={many} portal defaultOpen />
    </div>,
  );
  await expect.element(entry("Item 0")).toBeVisible();
  // Measures the parent of the menu element, and anew on each call, since the position may still
  // change.
  const box = () => page.getByRole("menu").element().parentElement?.getBoundingClientRect() ?? new DOMRect();
  // Polled until the list has its place; the bottom edge can then be read directly.
  await expect.poll(() => box().top).toBeGreaterThanOrEqual(0);
  expect(box().bottom).toBeLessThanOrEqual(400);
  await expect.poll(() => box().right).toBeLessThanOrEqual(500);
});
