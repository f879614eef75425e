import { useCallback, useEffect, useRef, useState } from "react";
import type { StateSnapshot, VirtuosoHandle } from "react-virtuoso";
import { useInboxTicketsStore } from "@/stores/inbox-tickets/use-inbox-tickets-store";

function readSnapshot(viewId: string): StateSnapshot | undefined {
  const snapshot = useInboxTicketsStore.getState().viewSessionState[viewId]?.scrollSnapshot;
  // The last range is open-ended, and JSON has stored its Infinity as null.
  const ranges = snapshot?.ranges.map((range) => ({ ...range, endIndex: range.endIndex ?? Infinity }));
  return snapshot && ranges && { ...snapshot, ranges };
}

/** Remembers each view's scroll position in this tab. Other filters within the view start at the top. */
export function useViewScrollSnapshot({ viewId, listKey }: { viewId: string; listKey: string }) {
  const listRef = useRef<VirtuosoHandle>(null);
  const [entry, setEntry] = useState(() => ({ viewId, listKey, snapshot: readSnapshot(viewId) }));
  if (entry.viewId !== viewId || entry.listKey !== listKey) {
    setEntry({ viewId, listKey, snapshot: entry.viewId === viewId ? undefined : readSnapshot(viewId) });
  }

  // Nobody scrolls such a list to its top, so the position of the one before would stay.
  useEffect(() => {
    if (!entry.snapshot) useInboxTicketsStore.getState().setViewSessionScrollSnapshot(entry.viewId, undefined);
  }, [entry]);

  const onIsScrolling = useCallback(
    (isScrolling: boolean) => {
      if (isScrolling) return;
      listRef.current?.getState((state) => useInboxTicketsStore.getState().setViewSessionScrollSnapshot(viewId, state));
    },
    [viewId],
  );
  return { listRef, restoreStateFrom: entry.snapshot, onIsScrolling };
}
