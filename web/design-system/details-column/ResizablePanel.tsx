/*
 * Lays out a panel whose width the user sets by dragging a handle or by keys. During a drag the
 * width lives here and follows the pointer; on release it goes to `config.onResizeEnd`, and the
 * panel falls back to the width in `config`. The owner therefore has to return the new width as
 * `initialWidth`, or the panel jumps back. Widths from the pointer and from keys pass through the
 * same limits.
 */
import { clamp } from "es-toolkit";
import {
  type CSSProperties,
  type KeyboardEvent,
  type MouseEvent as ReactMouseEvent,
  type ReactNode,
  useEffect,
  useEffectEvent,
  useState,
} from "react";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { classNames } from "../class-names";
import { RESIZE_STEPS } from "../interaction/resize-steps";
import type { ResizeConfig } from "./details-column-context";
import styles from "./ResizablePanel.module.css";

interface ResizeHandleProps {
  position: ResizeConfig["handlePosition"];
  width: number;
  isDragging: boolean;
  isDisabled?: boolean;
  onMouseDown: (event: ReactMouseEvent) => void;
  onKeyDown: (event: KeyboardEvent) => void;
  onDoubleClick: () => void;
}

/**
 * Leaving out the handlers and the tab stop is what disables it; `aria-disabled` only announces
 * that.
 */
function ResizeHandle({ position, width, isDragging, isDisabled = false, ...handlers }: ResizeHandleProps) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: an `hr` can't be operated.
    <div
      role="separator"
      aria-orientation="vertical"
      aria-label="Resize panel"
      aria-valuenow={width}
      aria-disabled={isDisabled || undefined}
      tabIndex={isDisabled ? -1 : 0}
      className={classNames(styles.handle, styles[`handle--${position}`], isDragging && styles["handle--dragging"])}
      {...(!isDisabled && handlers)}
    />
  );
}

/**
 * Where the drag began. Each move is measured from here, so rounding and limits don't add up over
 * many events.
 */
interface Drag {
  startX: number;
  startWidth: number;
}

interface ResizablePanelProps {
  config: ResizeConfig;
  shouldAnimate?: boolean;
  /** A fixed width, which also removes the handle. */
  overrideWidth?: number;
  id?: string;
  className?: string;
  contentClassName?: string;
  style?: CSSProperties;
  "data-testid"?: string;
  children?: ReactNode;
}

/** A side panel whose edge can be dragged. A double-click on the edge restores the default width. */
export function ResizablePanel({
  config,
  shouldAnimate = false,
  overrideWidth,
  className,
  contentClassName,
  style,
  children,
  ...box
}: ResizablePanelProps) {
  const { minWidth, maxWidth, layoutReservedWidth, handlePosition } = config;
  const [drag, setDrag] = useState<Drag | null>(null);
  const [draggedWidth, setDraggedWidth] = useState<number | null>(null);
  // With 700 pixels reserved and a minimum of 280, the handle is off up to a window of 980, where
  // no width above the minimum is left.
  const isDisabled = useMediaQuery(`(max-width: ${layoutReservedWidth + minWidth}px)`) || maxWidth <= minWidth;
  const width = overrideWidth ?? draggedWidth ?? config.initialWidth ?? config.defaultWidth;

  // The inner `Math.max` keeps the upper limit from falling below the minimum: in a 900-pixel
  // window with 700 reserved, 200 are left, and a minimum of 280 still wins.
  const toAllowedWidth = (wanted: number) =>
    clamp(Math.round(wanted), minWidth, Math.max(minWidth, Math.min(maxWidth, innerWidth - layoutReservedWidth)));
  // A left handle widens the panel as it moves left: from 320, a distance of -40 gives 360, if the
  // limits allow it.
  const move = (from: number, distance: number) =>
    toAllowedWidth(from + (handlePosition === "left" ? -distance : distance));

  // An effect event sees the current `config` without the effect having to add its listeners
  // again.
  const followPointer = useEffectEvent((event: MouseEvent, { startX, startWidth }: Drag) => {
    const newWidth = move(startWidth, event.clientX - startX);
    if (event.type === "mousemove") return setDraggedWidth(newWidth);
    // A click without movement reports nothing, since `startWidth` has already been through the
    // limits.
    if (newWidth !== startWidth) config.onResizeEnd(newWidth);
    setDrag(null);
    setDraggedWidth(null);
  });
  // The listeners are on the window, so the drag goes on when the pointer leaves the handle. One
  // `abort` removes both.
  useEffect(() => {
    if (!drag) return;
    const listeners = new AbortController();
    for (const type of ["mousemove", "mouseup"] as const)
      addEventListener(type, (event) => followPointer(event, drag), { signal: listeners.signal });
    return () => listeners.abort();
  }, [drag]);

  function startDrag(event: ReactMouseEvent) {
    if (event.button !== 0) return;
    // Keeps the drag from selecting text.
    event.preventDefault();
    setDrag({ startX: event.clientX, startWidth: toAllowedWidth(width) });
  }

  // A key press is reported at once, without a drag, and Enter resets the width like a
  // double-click.
  function resizeByKey(event: KeyboardEvent) {
    const step = RESIZE_STEPS[event.key];
    if (step) config.onResizeEnd(move(toAllowedWidth(width), step));
    else if (event.key === "Enter") config.onReset();
  }

  // `style` is spread after these, so a caller can replace them.
  const variables = {
    "--panel-width": `${width}px`,
    "--panel-min-width": `${minWidth}px`,
    "--panel-max-width": `${maxWidth}px`,
    "--panel-layout-reserved-width": `${layoutReservedWidth}px`,
  };
  return (
    <div
      {...box}
      style={{ ...variables, ...style }}
      className={classNames(
        styles.panel,
        overrideWidth !== undefined && styles["panel--fixed"],
        shouldAnimate && !drag && styles["panel--animated"],
        className,
      )}
    >
      {overrideWidth === undefined && (
        <ResizeHandle
          position={handlePosition}
          width={width}
          isDragging={drag !== null}
          isDisabled={isDisabled}
          onMouseDown={startDrag}
          onKeyDown={resizeByKey}
          onDoubleClick={config.onReset}
        />
      )}
      <div className={classNames(styles.content, contentClassName)}>{children}</div>
      {drag && <div className={styles["drag-overlay"]} />}
    </div>
  );
}
