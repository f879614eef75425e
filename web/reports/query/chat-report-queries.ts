import type { ReportApiFilters, ReportConditions, ReportQuery } from "@/services/reports/reports.types";
import { hasReportStats } from "../targets/use-report-stats";
import type { QueryFiltersState } from "./report-filters-state";
import { getReportDistribution, toRangeFilters } from "./report-range";

const GROUP_STATUSES = {
  online: ["online", "online_for_queue"],
  offline: ["offline", "not_accepting_chats"],
};

const toGroups = (teamIds: string[]) => ({ values: teamIds.map(Number) });

/** Maps the filter state of a chat report to request filters, on top of the report's fixed conditions. */
export function toTotalChatsApiFilters(
  state: QueryFiltersState,
  timezone: string,
  baseFilters: ReportConditions = {},
): ReportApiFilters {
  const filters: ReportApiFilters = {
    ...structuredClone(baseFilters),
    ...toRangeFilters({ from: state.from.value, to: state.to.value }, timezone),
  };
  const agentIds = [...(state.agent?.value ?? []), ...(state.aiAgent?.value ?? [])];
  if (agentIds.length > 0) filters.agents = { values: agentIds };
  else if (state.assignment?.value) filters.agents = { exists: state.assignment.value === "assigned" };
  if (state.team?.value?.length) filters.groups = toGroups(state.team.value);
  if (state.tag?.value) filters.tags = state.tag.value;
  if (state.availability?.value) {
    const values = state.availability.value === "online" ? GROUP_STATUSES.online : GROUP_STATUSES.offline;
    const routing = { ...filters.properties?.routing, group_status_at_start: { values } };
    filters.properties = { ...filters.properties, routing };
  }
  if (state.country?.value) {
    const { mode, codes } = state.country.value;
    filters.customer_countries = { [mode === "any" ? "values" : "exclude_values"]: codes, require_every_value: false };
  }
  if (state.keyword?.value?.trim()) filters.query = state.keyword.value.trim();
  if (state.automationLevel?.value) filters.automation = { value: state.automationLevel.value };
  return filters;
}

/** The filters that each active comparison replaces: range, teammates, teams. */
function listComparisons({ from, to, agent, team }: QueryFiltersState, timezone: string): ReportConditions[] {
  const comparisons: ReportConditions[] = [];
  if (from.compareValue && to.compareValue) {
    comparisons.push(toRangeFilters({ from: from.compareValue, to: to.compareValue }, timezone));
  }
  if (agent?.compareValue?.length) comparisons.push({ agents: { values: agent.compareValue } });
  if (team?.compareValue?.length) comparisons.push({ groups: toGroups(team.compareValue) });
  return comparisons;
}

interface ChatReportOptions {
  /** The report's fixed conditions. */
  baseFilters?: ReportConditions;
  /** Where the distribution has any. */
  includeStats?: boolean;
  includeTargets?: boolean;
}

/** The queries of a chat report: the current range first, then one per comparison. Only the first asks for extras. */
export function buildChatReportQueries(
  state: QueryFiltersState,
  timezone: string,
  { baseFilters, includeStats, includeTargets }: ChatReportOptions = {},
): [ReportQuery, ...ReportQuery[]] {
  const query = {
    timezone,
    distribution: getReportDistribution(state.distribution, state.from.value, state.to.value),
    filters: toTotalChatsApiFilters(state, timezone, baseFilters),
  };
  return [
    {
      ...query,
      ...(includeStats && hasReportStats(query.distribution) && { include_stats: true }),
      ...(includeTargets && { include_targets: true }),
    },
    ...listComparisons(state, timezone).map((compared) => ({ ...query, filters: { ...query.filters, ...compared } })),
  ];
}

/** The one query of a report that has only its range, with statistics where there are any. */
export function buildRangeQueries({ from, to }: QueryFiltersState, timezone: string, options?: ChatReportOptions) {
  const includeStats = hasReportStats(getReportDistribution("daily", from.value, to.value));
  const range = { from: { value: from.value }, to: { value: to.value } };
  return buildChatReportQueries(range, timezone, { includeStats, ...options });
}
