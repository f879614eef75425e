import { formatFigure } from "../../cards/breakdown/breakdown-rows";
import { FigureLink } from "../../cards/FigureLink";
import { Trend } from "../../targets/Trend";
import type { MetricCell } from "./performance-figures";

/** A metric's value; its link opens the metric's own report in a new window. */
export function MetricFigure({ cell: { value = 0, unit, format }, link }: { cell: MetricCell; link?: string }) {
  const text = formatFigure(value, { units: unit, format });
  if (!link) return text;
  return (
    <FigureLink to={link} target="_blank">
      {text}
    </FigureLink>
  );
}

/** The change since the comparison range, if there is any. */
export function MetricTrend({ cell, filled }: { cell: MetricCell; filled?: boolean }) {
  const { differenceValue, unit, format, invertedTrend } = cell;
  if (!differenceValue) return null;
  return <Trend value={differenceValue} bold={filled} {...{ unit, format, invertedTrend, filled }} />;
}
