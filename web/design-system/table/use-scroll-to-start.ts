import { type RefObject, useEffect, useRef } from "react";
import type { TableVirtuosoHandle } from "react-virtuoso";

/** For the `vellumRef` of a table that shows one list after another: each starts at its first row. */
export function useScrollToStart(listKey: string): RefObject<TableVirtuosoHandle | null> {
  const vellumRef = useRef<TableVirtuosoHandle>(null);
  useEffect(() => {
    if (listKey) vellumRef.current?.scrollTo({ top: 0 });
  }, [listKey]);
  return vellumRef;
}
