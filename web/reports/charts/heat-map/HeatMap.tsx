/*
 * Draws hour rows and day columns as a grid of buttons, and shows the hovered or focused one in a
 * floating tooltip. layOutHeatMap turns the data into rows, and each button carries its row and
 * column in `data-cell`. The handlers sit on the surrounding element and read that attribute back
 * through findCell, so pointer, keyboard and click events share one lookup. `hovered` holds the
 * cell that the tooltip describes, and closing the tooltip clears it.
 */
import {
  Fragment,
  type KeyboardEvent,
  type MouseEvent,
  type ReactNode,
  type SyntheticEvent,
  useMemo,
  useState,
} from "react";
import { classNames } from "@/design-system/class-names";
import type { TooltipFloatingOptions } from "@/design-system/tooltip/tooltip.types";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { onMiddleClick } from "../../links/use-report-link-click";
import { everyNth, limitTicks } from "../plot/axis";
import { formatHourLabel, formatRecordDate } from "../record-dates";
import { FloatingTooltip } from "../tooltips/FloatingTooltip";
import { useFloatingTooltip } from "../tooltips/use-floating-tooltip";
import styles from "./HeatMap.module.css";
import { HeatMapLegend } from "./HeatMapLegend";
import { HEAT_MAP_PALETTE, type HeatMapCell, type HeatMapDataPoint, layOutHeatMap } from "./heat-map-data";

interface HeatMapProps {
  /** Memoize it: a month has over 700 cells. */
  data: HeatMapDataPoint[];
  ariaLabel?: string;
  dimensions?: { width?: number | string; height?: number | string };
  formatXAxis?: (date: string) => string;
  formatYAxis?: (time: string) => string;
  tooltipRenderer?: (cell: HeatMapCell) => ReactNode;
  tooltipProps?: TooltipFloatingOptions & { closeDelay?: number; nonInteractive?: boolean };
  /** Not called for empty cells. */
  onCellClick?: (cell: HeatMapCell, event: MouseEvent<Element>) => void;
}

const DEFAULT_HEIGHT = 440;
const DAY_LABEL_LIMITS = { narrow: 4, wide: 11 };
/**
 * Offsets by `event.key`. A key without an entry gives undefined, by which handleKeyDown leaves it
 * to the browser.
 */
const MOVES: Record<string, [rows: number, columns: number]> = {
  ArrowUp: [-1, 0],
  ArrowDown: [1, 0],
  ArrowLeft: [0, -1],
  ArrowRight: [0, 1],
};

const formatDay = (date: string) => formatRecordDate(date, "day");

