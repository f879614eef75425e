import { type RefObject, useLayoutEffect, useState } from "react";
import { sharedResizeObserver } from "@/design-system/floating/shared-resize-observer";
import styles from "./questions.module.css";

interface RowHighlightProps {
  rowsRef: RefObject<HTMLElement | null>;
  /** The highlighted row's index. */
  index: number | null;
}

/** The background of the highlighted row, which slides from row to row. */
export function RowHighlight({ rowsRef, index }: RowHighlightProps) {
  const [place, setPlace] = useState<{ top: number; height: number }>();
  useLayoutEffect(() => {
    function follow(): void {
      const row = index === null ? null : rowsRef.current?.children[index];
      if (row instanceof HTMLElement) setPlace({ top: row.offsetTop, height: row.offsetHeight });
    }
    follow();
    return sharedResizeObserver.observe(rowsRef.current, follow);
  }, [rowsRef, index]);
  // A hidden element has no transition, so it appears in its place.
  return <div aria-hidden hidden={index === null || !place} className={styles.highlight} style={place} />;
}
