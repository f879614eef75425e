/*
 * Lays out the cells of one section and picks a component for each tile by its widget type. Cells
 * normally go into a grid, while single tiles from stacks move to a row below it; with the total
 * cases tile present, everything stays in the grid.
 */
import { partition } from "es-toolkit";
import { classNames } from "@/design-system/class-names";
import type { OverviewCell } from "./arrange-overview-tiles";
import type { OverviewTile } from "./catalogue/tile.types";
import styles from "./Overview.module.css";
import { MetricPlain } from "./tiles/MetricPlain";
import { OverviewBreakdownTile } from "./tiles/OverviewBreakdownTile";
import { OverviewTopTopicsTile } from "./tiles/OverviewTopTopicsTile";
import { OverviewTotalCasesTile } from "./tiles/OverviewTotalCasesTile";

function renderTile(tile: OverviewTile) {
  switch (tile.widgetType) {
    case "plain":
      return <MetricPlain key={tile.id} {...tile.widgetProps} />;
    case "donut":
      return <OverviewBreakdownTile key={tile.id} {...tile.widgetProps} />;
    case "total-cases":
      return <OverviewTotalCasesTile key={tile.id} {...tile.widgetProps} />;
    case "topics-list":
      return <OverviewTopTopicsTile key={tile.id} {...tile.widgetProps} />;
  }
}

/**
 * A cell gets the tall style when it holds more than one tile or a donut, so that a pair matches a
 * chart. The first tile's id is enough as key, as a tile sits in one cell only.
 */
function renderCell({ tiles }: OverviewCell) {
  const [first] = tiles;
  const isTall = tiles.length > 1 || first?.widgetType === "donut";
  const isHero = first?.widgetType === "total-cases";
  return (
    <div
      key={first?.id}
      className={classNames(styles.cell, isTall && styles["cell--tall"], isHero && styles["cell--hero"])}
    >
      {tiles.map(renderTile)}
    </div>
  );
}

/** A section's tiles. Stacks of one share a row of their own, except beside the total cases. */
export function OverviewCells({ cells }: { cells: OverviewCell[] }) {
  const hasHero = cells.some(({ tiles }) => tiles[0]?.widgetType === "total-cases");
  // Of a chart, a pair and one leftover stacked tile, the first two go to the grid and the
  // leftover to the row. A section made of single stacks alone has no grid at all.
  const [singles, others] = partition(cells, ({ isStacked, tiles }) => !hasHero && isStacked && tiles.length === 1);
  return (
    <>
      {others.length > 0 && (
        <div className={classNames(styles.grid, hasHero && styles["grid--hero"])}>{others.map(renderCell)}</div>
      )}
      {singles.length > 0 && <div className={styles.row}>{singles.map(renderCell)}</div>}
    </>
  );
}
