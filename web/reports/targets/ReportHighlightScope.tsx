/*
 * Shares highlight state among the parts of one card. Setting the target flag or a point goes
 * through the context, and `useChartHighlight` turns both into chart properties: markers, dimming
 * and the record to highlight. Outside a scope the default context applies, where nothing is
 * highlighted and the setters are no-ops.
 */
import { createContext, type ReactNode, use, useMemo, useState } from "react";
import { noop } from "@/foundation/async/noop";
import type { ReportTarget } from "@/services/reports/reports.types";
import type { RecordPosition, ReportChartSeries } from "../charts/chart.types";
import { buildTargetMarkers, type ReportPoint } from "./report-target";

interface ReportHighlight {
  isTargetHighlighted: boolean;
  highlightedPoint?: ReportPoint;
  setTargetHighlighted: (isHighlighted: boolean) => void;
  setHighlightedPoint: (point: ReportPoint | undefined) => void;
}

const HighlightContext = createContext<ReportHighlight>({
  isTargetHighlighted: false,
  setTargetHighlighted: noop,
  setHighlightedPoint: noop,
});

/** Wraps one card, so that its target summary can highlight parts of its chart. */
export function ReportHighlightScope({ children }: { children: ReactNode }) {
  const [isTargetHighlighted, setTargetHighlighted] = useState(false);
  const [highlightedPoint, setHighlightedPoint] = useState<ReportPoint>();
  // Memoized so that consumers don't render again just because the scope does. The setters keep
  // their identity and need no place in the dependencies.
  const highlight = useMemo(
    () => ({ isTargetHighlighted, highlightedPoint, setTargetHighlighted, setHighlightedPoint }),
    [isTargetHighlighted, highlightedPoint],
  );
  return <HighlightContext value={highlight}>{children}</HighlightContext>;
}

export const useReportHighlight = () => use(HighlightContext);

type Series = readonly ReportChartSeries<{ at: string }>[];

/** Compared teammates or teams share their record keys, so the value decides between the series. */
function findRecord(series: Series, { at, value }: ReportPoint): RecordPosition | undefined {
  // Collects at most one position per series; a series without a record at that time gives -1 and
  // is left out.
  const matches = series
    .map(({ records }, seriesIndex) => ({ seriesIndex, recordIndex: records.findIndex(({ data }) => data.at === at) }))
    .filter(({ recordIndex }) => recordIndex >= 0);
  // If two series hold 5 and 8 at the same time, a point of 8 picks the second. When no value
  // matches, the first series with that time is used, and without any the result is undefined.
  return matches.find((found) => series[found.seriesIndex]?.records[found.recordIndex]?.value === value) ?? matches[0];
}

/** The properties of a `ReportChart` that show its target and follow the card's highlight. */
export function useChartHighlight(chartTarget: ReportTarget | undefined, series: Series) {
  const { isTargetHighlighted, highlightedPoint } = useReportHighlight();
  return {
    markers: buildTargetMarkers(chartTarget, isTargetHighlighted),
    dimAllRecords: chartTarget !== undefined && isTargetHighlighted,
    highlightedRecord: highlightedPoint && findRecord(series, highlightedPoint),
  };
}
