import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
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
  await expect.poll(() => onItemsChange.mock.calls).toEqual([[["b", "c", "a"]]]);
  await userEvent.dragAndDrop(grips.nth(1), screen.getByText("second"));
  await new Promise((resolve) => setTimeout(resolve, 300));
  expect(onItemsChange).toHaveBeenCalledTimes(1);
});
