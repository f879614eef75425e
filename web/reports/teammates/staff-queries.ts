import { pick } from "es-toolkit";
import { GroupFilter } from "@/design-system/group-filter/GroupFilter";
import { TeammateFilter } from "@/design-system/teammate-filter/TeammateFilter";
import type { ReportQuery } from "@/services/reports/reports.types";
import { selectListedTeammates, type TeammateDirectoryEntry } from "../directories/report-directory";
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

export type StaffMember = Pick<TeammateDirectoryEntry, "id" | "name"> & Partial<TeammateDirectoryEntry>;

/**
 * The teammates that a result's filters choose, with those who have left since. `activeIds` are those in the result;
 * they are listed by id when the directory failed to load, so that the failure doesn't look like a period without work.
 */
export function listStaff(
  teammates: TeammateDirectoryEntry[],
  { filters }: Pick<ReportQuery, "filters">,
  activeIds: string[],
): StaffMember[] {
  if (teammates.length === 0) return activeIds.map((id) => ({ id, name: id }));
  const removed = activeIds.filter((activeId) => !teammates.some(({ id }) => id === activeId));
  return [
    ...selectListedTeammates({
      teammates,
      activityTeammateIds: activeIds,
      teammateIds: filters.agents?.values ?? [],
      groupIds: filters.groups?.values ?? [],
    }),
    ...removed.map((id) => ({ id, name: "Removed teammate", email: id.includes("@") ? id : undefined })),
  ];
}