/** Counts by day and hour. The map is one tab stop, and the arrow keys move between its cells. */
export function HeatMap({
  data,
  ariaLabel = "Heat map",
  dimensions,
  formatXAxis = formatDay,
  formatYAxis = formatHourLabel,
  tooltipRenderer,
  tooltipProps: { closeDelay, ...tooltipOptions } = {},
  onCellClick,
}: HeatMapProps) {
  // Keyed on the identity of `data`: a new array on each render would lay out the map again and,
  // through new `hours` and `rows`, rebuild all buttons.
  const { days, hours, rows, minValue, maxValue } = useMemo(() => layOutHeatMap(data), [data]);
  const [hovered, setHovered] = useState<HeatMapCell>();
  // While the focus is inside, the container leaves the tab order. Otherwise Shift+Tab from a cell
  // would land on the container, which sends the focus on to the first cell again.
  const [hasFocus, setHasFocus] = useState(false);
  const tooltip = useFloatingTooltip({ closeDelay, onClose: () => setHovered(undefined) });
  const isNarrow = useMediaQuery("(width <= 700px)");
  const isClickable = onCellClick !== undefined;

  // The cells have no handlers of their own, so that a hover renders none of them again.
  const cells = useMemo(() => {
    // Hours outside this list still get their span, only without text, because it fills the first
    // column of their grid row.
    const labeledHours = everyNth(2, hours);
    return hours.map((hour, row) => (
      <Fragment key={hour}>
        <span aria-hidden className={styles.map__hour}>
          {labeledHours.includes(hour) && formatYAxis(hour)}
        </span>
        {rows[row]?.map(({ color, data: { dataPoint } }, column) => (
          <button
            key={dataPoint.x}
            type="button"
            tabIndex={-1}
            data-cell={`${row} ${column}`}
            aria-label={`${formatXAxis(dataPoint.x)}, ${formatYAxis(hour)}: ${dataPoint.value ?? 0}`}
            className={classNames(
              styles.map__cell,
              isClickable && Boolean(dataPoint.value) && styles["map__cell--clickable"],
            )}
            style={{ background: color }}
          />
        ))}
      </Fragment>
    ));
  }, [hours, rows, formatXAxis, formatYAxis, isClickable]);

  // Labels and gaps have no `data-cell` and give undefined. A button with "3 12" gives row 3 and
  // column 12, which is `rows[3][12]`.
  function findCell({ target }: SyntheticEvent) {
    if (!(target instanceof HTMLElement) || !target.dataset.cell) return undefined;
    const [row = 0, column = 0] = target.dataset.cell.split(" ").map(Number);
    const cell = rows[row]?.[column];
    return cell && { cell, row, column, element: target };
  }

  // Mouseover bubbles from labels and gaps too, so moving from a cell onto one of them closes the
  // tooltip.
  function show(event: SyntheticEvent) {
    const found = findCell(event);
    if (!found) return tooltip.closeTooltip();
    setHovered(found.cell);
    tooltip.openTooltip(found.element);
  }

  // A position outside the grid matches no element, so the focus stays put at an edge: ArrowUp in
  // row 0 looks for row -1 and finds nothing.
  const focusCell = (map: Element, row: number, column: number) =>
    map.querySelector<HTMLElement>(`[data-cell="${row} ${column}"]`)?.focus();

  function handleKeyDown(event: KeyboardEvent) {
    const [found, move] = [findCell(event), MOVES[event.key]];
    if (!found || !move || event.altKey) return;
    // Keeps the arrow keys from scrolling the page, also at an edge where the focus does not move.
    event.preventDefault();
    focusCell(event.currentTarget, found.row + move[0], found.column + move[1]);
  }

  function handleClick(event: MouseEvent) {
    const cell = findCell(event)?.cell;
    // Null and 0 both count as empty, in line with the condition for the clickable style.
    if (cell?.data.dataPoint.value) onCellClick?.(cell, event);
  }

  const labeledDays = limitTicks(DAY_LABEL_LIMITS[isNarrow ? "narrow" : "wide"], days);
  return (
    <div>
      <div
        role="toolbar"
        aria-label={ariaLabel}
        tabIndex={hasFocus ? -1 : 0}
        className={styles.map}
        style={{ "--days": days.length, width: dimensions?.width, height: dimensions?.height ?? DEFAULT_HEIGHT }}
        onMouseOver={show}
        onMouseLeave={tooltip.closeTooltip}
        onFocus={(event) => {
          setHasFocus(true);
          // Focus events bubble in React, so the focus of a cell arrives here and opens its
          // tooltip. Focus on the container itself moves on to the first cell, but only when it
          // came from the keyboard.
          if (event.target !== event.currentTarget) show(event);
          else if (event.target.matches(":focus-visible")) focusCell(event.currentTarget, 0, 0);
        }}
        onBlur={() => {
          // Moving between cells also blurs the old one. Its blur comes before the focus of the
          // next, so `hasFocus` ends up true.
          setHasFocus(false);
          tooltip.closeTooltip();
        }}
        onKeyDown={handleKeyDown}
        onClick={handleClick}
        onAuxClick={onMiddleClick(handleClick)}
      >
        <span />
        {days.map((day) => (
          <span key={day} aria-hidden className={styles.map__day}>
            {labeledDays.includes(day) && formatXAxis(day)}
          </span>
        ))}
        {cells}
      </div>
      {maxValue > 0 && <HeatMapLegend colors={HEAT_MAP_PALETTE} {...{ minValue, maxValue }} />}
      {hovered && tooltipRenderer && (
        <FloatingTooltip {...tooltip.floatingTooltipProps} {...tooltipOptions}>
          {tooltipRenderer(hovered)}
        </FloatingTooltip>
      )}
    </div>
  );
}
