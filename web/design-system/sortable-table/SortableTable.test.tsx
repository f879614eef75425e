/*
 * Checks the sortable table in a browser, by dragging its handles and by sending keys to them.
 * `Rows` acts as the parent: it keeps the order of three draggable rows in state and adds a
 * fourth, static one that is in `data` but not in `draggableIds`. Props given to it are spread
 * last, so a test can replace the columns, or pin the data to play a parent that ignores a new
 * order.
 */
import { type ComponentProps, useState } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { SortableTable } from "./SortableTable";
import { TableDragHandle } from "./TableDragHandle";

interface Row {
  id: string;
}
const getRowId = ({ id }: Row) => id;

function Rows({ onReorder, ...props }: Partial<ComponentProps<typeof SortableTable<Row>>>) {
  const [ids, setIds] = useState(["a", "b", "c"]);
  return (
    <SortableTable
      data={[...ids, "static"].map((id) => ({ id }))}
      columns={[
        { key: "id", header: "Name", sortable: true, sortValue: ({ id }) => id, renderCell: ({ id }) => `row ${id}` },
      ]}
      getRowId={getRowId}
      draggableIds={ids}
      onReorder={(id, order) => {
        // The spy is called beside `setIds`, not instead of it, so watching the calls doesn't stop
        // the rows from moving.
        onReorder?.(id, order);
        setIds(order);
      }}
      {...props}
    />
  );
}

/**
 * Matches the default label. The static row shows its icon without a button around it, so four
 * rows give three handles.
 */
const handles = () => page.getByRole("button", { name: "Drag to reorder" });
/** Slowly enough for the list to see where the row is. */
const drag = (from: number, to: number) => userEvent.dragAndDrop(handles().nth(from), handles().nth(to), { steps: 10 });
/**
 * Searches the whole document, so the copy of a row in the drag overlay is included while a move
 * lasts. Polling waits until that is gone.
 */
const texts = () => [...document.querySelectorAll("tbody tr")].map((row) => row.textContent?.trim());

test("a row moves by its handle, with the pointer and with the keyboard", async () => {
  const onReorder = vi.fn();
  await render(<Rows onReorder={onReorder} />);
  expect(handles().elements()).toHaveLength(3);
  await drag(0, 2);
  await expect.poll(texts).toEqual(["row b", "row c", "row a", "row static"]);
  expect(onReorder).toHaveBeenCalledExactlyOnceWith("a", ["b", "c", "a"]);

  // The order is now b, c, a, so the second handle is that of `c`. Enter picks it up, the arrow
  // takes it above `b`, and Enter drops it: c, b, a.
  (handles().nth(1).element() as HTMLElement).focus();
  for (const key of ["{Enter}", "{ArrowUp}", "{Enter}"]) {
    await userEvent.keyboard(key);
    // The pause lets the move take in one key before the next arrives.
    await new Promise((resolve) => setTimeout(resolve, 100));
  }
  await expect.poll(texts).toEqual(["row c", "row b", "row a", "row static"]);
});

test("an order that its parent rejected is not part of the next one", async () => {
  const onReorder = vi.fn();
  // The fixed `data` and `draggableIds` override those from state, so the table keeps showing a,
  // b, c whatever is reported.
  await render(
    <Rows draggableIds={["a", "b", "c"]} data={[{ id: "a" }, { id: "b" }, { id: "c" }]} onReorder={onReorder} />,
  );
  await drag(0, 1);
  await expect.poll(() => onReorder.mock.lastCall).toEqual(["a", ["b", "a", "c"]]);
  await drag(2, 1);
  // Moving `c` onto `b` in the unchanged a, b, c gives a, c, b. Had the table kept the rejected b,
  // a, c, the result would be b, c, a.
  await expect.poll(() => onReorder.mock.lastCall).toEqual(["c", ["a", "c", "b"]]);
});

test("a header doesn't sort, and the handle of a non-draggable row is inert", async () => {
  await render(
    <Rows
      showDragHandle={false}
      columns={[
        {
          key: "id",
          header: "Name",
          sortable: true,
          sortValue: ({ id }) => id,
          renderCell: ({ id }) => (
            <TableDragHandle id={id} ariaLabel={`Move ${id}`}>
              grip
            </TableDragHandle>
          ),
        },
      ]}
    />,
  );
  // The column asks for sorting, but the table switches that off for the columns it is given.
  expect(page.getByRole("columnheader").element().ariaSort).toBeNull();
  expect(
    page
      .getByRole("button")
      .elements()
      .map((button) => button.ariaLabel),
  ).toEqual(["Move a", "Move b", "Move c"]);
  // The static row still shows the content of its handle, just without a button: four grips, three
  // buttons.
  expect(page.getByText("grip").elements()).toHaveLength(4);
});

test("a move by keyboard is announced by the row's name, not by the number beside its handle", async () => {
  await render(
    <Rows
      showDragHandle={false}
      columns={[
        {
          key: "priority",
          header: "Priority",
          // The handle shares its cell with a number, so the name has to come from the first cell
          // that doesn't contain the handle, here "row a".
          renderCell: ({ id }) => (
            <>
              <TableDragHandle id={id}>grip</TableDragHandle> 1
            </>
          ),
        },
        { key: "id", header: "Name", renderCell: ({ id }) => `row ${id}` },
      ]}
    />,
  );
  (handles().first().element() as HTMLElement).focus();
  await userEvent.keyboard("{Enter}");
  // The static row isn't among the draggable ids, so the count is 3 although the table shows four
  // rows.
  await expect.element(page.getByRole("status")).toHaveTextContent("row a is at position 1 of 3.");
});
