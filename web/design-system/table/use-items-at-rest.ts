import { useMemo, useRef } from "react";
import { useStableArray } from "@/foundation/query/hooks";
import { useRowsAtRest } from "@/foundation/react/use-rows-at-rest";
import type { TableProps } from "./table.types";

/** The newest records with their ids, in rows that move only while nobody points at one. */
export function useItemsAtRest<Item>(newest: readonly Item[], getRowId: TableProps<Item>["getRowId"]) {
  const newestIds = useStableArray(useMemo(() => newest.map((item) => String(getRowId(item))), [newest, getRowId]));
  const rowIds = useRowsAtRest(newestIds);
  const shown = useRef<readonly Item[]>(newest);
  const items = useMemo(() => {
    if (rowIds === newestIds) return newest;
    // What is gone shows as it was.
    const records = new Map([...shown.current, ...newest].map((item) => [String(getRowId(item)), item]));
    return rowIds.map((id) => records.get(id) as Item);
  }, [rowIds, newestIds, newest, getRowId]);
  shown.current = useStableArray(items);
  return { rowIds, items: shown.current };
}
