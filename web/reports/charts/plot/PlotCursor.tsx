/*
 * Puts one rectangle over the plot and turns pointer positions and keys into a record, which it
 * highlights, describes and shows in a tooltip. The pointer goes through `geometry.findRecord` and
 * the keyboard through `move`, and both lead to `show`, which stores the position and anchors the
 * tooltip. `position` outlives the tooltip, so the keyboard resumes at the last record shown,
 * while `active` lasts only as long as the tooltip has an anchor.
 */
import { isEqual } from "es-toolkit";
import { type KeyboardEvent, type MouseEvent, type ReactNode, useRef, useState } from "react";
import { classNames } from "@/design-system/class-names";
import { onMiddleClick } from "../../links/use-report-link-click";
import type { RecordPosition } from "../chart.types";
import { FloatingTooltip } from "../tooltips/FloatingTooltip";
import { useFloatingTooltip } from "../tooltips/use-floating-tooltip";
import styles from "./Plot.module.css";
import { type PlotGeometry, usePlot } from "./plot-context";

const FIRST: RecordPosition = { seriesIndex: 0, recordIndex: 0 };

/** The nearest record in the direction of a key. Series can have gaps, and differ in length. */
function move(from: RecordPosition, key: string, { locate, recordCount }: PlotGeometry): RecordPosition | undefined {
  // Steps over gaps and stays at `from` if no record follows. From index 1 of 5 with a gap at 2,
  // ArrowRight starts at 2 and returns 3; from index 4 it starts at 5, so the loop never runs.
  function seek(start: number, step: number) {
    for (let recordIndex = start; recordIndex >= 0 && recordIndex < recordCount; recordIndex += step) {
      if (locate({ ...from, recordIndex })) return { ...from, recordIndex };
    }
    return from;
  }
  // Keeps the record index, so the switch is refused if the other series has no record at that
  // index.
  function switchSeries(step: number) {
    const next = { ...from, seriesIndex: from.seriesIndex + step };
    return locate(next) ? next : from;
  }
  // Keys that are not listed fall through to undefined, which differs from `from`, the result of a
  // move that is blocked.
  if (key === "ArrowLeft") return seek(from.recordIndex - 1, -1);
  if (key === "ArrowRight") return seek(from.recordIndex + 1, 1);
  if (key === "Home") return seek(0, 1);
  if (key === "End") return seek(recordCount - 1, -1);
  if (key === "ArrowUp") return switchSeries(1);
  if (key === "ArrowDown") return switchSeries(-1);
}

interface PlotCursorProps {
  geometry: PlotGeometry;
  renderActive: (position: RecordPosition) => ReactNode;
}

/**
 * One surface, and one tab stop, for all records of a chart: left and right move through the records, up and down
 * through the series, and Enter is a click.
 */
export function PlotCursor({ geometry, renderActive }: PlotCursorProps) {
  const { ariaLabel, describe, renderTooltip, onActivate, isTooltipInteractive } = usePlot();
  const surface = useRef<SVGRectElement>(null);
  const [position, setPosition] = useState(FIRST);
  /** The record that takes over a tooltip with links, which the pointer may be on its way to, once the pointer rests. */
  const pointed = useRef<RecordPosition>(undefined);
  const { openTooltip, closeTooltip, floatingTooltipProps } = useFloatingTooltip({
    onClose: () => pointed.current && show(pointed.current),
  });
  // New data can remove the record under the cursor.
  const current = geometry.locate(position) ? position : move(FIRST, "Home", geometry);
  // Located once more because "Home" returns its starting position even when the series has no
  // record at all.
  const active = floatingTooltipProps.anchor && current && geometry.locate(current) ? current : undefined;

  function show(next: RecordPosition | undefined) {
    // Cleared before anything closes the tooltip, since onClose would otherwise show the waiting
    // record again, for example after the pointer has left the plot.
    pointed.current = undefined;
    const point = next && geometry.locate(next);
    const element = surface.current;
    if (!point || !element) return closeTooltip();
    setPosition(next);
    openTooltip({
      contextElement: element,
      // The point is fixed, but the place of the surface is read on each call, so the anchor stays
      // right after the page scrolls.
      getBoundingClientRect() {
        const { left, top, height } = element.getBoundingClientRect();
        // A tooltip that takes the pointer stays outside the plot, where it would block the neighboring records.
        if (isTooltipInteractive) return new DOMRect(left + point.x, top, 0, height);
        // A box without width, 8 pixels high and centered on the point: for a y of 50 it reaches
        // from 46 to 54 below the top of the surface.
        return new DOMRect(left + point.x, top + point.y - 4, 0, 8);
      },
    });
  }

  function findUnderPointer({ currentTarget, clientX, clientY }: MouseEvent<SVGRectElement>) {
    // Turns window coordinates into plot coordinates: a clientX of 140 over a surface that starts
    // at 100 is an x of 40.
    const { left, top } = currentTarget.getBoundingClientRect();
    return geometry.findRecord({ x: clientX - left, y: clientY - top });
  }

  function handleMouseMove(event: MouseEvent<SVGRectElement>) {
    const next = findUnderPointer(event);
    if (next && isEqual(next, active)) {
      // The pointer is back on the record that is shown, so the handover to another one is called
      // off.
      pointed.current = undefined;
      floatingTooltipProps.onMouseEnter();
    } else if (next && active && isTooltipInteractive) {
      // Stored before the close, because onClose reads it to show the next record.
      pointed.current = next;
      closeTooltip();
    } else show(next);
  }

  function handleClick(event: MouseEvent<SVGRectElement>) {
    const clicked = findUnderPointer(event);
    // Uses the record under the pointer and not `active`, which is still the earlier one while a
    // handover waits.
    if (clicked) onActivate?.(clicked, event);
  }

  function handleKeyDown(event: KeyboardEvent<SVGRectElement>) {
    if (!current || event.altKey) return;
    const next = move(current, event.key, geometry);
    const isActivation = event.key === "Enter" || event.key === " ";
    // A blocked move also counts as handled, so an arrow key at the last record does not scroll
    // the page. Other keys, such as Tab, keep their effect.
    if (next || isActivation) event.preventDefault();
    if (next) show(next);
    else if (isActivation) onActivate?.(current, event);
  }

  return (
    <>
      {active && <g className={styles.plot__passive}>{renderActive(active)}</g>}
      <rect
        ref={surface}
        role="slider"
        tabIndex={0}
        aria-label={ariaLabel}
        aria-valuemin={1}
        aria-valuemax={geometry.recordCount}
        aria-valuenow={(current?.recordIndex ?? 0) + 1}
        aria-valuetext={current && describe(current)}
        width={Math.max(0, geometry.width)}
        height={Math.max(0, geometry.height)}
        rx={4}
        className={classNames(styles.cursor, active && onActivate && styles["cursor--clickable"])}
        onMouseMove={handleMouseMove}
        onMouseLeave={() => show(undefined)}
        onClick={handleClick}
        onAuxClick={onMiddleClick(handleClick)}
        onFocus={({ currentTarget }) => currentTarget.matches(":focus-visible") && show(current)}
        onBlur={({ relatedTarget }) => !relatedTarget?.closest("[role=tooltip]") && closeTooltip()}
        onKeyDown={handleKeyDown}
      />
      {active && renderTooltip && (
        <FloatingTooltip {...floatingTooltipProps} nonInteractive={!isTooltipInteractive}>
          {renderTooltip(active)}
        </FloatingTooltip>
      )}
    </>
  );
}
