/*
 * Defines the three case figures and builds the queries that fetch them. CASE_METRICS ties each
 * figure to a record field, its labels, its color and its target, and getCaseTotals sums the
 * records through it. buildTotalCasesQueries turns the filters into a query for the chosen range,
 * one for the period before it and one for the heat map, all with the same agent ids.
 */
import { mapValues } from "es-toolkit";
import type { TotalCasesRecord, TotalCasesResult } from "@/services/reports/chat-reports.types";
import { TargetMetric } from "@/services/reports/report-metrics";
import type { ReportQuery } from "@/services/reports/reports.types";
import { sumTotal } from "../../cards/breakdown/breakdown-rows";
import type { CardTarget, ChartMetric } from "../../cards/time-series/time-series.types";
import { getRoleColor, getSeriesColor } from "../../charts/chart-colors";
import type { TeammateDirectoryEntry } from "../../directories/report-directory";
import { getRange, toRangePatch } from "../../filters/date-ranges";
import { buildChatReportQueries } from "../../query/chat-report-queries";
import { buildHeatMapQuery } from "../../query/heat-map-query";
import type { QueryFiltersState } from "../../query/report-filters-state";
import { getPreviousRange } from "../../query/report-range";

export type CaseMetricKey = "cases" | "chats" | "tickets";

interface CaseMetric extends ChartMetric<TotalCasesResult> {
  labelOne: string;
  title: string;
  color: string;
  target: CardTarget;
}

/**
 * One record field serves as export label, stats key and value, so the three can't drift apart.
 * For example, count("total") makes the cases figure read record.total.
 */
const count = (key: keyof TotalCasesRecord) => ({
  exportLabel: key,
  statsKey: key,
  getValue: (record: TotalCasesRecord) => record[key],
  total: sumTotal,
});

export const CASE_METRICS: Record<CaseMetricKey, CaseMetric> = {
  cases: {
    ...count("total"),
    label: "Cases",
    labelOne: "Case",
    title: "Total cases",
    color: getSeriesColor(2),
    target: { metric: TargetMetric.TotalCases, kind: "chat", unit: "count" },
  },
  chats: {
    ...count("chats"),
    label: "Chats",
    labelOne: "Chat",
    title: "Total chats",
    color: getRoleColor("chats"),
    target: { metric: TargetMetric.TotalChats, kind: "chat", unit: "count" },
  },
  tickets: {
    ...count("tickets"),
    label: "Tickets",
    labelOne: "Ticket",
    title: "Total tickets",
    color: getRoleColor("tickets"),
    target: { metric: TargetMetric.TotalTickets, kind: "ticket", unit: "count" },
  },
};

export type CaseTotals = Record<CaseMetricKey, number>;

/**
 * A missing result is summed as an empty list of records, so callers can pass undefined while a
 * query loads.
 */
export const getCaseTotals = (result: TotalCasesResult | undefined): CaseTotals =>
  mapValues(CASE_METRICS, (metric) => sumTotal(Object.values(result?.records ?? {}), metric));

type HelpDeskAgents = readonly Pick<TeammateDirectoryEntry, "id" | "email">[];

/** The chosen teammates' ids in both products. One without a help-desk account has no tickets. */
function withHelpDeskIds(teammateIds: string[], agents: HelpDeskAgents): string[] {
  // The teammate ids are matched against the agents' emails, in lower case on both sides so that
  // spelling differences in case don't lose a match.
  const emails = teammateIds.map((id) => id.toLowerCase());
  // The given ids stay first and unchanged, and the matches follow. Two teammates, one of them
  // with a help-desk agent, give three ids.
  return [...teammateIds, ...agents.filter(({ email }) => emails.includes(email.toLowerCase())).map(({ id }) => id)];
}

/** The range with the period before it, and the hours of the heat map. */
export function buildTotalCasesQueries(filters: QueryFiltersState, timezone: string, agents: HelpDeskAgents) {
  const range = getRange(filters);
  // With nobody chosen this is an empty list whatever the agents are, since no email can match.
  const agent = { value: withHelpDeskIds(filters.agent?.value ?? [], agents) };
  const state = { ...toRangePatch(range), agent, distribution: filters.distribution };
  const [current] = buildChatReportQueries(state, timezone, { includeStats: true, includeTargets: true });
  // Only its totals are read, so hours would be a waste.
  const [previous] = buildChatReportQueries({ ...toRangePatch(getPreviousRange(range)), agent }, timezone);
  // The current period must stay first: useTotalCasesData takes the results apart by position.
  return { periods: [current, previous] satisfies ReportQuery[], heatMap: [buildHeatMapQuery(state, timezone)] };
}
