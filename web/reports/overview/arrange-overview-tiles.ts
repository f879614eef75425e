import { sortBy } from "es-toolkit";
import type { OverviewTile } from "./catalogue/tile.types";
import type { OverviewSectionId } from "./overview-sections";

type Tile = Pick<OverviewTile, "widgetType">;

/** A tile on its own, or a stack of one or two plain tiles. */
export interface OverviewCell<Item extends Tile = OverviewTile> {
  isStacked: boolean;
  tiles: Item[];
}

/** Pairs plain tiles, so that they are as high as the charts beside them. Those left over go to the end. */
export function arrangeOverviewTiles<Item extends Tile>(tiles: Item[]): OverviewCell<Item>[] {
  const lastChart = tiles.findLastIndex(({ widgetType }) => widgetType !== "plain");
  const trailing = tiles.length - lastChart - 1;
  const trailingStandAlone = trailing > 2 || (lastChart >= 0 && trailing === 2);
  const cells: OverviewCell<Item>[] = [];
  const deferred: Item[] = [];
  const pair: Item[] = [];
  for (const [index, tile] of tiles.entries()) {
    if (tile.widgetType !== "plain" || (index > lastChart && trailingStandAlone)) {
      deferred.push(...pair.splice(0));
      cells.push({ isStacked: false, tiles: [tile] });
    } else if (pair.push(tile) === 2) {
      cells.push({ isStacked: true, tiles: pair.splice(0) });
    }
  }
  return [...cells, ...[...deferred, ...pair].map((tile) => ({ isStacked: true, tiles: [tile] }))];
}

const GENERAL_ORDER: OverviewTile["widgetType"][] = ["total-cases", "plain", "topics-list"];

export function arrangeSection(id: OverviewSectionId, allTiles: OverviewTile[]): OverviewCell[] {
  const tiles = allTiles.filter(({ group }) => group === id);
  if (id === "ai-agent" || id === "leads") {
    // Sales come early in the response, for the General section, but read best after the chats that led to them.
    const ordered = sortBy(tiles, [({ metricName }) => Number(metricName === "sales_total_sales")]);
    return ordered.map((tile) => ({ isStacked: true, tiles: [tile] }));
  }
  const cells = arrangeOverviewTiles(tiles);
  if (id !== "top-features") return cells;
  return sortBy(cells, [({ tiles: [first] }) => GENERAL_ORDER.indexOf(first?.widgetType ?? "plain")]);
}
