/*
 * Runs the hook and the bar together in a browser, with Row wiring them up as a list item would.
 * The hook's anchor decides whether the bar is mounted, and the bar passes presses outside it back
 * through onPointerExit. The cases cover hover at two placements, the order of keyboard focus and
 * the overflow menu.
 */
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Edit } from "@/icons/lib/Edit";
import { FloatingActions } from "./FloatingActions";
import type { FloatingAction } from "./floating-actions.types";
import { useFloatingActions } from "./use-floating-actions";

/**
 * The label is also the React key, so the labels within one row have to differ.
 */
const action = (label: string, onClick = vi.fn()): FloatingAction => ({ key: label, label, icon: Edit, onClick });

interface RowProps {
  text: string;
  actions: FloatingAction[];
  placement?: "right" | "top-end";
}

function Row({ text, actions, placement = "right" }: RowProps) {
  const { anchor, barRef, itemProps, anchorProps, onPointerExit } = useFloatingActions({ placement });
  return (
    <div {...itemProps}>
      <div {...anchorProps}>{text}</div>
      <FloatingActions ref={barRef} label="Actions" {...{ anchor, placement, actions, onPointerExit }} />
    </div>
  );
}

const bar = () => page.getByRole("toolbar");
const button = (name: string) => page.getByRole("button", { name });
const waitFor = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

test("the bar shows over its item's end, can be used, and hides when the pointer leaves", async () => {
  const onClick = vi.fn();
  const screen = await render(
    <>
      <Row text="Item" actions={[action("Edit", onClick)]} />
      <p>Elsewhere</p>
    </>,
  );
  await userEvent.hover(screen.getByText("Item"));
  await userEvent.click(button("Edit"));
  expect(onClick).toHaveBeenCalledOnce();
  const item = screen.getByText("Item").element().getBoundingClientRect();
  // At "right" the bar is shifted back by its own width plus the spacing. A bar 60 wide with a
  // spacing of 4 starts 64 before the item's right edge and so ends 4 inside it.
  expect(bar().element().getBoundingClientRect().right).toBeLessThanOrEqual(item.right);
  await userEvent.hover(screen.getByText("Elsewhere"));
  // The click can leave focus in the bar, and focus alone keeps it open after the pointer has
  // gone.
  (document.activeElement as HTMLElement).blur();
  await expect.element(bar()).not.toBeInTheDocument();
});

test("at another side the pointer has a moment to come back", async () => {
  const screen = await render(
    <div style={{ paddingTop: 60 }}>
      <Row text="Item" actions={[action("Edit")]} placement="top-end" />
      <p>Elsewhere</p>
    </div>,
  );
  await userEvent.hover(screen.getByText("Item"));
  await expect.element(bar()).toBeVisible();
  await userEvent.hover(screen.getByText("Elsewhere"));
  await userEvent.hover(screen.getByText("Item"));
  // This outlasts the close delay of 150 ms, so a timer that the returning pointer had not cleared
  // would have closed the bar by now.
  await waitFor(200);
  await expect.element(bar()).toBeVisible();
  await userEvent.hover(screen.getByText("Elsewhere"));
  await expect.element(bar()).not.toBeInTheDocument();
});

test("the keyboard reaches the actions after their item", async () => {
  await render(<Row text="Item" actions={[action("Edit"), action("Copy")]} />);
  await userEvent.tab();
  await expect.element(bar()).toBeVisible();
  // The first Tab focused the item's text, which opened the bar. These two go to "Edit" and then
  // "Copy", and the next one leaves the bar.
  await userEvent.tab();
  await userEvent.tab();
  expect(document.activeElement).toBe(button("Copy").element());
  await userEvent.tab();
  await expect.element(bar()).not.toBeInTheDocument();
});

test("extra actions move to a menu, which keeps the bar open", async () => {
  const onClick = vi.fn();
  // Five is one more than the bar shows, so "Four" and "Five" end up in the menu.
  const names = ["One", "Two", "Three", "Four", "Five"];
  await render(<Row text="Item" actions={names.map((name) => action(name, onClick))} />);
  await userEvent.hover(page.getByText("Item"));
  await userEvent.click(button("More actions"));
  await userEvent.hover(page.getByRole("menuitem", { name: "Five" }));
  await waitFor(50);
  await userEvent.click(page.getByRole("menuitem", { name: "Five" }));
  expect(onClick).toHaveBeenCalledOnce();
});
