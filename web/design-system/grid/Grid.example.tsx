/*
 * Two sample layouts for the grid: one whose columns take a different share of the twelve
 * depending on the available width, and one whose columns are only as wide as their content.
 */
import { LayoutToken } from "../tokens/design-tokens";
import { Grid } from "./Grid";
import { GridColumn } from "./GridColumn";
import { GridContainer } from "./GridContainer";

const box = { padding: 16, background: "var(--surface-accent-emphasis-low-info)", borderRadius: 8 };

/**
 * The four names take 12, 6 or 3 of the twelve, so they stand one, two or four to a row. The last
 * two columns share a row from `lg` up, as 8 + 4 = 12.
 */
export function Columns() {
  return (
    <GridContainer maxWidth={LayoutToken.Base}>
      <Grid>
        {["Open", "Pending", "Solved", "Spam"].map((name) => (
          <GridColumn key={name} sm={12} md={6} lg={3}>
            <div style={box}>{name}</div>
          </GridColumn>
        ))}
        <GridColumn sm={12} lg={8}>
          <div style={box}>Two thirds</div>
        </GridColumn>
        <GridColumn sm={12} lg={4}>
          <div style={box}>One third</div>
        </GridColumn>
      </Grid>
    </GridContainer>
  );
}

/**
 * A margin given for `sm` alone holds at the wider breakpoints too, so this grid has none at any
 * width.
 */
export function ContentWidth() {
  return (
    <Grid justify="space-between" margin={{ sm: 0 }}>
      <GridColumn sm="auto">
        <div style={box}>Left</div>
      </GridColumn>
      <GridColumn sm="auto">
        <div style={box}>Right</div>
      </GridColumn>
    </Grid>
  );
}
