import { clamp } from "es-toolkit";
import { type PointerEvent, useState } from "react";
import { classNames } from "../class-names";
import styles from "./Table.module.css";

interface ColumnResizerProps {
  size: number;
  minSize?: number;
  maxSize?: number;
  onResize: (size: number) => void;
  onReset: () => void;
}

/** Room for the padding and a few letters. */
const SMALLEST = 48;

/** The border of a column, which the pointer drags. */
export function ColumnResizer({
  size,
  minSize = SMALLEST,
  maxSize = Number.POSITIVE_INFINITY,
  onResize,
  onReset,
}: ColumnResizerProps) {
  const [start, setStart] = useState<{ x: number; size: number } | null>(null);

  function handlePointerDown(event: PointerEvent) {
    if (event.button !== 0) return;
    event.currentTarget.setPointerCapture(event.pointerId);
    setStart({ x: event.clientX, size });
  }
  return (
    // biome-ignore lint/a11y/noStaticElementInteractions lint/a11y/useKeyWithClickEvents: clicks only have to stay away from the header.
    <span
      data-testid="column-resizer"
      className={classNames(styles.table__resizer, start && styles["table__resizer--is-resizing"])}
      onPointerDown={handlePointerDown}
      onPointerMove={
        start ? ({ clientX }) => onResize(clamp(start.size + clientX - start.x, minSize, maxSize)) : undefined
      }
      onLostPointerCapture={() => setStart(null)}
      onClick={(event) => event.stopPropagation()}
      onDoubleClick={onReset}
    />
  );
}
