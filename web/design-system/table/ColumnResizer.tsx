/*
 * Turns a drag on a column's border into sizes for `onResize`, leaving any limits to the caller.
 */
import { type PointerEvent, useState } from "react";
import { classNames } from "../class-names";
import styles from "./Table.module.css";

interface ColumnResizerProps {
  size: number;
  onResize: (size: number) => void;
  onReset: () => void;
}

/** The border of a column, which the pointer moves. For the keyboard, the header cell resizes its column. */
export function ColumnResizer({ size, onResize, onReset }: ColumnResizerProps) {
  // Null while no drag runs. Moves are measured from the press: size 200 pressed at 300 asks for
  // 240 at 340.
  const [start, setStart] = useState<{ x: number; size: number } | null>(null);

  function handlePointerDown(event: PointerEvent) {
    if (event.button !== 0) return;
    // Keeps the moves coming when the pointer leaves the narrow border. Losing the capture ends
    // the drag.
    event.currentTarget.setPointerCapture(event.pointerId);
    setStart({ x: event.clientX, size });
  }

  return (
    <span
      aria-hidden
      data-testid="column-resizer"
      className={classNames(styles.table__resizer, start && styles["table__resizer--is-resizing"])}
      onPointerDown={handlePointerDown}
      onPointerMove={start ? ({ clientX }) => onResize(start.size + clientX - start.x) : undefined}
      onLostPointerCapture={() => setStart(null)}
      onClick={(event) => event.stopPropagation()}
      onDoubleClick={onReset}
    />
  );
}
