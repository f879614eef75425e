/*
 * Runs the list in a browser, because real layout decides which item a pointer or an arrow key
 * lands on. The tests drive it through its handles and check two outputs: the calls to
 * `onItemsChange` and the text of the live region with the role `status`. Where the parent keeps
 * passing the same `itemsIdOrder`, a drop is reported but the list returns to its old order;
 * `ListWithNote` keeps the order in state, for the test that looks at the result on the page.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Popover } from "../popover/Popover";
import { SortableDragAndDrop } from "./SortableDragAndDrop";
import type { SortableItemContent } from "./SortableItem";

const createItem =
  (label: string): SortableItemContent =>
  ({ draggableButton }) => (
    <p>
      {draggableButton} {label}
    </p>
  );
const items = { a: createItem("first"), b: createItem("second"), c: createItem("third") };

test("reports the order after a drop elsewhere, and nothing after a drop in place", async () => {
  const onItemsChange = vi.fn();
  const screen = await render(
    <SortableDragAndDrop items={items} itemsIdOrder={["a", "b", "c"]} onItemsChange={onItemsChange} />,
  );
  const grips = screen.getByRole("button", { name: "Drag to reorder" });
  await userEvent.dragAndDrop(grips.nth(0), grips.nth(2), { steps: 10 });
  // Dragging `a` from index 0 to index 2 takes it out and inserts it at the end: a, b, c becomes
  // b, c, a. The call comes after the drop, hence the poll.
  await expect.poll(() => onItemsChange.mock.calls).toEqual([[["b", "c", "a"]]]);
  // The parent has not applied the first drop, so the second grip still belongs to `b`. Dropped on
  // its own text, `b` is both the active item and the one under it, which counts as no move.
  await userEvent.dragAndDrop(grips.nth(1), screen.getByText("second"));
  // A call that must not come can't be polled for, so the test leaves time for a late one before
  // it counts.
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(onItemsChange).toHaveBeenCalledTimes(1);
});

test("by keyboard, a move is announced by name, and Escape cancels it without closing the popover around the list", async () => {
  const onItemsChange = vi.fn();
  const screen = await render(
    <Popover portal defaultOpen ariaLabel="Order">
      <SortableDragAndDrop items={items} itemsIdOrder={["a", "b", "c"]} onItemsChange={onItemsChange} />
    </Popover>,
  );
  const grip = screen.getByRole("button", { name: "Drag to reorder" }).first();
  await expect.element(grip).toBeVisible();
  grip.element().focus();
  const announcement = screen.getByRole("status");
  await userEvent.keyboard(" ");
  // Picking an item up also reports it as being over itself, which gives position 1. Waiting for
  // the text after a key makes sure that the move has taken it in before the next one is sent.
  await expect.element(announcement).toHaveTextContent("first is at position 1 of 3.");
  await userEvent.keyboard("{ArrowDown}");
  await expect.element(announcement).toHaveTextContent("first is at position 2 of 3.");
  await userEvent.keyboard("{Escape}");
  await expect.element(announcement).toHaveTextContent("Cancelled. first is back at position 1 of 3.");
  await expect.element(screen.getByRole("dialog", { name: "Order" })).toBeVisible();
  // The move is over and its listeners are gone, so this second Escape reaches the popover and
  // closes it.
  await userEvent.keyboard("{Escape}");
  await expect.element(screen.getByRole("dialog", { name: "Order" })).not.toBeInTheDocument();
  expect(onItemsChange).not.toHaveBeenCalled();
});

test("by keyboard, an item moves past one neighbour at a time, however tall that is, and past empty ones", async () => {
  const onItemsChange = vi.fn();
  // `empty` leaves its wrapper without height, so arrow keys pass over it. `tall` has a center far
  // below its top edge, so choosing the target by the nearest center alone could miss it.
  const others = { empty: () => null, tall: () => <p style={{ height: 300 }}>tall</p> };
  const screen = await render(
    <SortableDragAndDrop
      items={{ ...items, ...others }}
      itemsIdOrder={["a", "empty", "tall", "b", "c"]}
      onItemsChange={onItemsChange}
    />,
  );
  screen.getByRole("button", { name: "Drag to reorder" }).first().element().focus();
  await userEvent.keyboard(" ");
  const announcement = screen.getByRole("status");
  await expect.element(announcement).toHaveTextContent("first is at position 1 of 5.");
  await userEvent.keyboard("{ArrowDown}");
  // One key press goes from index 0 to index 2, announced as position 3. The empty item is skipped
  // as a target but still counts among the five.
  await expect.element(announcement).toHaveTextContent("first is at position 3 of 5.");
  await userEvent.keyboard(" ");
  await expect.poll(() => onItemsChange.mock.calls).toEqual([[["empty", "tall", "a", "b", "c"]]]);
});

function ListWithNote() {
  const [order, setOrder] = useState(["a", "b", "c"]);
  return (
    <>
      <SortableDragAndDrop items={items} itemsIdOrder={order} onItemsChange={setOrder} />
      <textarea aria-label="Note" />
    </>
  );
}

test("a press on a field drops what is moved by keyboard, and leaves every key to the text", async () => {
  const screen = await render(<ListWithNote />);
  screen.getByRole("button", { name: "Drag to reorder" }).first().element().focus();
  await userEvent.keyboard(" ");
  const announcement = screen.getByRole("status");
  await expect.element(announcement).toHaveTextContent("first is at position 1 of 3.");
  await userEvent.keyboard("{ArrowDown}");
  await expect.element(announcement).toHaveTextContent("first is at position 2 of 3.");
  const note = screen.getByRole("textbox", { name: "Note" });
  // The press ends the move as a drop, not as a cancel, so `first` stays at position 2.
  await userEvent.click(note);
  // The text contains a space on purpose: during a move by keyboard, Space would drop the item
  // instead of reaching the field.
  await userEvent.keyboard("one two");
  await expect.element(note).toHaveValue("one two");
  await expect.element(screen.container).toHaveTextContent(/second.*first.*third/);
});
