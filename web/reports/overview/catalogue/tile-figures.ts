import { formatPercentage } from "@/foundation/format/format-percentage";
import { isFiniteNumber } from "@/foundation/format/numbers";
import { getReportPath, type RoutedReportName } from "../../report-names";
import type { OverviewSectionId } from "../overview-sections";
import type {
  MetricFields,
  PlainTileProps,
  TileContent,
  TileFactory,
  TileFigures,
  TileInput,
  TileTarget,
} from "./tile.types";

/** What is missing counts as 0. */
export function readField(fields: MetricFields | undefined, name: string): number {
  const value = fields?.[name];
  return isFiniteNumber(value) ? value : 0;
}

/** A field's name, or a function that derives the figure. */
type Figure = string | ((fields: MetricFields) => number);

export function compare({ current, previous }: TileInput, figure: Figure) {
  const read = (fields: MetricFields) => (typeof figure === "string" ? readField(fields, figure) : figure(fields));
  const [currentPeriodValue, previousPeriodValue] = [read(current), read(previous)];
  return { currentPeriodValue, previousPeriodValue, differenceValue: currentPeriodValue - previousPeriodValue };
}

/** For a field in percent. A period in which `getBase` counts nothing has no rate, and so there is no change. */
export function compareRates(input: TileInput, field: string, getBase: (fields: MetricFields) => number) {
  const percents = compare(input, (fields) => (getBase(fields) > 0 ? readField(fields, field) : Number.NaN));
  return {
    units: "percentage" as const,
    currentPeriodValue: percents.currentPeriodValue / 100,
    previousPeriodValue: percents.previousPeriodValue / 100,
    differenceValue: percents.differenceValue || 0,
  };
}

/** "40% of all chats"; nothing without a `total`. */
export function describeShare(fields: MetricFields, part: string, noun: string): string | undefined {
  const total = readField(fields, "total");
  return total > 0 ? `${formatPercentage(readField(fields, part) / total)} of all ${noun}` : undefined;
}

export const linkTo = (reportName: RoutedReportName): TileTarget => ({
  reportLink: getReportPath(reportName),
  reportName,
});

export const toPlainTile = (group: OverviewSectionId, widgetProps: PlainTileProps): TileContent => ({
  group,
  widgetType: "plain",
  widgetProps,
});

export type TileLook = Pick<TileFigures, "title" | "description"> & Partial<TileFigures> & TileTarget;

/** The factory of a tile that shows one figure; a count unless `look` says otherwise. */
export const plain =
  (group: OverviewSectionId, figure: Figure, look: TileLook): TileFactory =>
  (input) =>
    toPlainTile(group, { units: "numbers", ...compare(input, figure), ...look });
