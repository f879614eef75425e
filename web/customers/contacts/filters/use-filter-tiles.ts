import { useState } from "react";
import { useSearchParams } from "react-router";
import { useLatest } from "@/foundation/react/use-latest";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { type FilterTile, parseFilterTilesFromUrl, serializeFilterTiles } from "./filter-tiles";

const restore = (param: string) => ({ param, tiles: parseFilterTilesFromUrl(param), written: [] as string[] });

/**
 * The tiles of the URL's `filters` parameter. They are kept in state as well, so that a change shows at once and a tile
 * keeps its id, and with that its open editor. The setter returns the new tiles.
 */
export function useFilterTiles() {
  const param = useSearchParams()[0].get("filters") ?? "";
  const write = useSearchParamsWriter();
  const [state, setState] = useState(() => restore(param));
  if (param !== state.param) {
    const echo = state.written.lastIndexOf(param);
    setState(echo < 0 ? restore(param) : { ...state, param, written: state.written.slice(echo + 1) });
  }

  // An editor may call back twice in one event, so each change builds on the one before it.
  const latest = useLatest(state);
  function setTiles(change: (tiles: FilterTile[]) => FilterTile[]): FilterTile[] {
    const { current } = latest;
    const tiles = change(current.tiles);
    const filters = serializeFilterTiles(tiles);
    latest.current = { ...current, tiles, written: filters === current.param ? [] : [...current.written, filters] };
    setState(latest.current);
    write({ filters });
    return tiles;
  }
  return [state.tiles, setTiles] as const;
}
