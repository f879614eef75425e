import { createContext, useContext, useMemo } from "react";
import { useLocation } from "react-router";
import { DATE_PERIODS } from "@/foundation/format/date-periods";
import type { DateRange } from "@/foundation/format/date-range";
import { useCurrentDate } from "@/foundation/react/use-current-date";
import { LAST_DAYS_PRESETS, resolveDateRangePreset } from "../filters/date-range-presets";
import { isSameRange, toRangePatch } from "../filters/date-ranges";
import { getDefaultRange } from "../filters/default-range";
import { readFilterParams, writeFilterParams } from "../filters/filter-params";
import {
  CURRENCY_PARAM,
  parseCurrency,
  parseTimezone,
  readReportTimezone,
  TIMEZONE_PARAM,
  useReportTimezone,
} from "../filters/report-preferences";
import { readOverviewDateRange, toOverviewParams } from "../filters/use-overview-date-range";
import { getReportPath, ReportName } from "../report-names";

/** What one report passes on to the next. Only what the user has chosen is in it, so that defaults stay defaults. */
export interface ReportLinkContext {
  dateRange?: DateRange;
  /** The range of the figures that link. It counts where none was chosen and the other report has another default. */
  shownRange?: DateRange;
  /** Chat teams and ticket teams have different ids. */
  agentTeam?: { kind: "chats" | "tickets"; ids: string[] };
  timezone?: string;
  currency?: string;
}

const OVERVIEW_PATH = getReportPath(ReportName.Overview);

const PATHS_WITHOUT_RANGE = [getReportPath(ReportName.MetricsBreakdown)];

const CHAT_TEAM_PATHS = [
  ReportName.TotalChats,
  ReportName.MissedChats,
  ReportName.ChatEngagement,
  ReportName.ChatDuration,
  ReportName.ChatAvailability,
  ReportName.ChatResponseTimes,
  ReportName.ChatSatisfaction,
  ReportName.ChatForms,
  ReportName.ChatTopics,
  ReportName.TagsUsage,
  ReportName.QueuedCustomers,
  ReportName.CampaignsConversion,
  ReportName.TeammatePerformance,
  ReportName.TeammateActivity,
  ReportName.EarnedSales,
].map(getReportPath);

export const CURRENCY_PATHS = [ReportName.EarnedSales, ReportName.AiAgentSales, ReportName.CampaignsConversion].map(
  getReportPath,
);

/** Undefined for a report without a team filter, where a team couldn't be seen or removed. */
function getTeamKind(path: string) {
  if (path.startsWith("/reports/tickets/")) return "tickets";
  return CHAT_TEAM_PATHS.includes(path) ? "chats" : undefined;
}

export function readReportLinkContext(
  pathname: string,
  params: URLSearchParams,
  today = Temporal.Now.plainDateISO(readReportTimezone(params)),
): ReportLinkContext {
  const { from, to, team } = readFilterParams(params);
  const kind = getTeamKind(pathname);
  let dateRange = from && to && { from: from.value, to: to.value };
  if (params.has("range")) {
    const { activeRange, customRange } = readOverviewDateRange(params);
    dateRange = resolveDateRangePreset(activeRange, customRange, today).currentPeriod;
  }
  return {
    dateRange,
    agentTeam: kind && team?.value && { kind, ids: team.value },
    timezone: parseTimezone(params.get(TIMEZONE_PARAM)),
    currency: parseCurrency(params.get(CURRENCY_PARAM)),
  };
}

function writeDateRange(params: URLSearchParams, path: string, range: DateRange, today: Temporal.PlainDate): void {
  if (PATHS_WITHOUT_RANGE.includes(path) || path.startsWith("/reports/exports/") || params.has("from")) return;
  if (path !== OVERVIEW_PATH) return void writeFilterParams(params, toRangePatch(range));

  const preset = LAST_DAYS_PRESETS.find((id) => isSameRange(range, DATE_PERIODS[id].getRange(today)));
  const values = toOverviewParams({ activeRange: preset ?? "custom", customRange: range });
  for (const [name, value] of Object.entries(values)) if (value) params.set(name, value);
}

/** Writes the context into a link to a report, as far as that report can use it. The link may have its own search. */
export function buildReportLink(to: string, context: ReportLinkContext): string {
  const { dateRange, shownRange, agentTeam, timezone, currency } = context;
  const url = new URL(to, "https://reports.invalid");
  const { pathname, searchParams: params } = url;
  if (timezone) params.set(TIMEZONE_PARAM, timezone);
  const today = Temporal.Now.plainDateISO(readReportTimezone(params));
  const isDefault = shownRange && isSameRange(shownRange, getDefaultRange(pathname, today));
  const range = dateRange ?? (isDefault ? undefined : shownRange);
  if (range) writeDateRange(params, pathname, range, today);
  if (agentTeam && agentTeam.kind === getTeamKind(pathname) && !params.has("team")) {
    writeFilterParams(params, { team: { value: agentTeam.ids } });
  }
  if (currency && CURRENCY_PATHS.includes(pathname)) params.set(CURRENCY_PARAM, currency);
  return pathname + url.search + url.hash;
}

/** Provided by the open report. The navigation beside it is outside, so that there defaults stay defaults. */
export const ShownRangeContext = createContext<DateRange | undefined>(undefined);

export function useReportLinkContext(): ReportLinkContext {
  const { pathname, search } = useLocation();
  const shownRange = useContext(ShownRangeContext);
  const { date: today } = useCurrentDate(useReportTimezone()[0]);
  return useMemo(
    () => ({ ...readReportLinkContext(pathname, new URLSearchParams(search), today), shownRange }),
    [pathname, search, shownRange, today],
  );
}

/** A link to another report that keeps the range, team, time zone and currency of the open one. */
export function useReportLink(to: string): string;
export function useReportLink(to: string | undefined): string | undefined;
export function useReportLink(to: string | undefined): string | undefined {
  const context = useReportLinkContext();
  return useMemo(() => to && buildReportLink(to, context), [to, context]);
}
