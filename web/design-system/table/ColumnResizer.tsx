import { clamp } from "es-toolkit";
import { type KeyboardEvent, type PointerEvent, useState } from "react";
import { KeyboardKeys } from "@/foundation/keyboard/keyboard-keys";
import { classNames } from "../class-names";
import { RESIZE_STEPS } from "../interaction/resize-steps";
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

/** The border of a column, which the pointer or the arrow keys move. */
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

  function resizeByKey({ key }: KeyboardEvent) {
    const step = RESIZE_STEPS[key];
    if (step) onResize(clamp(size + step, minSize, maxSize));
    else if (key === KeyboardKeys.Enter) onReset();
  }

  return (
    // biome-ignore lint/a11y/useSemanticElements: an `hr` can't be operated.
    <span
      role="separator"
      aria-orientation="vertical"
      aria-label="Resize column"
      aria-valuenow={size}
      tabIndex={0}
      data-testid="column-resizer"
      className={classNames(styles.table__resizer, start && styles["table__resizer--is-resizing"])}
      onPointerDown={handlePointerDown}
      onPointerMove={
        start ? ({ clientX }) => onResize(clamp(start.size + clientX - start.x, minSize, maxSize)) : undefined
      }
      onLostPointerCapture={() => setStart(null)}
      onClick={(event) => event.stopPropagation()}
      onDoubleClick={onReset}
      onKeyDown={resizeByKey}
    />
  );
}
