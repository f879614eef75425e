/*
 * Renders the table in a browser page and checks what a user gets from it: sorting, selection,
 * opening rows, resizing, pinned columns, floating actions and long lists. The two wrappers keep
 * rows and selection in state as a parent would, and the shared locators look elements up by role
 * and name. Layout is part of the checks, so tests that need sideways scrolling put the table in a
 * box narrower than its columns. Where the table reacts after an event or a frame, the checks
 * poll.
 */
import { type ComponentProps, useState } from "react";
import { beforeEach, expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { Edit } from "@/icons/lib/Edit";
import { Table } from "./Table";
import { InAScrollingPage } from "./Table.example";
import type { TableColumn, TableProps } from "./table.types";

interface Row {
  id: number;
  name: string;
  visits: number;
}

const columns: TableColumn<Row>[] = [
  { key: "name", header: "Name", size: 200, sortable: true, sortValue: ({ name }) => name },
  { key: "visits", header: "Visits", size: 200, sortable: true, sortValue: ({ visits }) => visits },
];
/**
 * The visits of the first nine rows are 0, 7, 4, 1, 8, 5, 2, 9 and 6. They all differ, so a sort
 * by visits has a single right answer.
 */
const createRows = (count: number): Row[] =>
  Array.from({ length: count }, (_, index) => ({ id: index + 1, name: `Row ${index + 1}`, visits: (index * 7) % 10 }));
const getRowId = ({ id }: Row) => id;
const getActions = () => [{ key: "edit", label: "Edit", icon: Edit, onClick: vi.fn() }];

/**
 * The rows are made once, so a rerender keeps the same `data` array.
 */
function Rows({ count = 9, ...props }: Partial<TableProps<Row>> & { count?: number }) {
  const [data] = useState(() => createRows(count));
  return <Table data={data} columns={columns} getRowId={getRowId} {...props} />;
}

/**
 * Owns the selection and prints it for the tests to read. The ids are sorted as text, which suits
 * ids of one digit: 10 would come before 2.
 */
function SelectableRows(props: ComponentProps<typeof Rows>) {
  const [selectedRows, setSelectedRows] = useState(new Set<string>());
  return (
    <>
      <Rows
        {...props}
        selectable
        selectedRows={selectedRows}
        onSelectionChange={setSelectedRows}
        rowActions={
          <button type="button" onClick={() => setSelectedRows(new Set())}>
            Archive
          </button>
        }
      />
      <output>{[...selectedRows].sort().join()}</output>
    </>
  );
}

const header = (name: string) => page.getByRole("columnheader", { name });
const row = (name: string) => page.getByRole("row", { name });
/**
 * Without `exact`, "Select row 1" would also match "Select row 10".
 */
const checkbox = (id: number) => page.getByRole("checkbox", { name: `Select row ${id}`, exact: true });
/**
 * Keeps the cells that come first in their row, which gives one cell for each body row in the
 * order shown.
 */
const firstCells = () =>
  page
    .getByRole("cell")
    .elements()
    .filter((cell) => cell === cell.parentElement?.firstChild);
const names = () => firstCells().map((cell) => cell.textContent);
const shown = (element: Element) => element.getBoundingClientRect();

// At this width the two columns of 200 pixels fit, so the end of the table is in sight unless a
// test wraps it in a narrow box.
beforeEach(() => page.viewport(1000, 600));

test("a header sorts by click and by Enter", async () => {
  const onSortChange = vi.fn();
  await render(
    <>
      <Rows count={3} onSortChange={onSortChange} />
      <button type="button">Next</button>
    </>,
  );
  await userEvent.click(header("Visits"));
  // The visits are 0, 7 and 4, and the first click sorts downwards: 7, 4, 0.
  expect(names()).toEqual(["Row 2", "Row 3", "Row 1"]);
  expect(header("Visits").element().ariaSort).toBe("descending");
  // Leaves the header and comes back, so that Enter acts on a header reached by keyboard. The
  // button after the table gives Tab somewhere to go.
  await userEvent.keyboard("{Tab}");
  await userEvent.tab({ shift: true });
  await userEvent.keyboard("{Enter}{Enter}");
  // Two more steps lead through ascending to unsorted. Ascending would give Row 1, Row 3, Row 2,
  // so this order shows that the sort is gone.
  expect(names()).toEqual(["Row 1", "Row 2", "Row 3"]);
  expect(onSortChange.mock.calls.map(([{ key, direction }]) => [key, direction])).toEqual([
    ["visits", "desc"],
    ["visits", "asc"],
    [null, "none"],
  ]);
});

test("a parent that sorts the rows itself is only notified", async () => {
  const onExternalSort = vi.fn();
  await render(<Rows count={3} onExternalSort={onExternalSort} />);
  await userEvent.click(header("Visits"));
  // The rows keep the order of the data, because the parent is expected to pass them in sorted.
  expect(names()).toEqual(["Row 1", "Row 2", "Row 3"]);
  expect(onExternalSort).toHaveBeenCalledExactlyOnceWith({ key: "visits", direction: "desc" });
});

test("Shift selects a range without its disabled rows, and takes it back", async () => {
  const screen = await render(<SelectableRows disabledSelectRows={new Set([4])} />);
  // An `output` element has the role `status`. The last one is taken because it comes after the
  // table.
  const selection = screen.getByRole("status").last();
  await userEvent.click(checkbox(2));
  await userEvent.keyboard("{Shift>}");
  await userEvent.click(checkbox(7));
  await expect.element(selection).toHaveTextContent("2,3,5,6,7");
  await userEvent.click(checkbox(7));
  // A Shift click on the disabled row must add neither that row nor a range, or the selection
  // wouldn't end up empty.
  await userEvent.click(row("Row 4").getByRole("cell").first());
  await userEvent.keyboard("{/Shift}");
  await expect.element(selection).toBeEmptyDOMElement();
});

test("a Shift key that was released in another window selects no range", async () => {
  const screen = await render(<SelectableRows />);
  await userEvent.click(checkbox(2));
  // No `keyup` follows, as when the window loses the focus while the key is down. The blur has to
  // end the range mode, or the click on 7 would select everything from 2 to 7.
  document.dispatchEvent(new KeyboardEvent("keydown", { key: "Shift", shiftKey: true, bubbles: true }));
  window.dispatchEvent(new FocusEvent("blur"));
  await userEvent.click(checkbox(7));
  await expect.element(screen.getByRole("status").last()).toHaveTextContent("2,7");
});

test("all rows are selected at once, and none by the next click", async () => {
  const screen = await render(<SelectableRows count={3} disabledSelectRows={new Set([2])} />);
  const all = page.getByRole("checkbox", { name: "Select all rows" });
  await userEvent.click(all);
  // Row 2 can't be selected, so two of three rows is the most there is and the box stays mixed.
  // The next click has to clear the selection, not try to complete it.
  await expect.element(all).toBePartiallyChecked();
  await expect.element(screen.getByRole("status").last()).toHaveTextContent("1,3");
  await userEvent.click(all);
  await expect.element(all).not.toBePartiallyChecked();
});

test("a row opens by click and Enter, but not through the controls in it", async () => {
  const onRowClick = vi.fn();
  await render(<SelectableRows onRowClick={onRowClick} renderRowActions={getActions} />);
  await userEvent.click(checkbox(2));
  await userEvent.click(row("Row 2").getByRole("button", { name: "Edit" }));
  expect(onRowClick).not.toHaveBeenCalled();
  await userEvent.click(page.getByText("Row 2"));
  // The arrow moves the focus from row 2 to row 3 before Enter opens it. The ids arrive as the
  // numbers that `getRowId` returns, not as strings.
  (row("Row 2").element() as HTMLElement).focus();
  await userEvent.keyboard("{ArrowDown}{Enter}");
  expect(onRowClick.mock.calls.map(([{ rowId }]) => rowId)).toEqual([2, 3]);
});

test("a button in a cell doesn't open its row", async () => {
  const onRowClick = vi.fn();
  const renderCell = () => <button type="button">Call</button>;
  await render(
    <Rows count={1} columns={[...columns, { key: "call", header: "Phone", renderCell }]} onRowClick={onRowClick} />,
  );
  await page.getByRole("button", { name: "Call" }).click();
  expect(onRowClick).not.toHaveBeenCalled();
});

test("a column's border drags within its limits, and a double click takes it back", async () => {
  const [first, second] = columns;
  // Only narrows the types, as both columns are defined above.
  if (!first || !second) throw new Error();
  const onSortChange = vi.fn();
  await render(
    <Rows enableColumnResizing columns={[{ ...first, resizeMaxSize: 260 }, second]} onSortChange={onSortChange} />,
  );
  const border = page.getByTestId("column-resizer").first();
  const width = () => shown(header("Name").element()).width;
  // The border is at about 200, so a drop 30 pixels into the next column asks for about 230. The
  // second drag asks for far more than 260 and stops at that limit.
  await userEvent.dragAndDrop(border, header("Visits"), { targetPosition: { x: 30, y: 10 } });
  await expect.poll(width).toBeGreaterThan(220);
  await userEvent.dragAndDrop(border, header("Visits"), { targetPosition: { x: 190, y: 10 } });
  await expect.poll(width).toBe(260);
  // A double click returns to the column's own size of 200, from which one Shift+ArrowLeft takes
  // 16.
  await userEvent.dblClick(border);
  await expect.poll(width).toBe(200);
  await userEvent.keyboard("{Shift>}{ArrowLeft}{/Shift}");
  await expect.poll(width).toBe(184);
  // Neither the drags, the double click nor the arrow key may count as a click on the sortable
  // header. The click below shows that it still sorts.
  expect(onSortChange).not.toHaveBeenCalled();
  await userEvent.click(header("Name"));
  expect(onSortChange).toHaveBeenCalledOnce();
});

test("a column that takes the spare width is never narrower than its size", async () => {
  const [first, second] = columns;
  if (!first || !second) throw new Error();
  const renderAt = (width: number) => (
    <div style={{ width }}>
      <Rows columns={[{ ...first, fullWidth: true }, second]} />
    </div>
  );
  const screen = await render(renderAt(700));
  // The second column keeps its 200, so 700 leaves 500. A box of 300 would leave 100, but the
  // column stops at its size of 200 and the table overflows.
  expect(shown(header("Name").element()).width).toBe(500);
  await screen.rerender(renderAt(300));
  expect(shown(header("Name").element()).width).toBe(200);
});

test("pinned columns stay while the others scroll under their shadow", async () => {
  await render(
    <div style={{ width: 300 }}>
      <Rows pinnedColumns={["visits"]} />
    </div>,
  );
  const pinned = header("Visits").element() as HTMLElement;
  const scroller = document.querySelector("[data-table-scroller]");
  const { left } = shown(pinned);
  expect(pinned.style.boxShadow).toBe("");
  // The columns take 400 pixels in a box of 300, so the table can scroll. The shadow is there only
  // while it is scrolled sideways.
  scroller?.scrollTo({ left: 80 });
  await expect.poll(() => pinned.style.boxShadow).not.toBe("");
  expect(shown(pinned).left).toBe(left);
  scroller?.scrollTo({ left: 0 });
  await expect.poll(() => pinned.style.boxShadow).toBe("");
});

test("a focused row that runs on past the visible area has its whole ring in there", async () => {
  const { container } = await render(
    <div style={{ width: 300 }}>
      <Rows count={3} pinnedColumns={["name"]} onRowClick={vi.fn()} />
    </div>,
  );
  await userEvent.tab();
  // Passes any stops in the header first. Real key presses are used because the ring belongs to
  // focus that matches `:focus-visible`.
  while (!row("Row 2").element().matches(":focus-visible")) await userEvent.tab();
  const table = container.querySelector("[data-table-scroller]")?.parentElement ?? container;
  // The ring is a pseudo-element of the container, because the row itself is wider than the box.
  // Zero on both sides spans the visible width, and the top has to match the row's place in the
  // container.
  const { left, right, top } = getComputedStyle(table, "::after");
  expect([left, right, top]).toEqual(["0px", "0px", `${shown(row("Row 2").element()).top - shown(table).top}px`]);
});

test("actions float beside the active row while the end of the table is out of sight", async () => {
  await render(
    <div style={{ width: 300 }}>
      <Rows renderRowActions={({ id }) => (id === 3 ? [] : getActions())} />
    </div>,
  );
  const bar = page.getByRole("toolbar", { name: "Row actions" });
  await userEvent.hover(page.getByText("Row 3"));
  await expect.element(bar).not.toBeInTheDocument();
  await userEvent.hover(page.getByText("Row 2"));
  // The pointer leaves the row for the bar, which must not close the bar.
  await userEvent.hover(bar.getByRole("button", { name: "Edit" }));
  await expect.element(bar).toBeVisible();

  // The bar would go on to the row under the pointer.
  await userEvent.unhover(bar);
  // From the row, Tab leads into its bar and Shift+Tab back, after which Escape closes the bar.
  (row("Row 1").element() as HTMLElement).focus();
  await userEvent.tab();
  await expect.element(bar.getByRole("button", { name: "Edit" })).toHaveFocus();
  await userEvent.tab({ shift: true });
  await userEvent.unhover(bar);
  await userEvent.keyboard("{Escape}");
  await expect.element(bar).not.toBeInTheDocument();

  // The browser limits 1000 to the farthest position. With the end of the table in sight, the
  // button is found inside the row instead of in a floating bar.
  document.querySelector("[data-table-scroller]")?.scrollTo({ left: 1000 });
  await expect.element(row("Row 1").getByRole("button", { name: "Edit" })).toBeVisible();
});

test("floating actions follow the active row, and stay reachable by Tab", async () => {
  await render(
    <div style={{ width: 300 }}>
      <Rows renderRowActions={getActions} />
    </div>,
  );
  const edit = page.getByRole("toolbar", { name: "Row actions" }).getByRole("button", { name: "Edit" });
  // The bar and the row may differ in height, so their vertical middles are compared.
  const middle = (element: Element) => shown(element).top + shown(element).height / 2;
  for (const name of ["Row 1", "Row 4"]) {
    await userEvent.hover(page.getByText(name));
    await expect.poll(() => Math.abs(middle(edit.element()) - middle(row(name).element()))).toBeLessThan(2);
  }

  (row("Row 4").element() as HTMLElement).focus();
  // Tab, Shift+Tab, Tab: into the bar, back out and in again.
  for (const shift of [false, true, false]) await userEvent.tab({ shift });
  await expect.element(edit).toHaveFocus();
});

test("floating actions don't cover the control that has the focus", async () => {
  // The margin puts the button beyond 260 pixels in a box of 320, where the bar would cover it.
  const renderCell = () => (
    <button type="button" style={{ marginLeft: 60 }}>
      Call
    </button>
  );
  await render(
    <div style={{ width: 320 }}>
      <Rows
        count={3}
        columns={[
          { key: "name", size: 200 },
          { key: "call", size: 200, renderCell },
          { key: "visits", size: 300 },
        ]}
        renderRowActions={getActions}
      />
    </div>,
  );
  (row("Row 2").element() as HTMLElement).focus();
  await expect.element(page.getByRole("toolbar", { name: "Row actions" })).toBeVisible();
  await userEvent.tab();
  const call = row("Row 2").getByRole("button", { name: "Call" }).element();
  expect(document.activeElement).toBe(call);
  // Asks which element is on top near the button's right edge, so it fails while the bar covers
  // that spot. The table scrolls in a later frame, hence the poll.
  await expect.poll(() => document.elementFromPoint(shown(call).right - 2, shown(call).top + 5)).toBe(call);
});

test("Tab leads from the last row's floating actions out of the table", async () => {
  await render(
    <>
      <div style={{ width: 300 }}>
        <Rows count={2} renderRowActions={getActions} />
      </div>
      <button type="button">Next</button>
    </>,
  );
  (row("Row 2").element() as HTMLElement).focus();
  const edit = page.getByRole("toolbar", { name: "Row actions" }).getByRole("button", { name: "Edit" });
  await expect.element(edit).toBeVisible();
  await userEvent.tab();
  await expect.element(edit).toHaveFocus();
  await userEvent.tab();
  await expect.element(page.getByRole("button", { name: "Next" })).toHaveFocus();
});

test("floating actions close while the table scrolls, and return on the row under the pointer", async () => {
  await render(
    <div style={{ width: 300 }}>
      <Rows renderRowActions={getActions} />
    </div>,
  );
  const bar = page.getByRole("toolbar", { name: "Row actions" });
  await userEvent.hover(page.getByText("Row 1"));
  await expect.element(bar).toBeVisible();

  const scroller = document.querySelector("[data-table-scroller]");
  // Sends scroll events without moving anything, so the table counts as scrolling for as long as
  // the check needs. The interval is cleared even if the check fails. Afterwards the bar has to
  // return although the pointer hasn't moved.
  const scrolling = setInterval(() => scroller?.dispatchEvent(new Event("scroll")), 10);
  await expect
    .element(bar)
    .not.toBeInTheDocument()
    .finally(() => clearInterval(scrolling));
  await expect.element(bar).toBeVisible();
});

test("a long table renders only the rows in sight and keeps its header", async () => {
  await render(
    <div style={{ height: 300 }}>
      <SelectableRows count={10_000} pinnedColumns={["name"]} virtualization={{ tableHeight: "100%" }} />
    </div>,
  );
  await expect.element(page.getByText("Row 1", { exact: true })).toBeVisible();
  expect(page.getByRole("row").elements().length).toBeLessThan(20);
  const top = shown(header("Name").element()).top;
  document.querySelector("[data-virtuoso-scroller]")?.scrollTo({ top: 100_000 });
  // With rows of 48 pixels, the 2,084 rows before this one take 100,032, so it is near the top
  // after scrolling by 100,000.
  await expect.element(page.getByText("Row 2085", { exact: true })).toBeVisible();
  const name = header("Name").element();
  expect(shown(name).top).toBe(top);
  // The header must also lie on top of the rows that pass under it. The point may hit a child of
  // the cell, hence `contains`.
  expect(name.contains(document.elementFromPoint(shown(name).left + 20, top + 10))).toBe(true);
});

test("a long table in a scrolling page keeps its header there", async () => {
  await render(<InAScrollingPage />);
  await expect.element(page.getByText("Ada Novak", { exact: true })).toBeVisible();
  const scroller = header("Name").element().closest<HTMLElement>('div[style*="overflow"]');
  scroller?.scrollTo({ top: 4000 });
  // Seven names repeat, so the thirteenth Ada is at index 84, and 84 rows of 48 pixels take 4032.
  await expect.element(page.getByText("Ada Novak 13", { exact: true })).toBeVisible();
  expect(shown(header("Name").element()).top).toBe(scroller && shown(scroller).top);
});

test.each(["Clear", "Archive"])("after %s, the keyboard goes on where the next selection begins", async (action) => {
  await render(<SelectableRows count={3} />);
  await checkbox(2).click();
  // Both buttons empty the selection, which removes the summary with the focused button in it. The
  // focus has to move to a control that stays.
  page.getByRole("button", { name: action }).element().focus();
  await userEvent.keyboard("{Enter}");
  await expect.element(page.getByRole("checkbox", { name: "Select all rows" })).toHaveFocus();
});

test.each([
  { rows: "only text", props: {}, stop: "[data-virtuoso-scroller]" },
  { rows: "rows that open", props: { onRowClick: vi.fn() }, stop: "tbody > tr" },
])("Tab leads into a long table of $rows, where the focus shows", async ({ props, stop }) => {
  // Only the keys are kept, so no header is sortable and the first Tab goes past the header.
  await render(
    <Rows {...props} count={100} columns={columns.map(({ key }) => ({ key }))} virtualization={{ tableHeight: 200 }} />,
  );
  await expect.element(page.getByText("Row 1", { exact: true })).toBeVisible();
  await userEvent.tab();
  const focused = document.activeElement as HTMLElement;
  expect(focused).toBe(document.querySelector(stop));
  expect(getComputedStyle(focused).outlineStyle).toBe("solid");
  // Nine presses in a box of 200 pixels have to scroll it, whether the focus is on the box or
  // moves from row to row.
  await userEvent.keyboard("{ArrowDown>9/}");
  await expect.poll(() => document.querySelector("[data-virtuoso-scroller]")?.scrollTop).toBeGreaterThan(0);
});
