import { keepPreviousData } from "@tanstack/react-query";
import { uniqBy } from "es-toolkit";
import { useMemo } from "react";
import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";
import { teammateActivityQuery } from "@/services/reports/teammate-reports.get";
import { useFernholtTeammates, useReportDirectory } from "../../directories/report-directory";
import type { ReportFiltersState } from "../../filters/report-filters.types";
import { useReportTimezone } from "../../filters/report-preferences";
import { buildStaffQueries, listStaff } from "../staff-queries";

const AUTO_REFRESH_INTERVAL = 10 * MS_PER_MINUTE;

/** This report has no comparison, even if a link asks for one. */
export const buildActivityQueries = (filters: ReportFiltersState, timezone: string) =>
  buildStaffQueries(filters, timezone).slice(0, 1);

export function useActivityQuery(filters: ReportFiltersState, autoRefresh = false) {
  const [timezone] = useReportTimezone();
  return teammateActivityQuery.useQuery(buildActivityQueries(filters, timezone), {
    placeholderData: keepPreviousData,
    refetchInterval: autoRefresh && AUTO_REFRESH_INTERVAL,
  });
}

/** `teammates` is sorted by name, and undefined until the result and both products' teammates have loaded. */
export function useTeammateActivityData(filters: ReportFiltersState) {
  const query = useActivityQuery(filters);
  const result = query.data?.[0];
  const [chatTeammates, ticketTeammates] = [useReportDirectory().teammates, useFernholtTeammates()];
  const teammates = useMemo(() => {
    if (!result || !chatTeammates || !ticketTeammates) return undefined;
    // Somebody who works in both products is listed once, under the id that chats know.
    const everybody = uniqBy([...chatTeammates, ...ticketTeammates], ({ account_id }) => account_id);
    // The result is keyed by chat ids, so the help desk's list alone names nobody in it.
    const listed = listStaff(
      chatTeammates.length > 0 ? everybody : [],
      result.request,
      Object.keys(result.agent_activity),
    );
    return listed.sort((a, b) => a.name.localeCompare(b.name, "en-US"));
  }, [result, chatTeammates, ticketTeammates]);
  return { query, result, teammates };
}
