import { formatFigure } from "../../cards/breakdown/breakdown-rows";
import { FigureLink } from "../../cards/FigureLink";
import type { MetricCell } from "./performance-figures";

/** A metric's value; its link opens the metric's own report in a new window. */
export function MetricFigure({ cell: { value = 0, unit }, link }: { cell: MetricCell; link?: string }) {
  const text = formatFigure(value, { units: unit });
  if (!link) return text;
  return (
    <FigureLink to={link} target="_blank">
      {text}
    </FigureLink>
  );
}
