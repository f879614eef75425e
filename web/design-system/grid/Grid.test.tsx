/*
 * Renders a grid in a wrapper of fixed width in a real browser, and checks that the layout follows
 * that width: how many columns share a row, and which gutter is set. The assertions poll, because
 * the breakpoint can still change after the first render, once the grid's parent has been
 * measured.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { Grid } from "./Grid";
import { GridColumn } from "./GridColumn";
import type { PerBreakpoint } from "./grid-breakpoints";

/**
 * No span is given for `lg`, so 6 of 12 holds from 672 up to 1311 pixels.
 */
const renderGrid = (width: number, gutter?: PerBreakpoint<number>) =>
  render(
    <div style={{ width }}>
      <Grid data-testid="grid" gutter={gutter} margin={{ sm: 0 }}>
        {["a", "b", "c", "d"].map((name) => (
          <GridColumn key={name} sm={12} md={6} xlg={3}>
            {name}
          </GridColumn>
        ))}
      </Grid>
    </div>,
  );

// 671 and 1311 are the last whole pixels before `md` and `xl` begin.
test.each([
  [671, 1],
  [672, 2],
  [1311, 2],
  [1312, 4],
  [1600, 4],
])("in %i pixels there are %i columns side by side", async (width, expected) => {
  const screen = await renderGrid(width);
  const columns = () => {
    // Cells in the first row share the first cell's top edge, so counting those gives the columns
    // per row.
    const cells = ["a", "b", "c", "d"].map((name) => screen.getByText(name).element().getBoundingClientRect());
    return cells.filter(({ top }) => top === cells[0]?.top).length;
  };
  await expect.poll(columns).toBe(expected);
});

// 600 is below `md`, the first breakpoint with a gutter here, so the stylesheet's variable is
// used. 1100 is `lg`, which takes over the 24 of `md`.
test.each([
  [600, "var(--grid-gutter-sm)"],
  [700, "24px"],
  [1100, "24px"],
  [1400, "32px"],
])("in %i pixels the gutter is %s", async (width, expected) => {
  const screen = await renderGrid(width, { md: 24, xl: 32 });
  const grid = screen.getByTestId("grid").element() as HTMLElement;
  await expect.poll(() => grid.style.getPropertyValue("--grid-gutter")).toBe(expected);
  expect(grid.style.getPropertyValue("--grid-margin")).toBe("0px");
});
