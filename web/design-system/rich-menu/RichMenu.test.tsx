/*
 * Drives the menu with real clicks and keys and checks when it closes, where the focus goes and
 * how often the caller hears of it. Each test renders its own menu through one helper, whose
 * locators look their element up anew at each use.
 */
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { RichMenu, type RichMenuProps } from "./RichMenu";
import { RichMenuItem } from "./RichMenuItem";

/**
 * The given props come first, so they can't replace the label or the trigger that the locators
 * rely on. The button after the menu is where Tab should land.
 */
async function renderMenu(props: Partial<RichMenuProps> = {}) {
  const onDisabledClick = vi.fn();
  const screen = await render(
    <>
      <RichMenu
        {...props}
        ariaLabel="Options"
        triggerRenderer={(trigger) => (
          <button type="button" {...trigger}>
            Open
          </button>
        )}
      >
        <RichMenuItem keepOpenOnClick onClick={vi.fn()}>
          Stay
        </RichMenuItem>
        <RichMenuItem disabled onClick={onDisabledClick}>
          Disabled
        </RichMenuItem>
        <RichMenuItem onClick={vi.fn()}>Leave</RichMenuItem>
      </RichMenu>
      <button type="button">After</button>
    </>,
  );
  const button = (name: string) => screen.getByRole("button", { name });
  const item = (name: string) => screen.getByRole("menuitem", { name });
  return { button, item, onDisabledClick };
}

test("only an ordinary entry closes the menu", async () => {
  const { button, item, onDisabledClick } = await renderMenu();
  await button("Open").click();
  await item("Stay").click();
  // Without force, the click would wait for an entry that is marked as disabled to become enabled.
  await item("Disabled").click({ force: true });
  await expect.element(button("Open")).toHaveAttribute("aria-expanded", "true");
  expect(onDisabledClick).not.toHaveBeenCalled();
  await item("Leave").click();
  await expect.element(item("Leave")).not.toBeInTheDocument();
});

test("Shift+Tab returns to the trigger, and Tab past the last entry moves on from it", async () => {
  const { button, item } = await renderMenu();
  await button("Open").click();
  // The click left the focus on the list itself, so Space activates nothing and ArrowDown steps
  // from -1 to 0, the first entry.
  await userEvent.keyboard(" {ArrowDown}");
  await expect.element(item("Stay")).toHaveFocus();
  await userEvent.tab({ shift: true });
  await expect.element(button("Open")).toHaveFocus();

  // Shift+Tab left the menu open, so its entries can still take the focus.
  item("Stay").element().focus();
  await userEvent.keyboard("{ArrowUp}");
  await expect.element(item("Leave")).toHaveFocus();
  await userEvent.tab();
  await expect.element(item("Leave")).not.toBeInTheDocument();
  await expect.element(button("After")).toHaveFocus();
});

test("the arrow keys move in it when it is opened again while it closes", async () => {
  const { button, item } = await renderMenu();
  await button("Open").click();
  // The first click starts closing the menu and the second opens it again before it is gone.
  await button("Open").dblClick();
  await userEvent.keyboard("{ArrowDown}");
  await expect.element(item("Stay")).toHaveFocus();
});

test("two close requests in one turn notify the caller once", async () => {
  const onClose = vi.fn();
  const { item } = await renderMenu({ isOpen: true, onClose });
  await expect.element(item("Leave")).toBeVisible();
  const leave = item("Leave").element() as HTMLElement;
  // Both clicks run in one task with no microtask between them, and isOpen stays true, so only the
  // pending request can stop the second.
  leave.click();
  leave.click();
  expect(onClose).toHaveBeenCalledOnce();
});
