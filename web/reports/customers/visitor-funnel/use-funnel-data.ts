/*
 * Turns the report's filters into service queries and their answers into the graphs that the
 * report draws. The builders are pure and take the filter state, so they can run outside React, as
 * the route's prefetch does. The hooks call the same builder, fetch the whole funnel first, and
 * use its graph as the reference for the drawn one.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { useMemo } from "react";
import { currentTimeZone } from "@/foundation/format/date.convert";
import type { DateRange } from "@/foundation/format/date-range";
import type { ReportQuery } from "@/services/reports/reports.types";
import { visitorFunnelQuery } from "@/services/reports/visitor-funnel.get";
import { FUNNEL_STEP_IDS, type FunnelQuery } from "@/services/reports/visitor-funnel.types";
import { getRange } from "../../filters/date-ranges";
import type { ReportFiltersState } from "../../filters/report-filters.types";
import { useVisitorFunnelFilters } from "../../filters/report-filters-hooks";
import { useReportTimezone } from "../../filters/report-preferences";
import { getPreviousRange, toRangeFilters } from "../../query/report-range";
import { buildFunnelGraph, DEFAULT_SCALE, scaleFunnelGraph } from "./funnel-graph";
import { getVisibleSteps, isFocusable } from "./funnel-steps";

/**
 * While changed filters load, the earlier answer stays on screen instead of an empty chart.
 */
const OPTIONS = { placeholderData: keepPreviousData };

/**
 * The service applies the visible steps and the focus: the whole funnel's flows don't say who went where across a
 * hidden step. Without either, `drawn` equals `whole`, and the two share one request.
 */
export function buildFunnelQueries(state: ReportFiltersState, timezone: string) {
  const toQuery = (range: DateRange): FunnelQuery => ({ timezone, filters: toRangeFilters(range, timezone) });
  const whole = toQuery(getRange(state));
  // Steps are sent only when at least one is hidden, and the focus only when it is a focusable
  // step; otherwise the key is left out altogether.
  const steps = getVisibleSteps(state.funnelNodes?.value);
  const through = state.funnelPathFocus?.value;
  return {
    whole: [whole],
    drawn: [
      { ...whole, ...(steps.length < FUNNEL_STEP_IDS.length && { steps }), ...(isFocusable(through) && { through }) },
    ],
    previous: [toQuery(getPreviousRange(getRange(state)))],
  };
}

/** The chats that the recommended actions count. */
export function buildWorkloadQueries(state: ReportFiltersState) {
  // Takes the current time zone, not the one that the report's preferences hold, so its day
  // borders can differ from the funnel's.
  const timezone = currentTimeZone();
  const query: ReportQuery = { distribution: "day", timezone, filters: toRangeFilters(getRange(state), timezone) };
  return {
    queued: [query],
    manual: [{ ...query, filters: { ...query.filters, automation: { value: "manual" as const } } }],
  };
}

/** The funnel with all its steps and visitors. */
export function useFunnelGraph() {
  const [filters] = useVisitorFunnelFilters();
  const [timezone] = useReportTimezone();
  const queries = buildFunnelQueries(filters, timezone);
  const wholeQuery = visitorFunnelQuery.useQuery(queries.whole, OPTIONS);
  // Each request list holds one query, hence the first answer. Until it arrives, the graph is
  // built from undefined.
  const graph = useMemo(() => buildFunnelGraph(wholeQuery.data?.[0]), [wholeQuery.data]);
  return { graph, wholeQuery, queries, filters };
}

export function useFunnelData() {
  const { graph, wholeQuery, queries, filters } = useFunnelGraph();
  const drawnQuery = visitorFunnelQuery.useQuery(queries.drawn, OPTIONS);
  // Without the placeholder option: figures of an earlier comparison range are not shown while the
  // new one loads.
  const previousQuery = visitorFunnelQuery.useQuery(queries.previous);
  const logScaleValue = filters.funnelLogScale?.value ?? DEFAULT_SCALE;
  // The drawn graph gets the visitor count of the whole funnel's first node, so it is rebuilt when
  // either answer changes.
  const drawnGraph = useMemo(
    () => scaleFunnelGraph(buildFunnelGraph(drawnQuery.data?.[0], graph.nodes[0]?.visitors), logScaleValue),
    [drawnQuery.data, graph, logScaleValue],
  );
  // Leaves out the comparison query, so a slow one doesn't mark the funnel itself as loading.
  const isFetching = wholeQuery.isFetching || drawnQuery.isFetching;
  return { graph, drawnGraph, logScaleValue, isFetching, wholeQuery, drawnQuery, previousQuery };
}
