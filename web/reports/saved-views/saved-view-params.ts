import { useSearchParams } from "react-router";
import { type ReportSavedView, useReportSavedViews } from "@/services/user-configuration/report-views";
import { FILTER_PARAMS, readFilterParams, writeFilterParams } from "../filters/filter-params";

export const SAVED_VIEW_PARAM = "saved_view";

/** These choose what a report shows, rather than narrowing it. */
const DISPLAY_PARAMS = ["form_type", "funnel_log_scale"];

/** The filters as a query string. Equal filters give equal text, in whatever order they were chosen. */
export function normalizeFilterParams(params: URLSearchParams): string {
  const entries = [...writeFilterParams(new URLSearchParams(), readFilterParams(params))];
  return new URLSearchParams(entries.sort()).toString();
}

export const hasFiltersSet = (params: URLSearchParams): boolean =>
  [...new URLSearchParams(normalizeFilterParams(params)).keys()].some((name) => !DISPLAY_PARAMS.includes(name));

/** The link that opens a view. Of the given parameters, those that aren't filters stay. */
export function getSavedViewLink({ id, reportPath, searchQuery }: ReportSavedView, current?: URLSearchParams): string {
  const kept = [...(current ?? [])].filter(([name]) => !FILTER_PARAMS.includes(name));
  const params = new URLSearchParams([...new URLSearchParams(searchQuery), ...kept]);
  params.set(SAVED_VIEW_PARAM, id);
  return `${reportPath}?${params}`;
}

export function useCurrentSavedView(): ReportSavedView | undefined {
  const [params] = useSearchParams();
  return useReportSavedViews().find(({ id }) => id === params.get(SAVED_VIEW_PARAM));
}
