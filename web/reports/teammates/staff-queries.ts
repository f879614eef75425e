import { pick } from "es-toolkit";
import { GroupFilter } from "@/design-system/group-filter/GroupFilter";
import { TeammateFilter } from "@/design-system/teammate-filter/TeammateFilter";
import type { ReportQuery } from "@/services/reports/reports.types";
import type { ReportFiltersState } from "../filters/report-filters.types";
import { buildChatReportQueries } from "../query/chat-report-queries";

export const STAFF_FILTERS = [TeammateFilter, GroupFilter];

/** The query for the range, then the one for the comparison range. Other filters that a link brings along are ignored. */
export function buildStaffQueries(filters: ReportFiltersState, timezone: string): ReportQuery[] {
  const state = {
    ...pick(filters, ["from", "to"]),
    agent: { value: filters.agent?.value },
    team: { value: filters.team?.value },
  };
  return buildChatReportQueries(state, timezone).map((query) => ({ ...query, distribution: "day" }));
}

/** The chosen teammates and teams of a query, as `selectListedTeammates` takes them. */
export const getChosenStaff = ({ filters }: Pick<ReportQuery, "filters">) => ({
  teammateIds: filters.agents?.values ?? [],
  groupIds: filters.groups?.values ?? [],
});
