/*
 * Turns the filter state into a ticket query, adding a filter only when its list has entries, so
 * that neither an unset nor an emptied filter restricts the report.
 */
import { toIsoString } from "@/foundation/format/date.convert";
import type { ReportApiFilters, ReportQuery, TagFilterValue } from "@/services/reports/reports.types";
import type { QueryFiltersState } from "./report-filters-state";
import { getReportDistribution } from "./report-range";

/**
 * "tagged" wins over "not_tagged", and either one wins over tag ids in the same list.
 */
function toTagFilter(tags: string[]): TagFilterValue {
  if (tags.includes("tagged")) return { exists: true };
  return tags.includes("not_tagged") ? { exists: false } : { values: tags, require_every_value: false };
}

export function buildTicketReportQuery(
  { from, to, team, agent, priority, language, source, ticketTag }: QueryFiltersState,
  timezone: string,
  { hourly = false } = {},
): ReportQuery {
  const filters: ReportApiFilters = {
    from: toIsoString(from.value, timezone),
    // Ticket reports take an exclusive end.
    to: toIsoString(to.value.add({ days: 1 }), timezone),
  };
  if (team?.value?.length) filters.groups = { values: team.value };
  if (agent?.value?.length) filters.agents = { values: agent.value };
  if (priority?.value?.length) filters.priorities = priority.value;
  if (language?.value?.length) filters.languages = language.value;
  if (source?.value?.length) filters.detailed_sources = source.value;
  if (ticketTag?.value?.length) filters.tags = toTagFilter(ticketTag.value);
  // The state's own `distribution` is not read: `hourly` decides, and otherwise the length of the
  // range picks day, month or year.
  return { distribution: hourly ? "hour" : getReportDistribution("daily", from.value, to.value), timezone, filters };
}
