import { type RefObject, useEffect, useRef } from "react";
import type { TableVirtuosoHandle } from "react-virtuoso";

/** For the `virtuosoRef` of a table that shows one list after another: each starts at its first row. */
export function useScrollToStart(listKey: string): RefObject<TableVirtuosoHandle | null> {
  const virtuosoRef = useRef<TableVirtuosoHandle>(null);
  useEffect(() => {
    if (listKey) virtuosoRef.current?.scrollTo({ top: 0 });
  }, [listKey]);
  return virtuosoRef;
}
