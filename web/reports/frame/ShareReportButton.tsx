/*
 * Builds the link at the moment of the click, from the search of the open page, and hands it to
 * `copyWithToast`. Time zone, dates and, where it applies, currency are written out even if the
 * page only used defaults.
 */
import { useSearchParams } from "react-router";
import { Button } from "@/design-system/button/Button";
import type { DateRange } from "@/foundation/format/date-range";
import { toShareableLink } from "@/foundation/links/normalize-url";
import { Share } from "@/icons/lib/Share";
import { copyWithToast } from "@/inbox/tickets/actions/copy-with-toast";
import { CURRENCY_PARAM, readPrimaryCurrency, readReportTimezone, TIMEZONE_PARAM } from "../filters/report-preferences";
import { toOverviewParams } from "../filters/use-overview-date-range";
import { CURRENCY_PATHS } from "../links/report-link";
import { getReportPath, ReportName, type RoutedReportName } from "../report-names";
import { SAVED_VIEW_PARAM } from "../saved-views/saved-view-params";

/** Copies a link that shows the same figures on another day and with other preferences. */
export function ShareReportButton({ reportName, range }: { reportName: RoutedReportName; range?: DateRange }) {
  const [current] = useSearchParams();

  function copyLink() {
    // A copy, so that the changes below don't reach the params of the open page.
    const params = new URLSearchParams(current);
    params.delete(SAVED_VIEW_PARAM);
    params.set(TIMEZONE_PARAM, readReportTimezone(current));
    const path = getReportPath(reportName);
    if (CURRENCY_PATHS.includes(path)) params.set(CURRENCY_PARAM, readPrimaryCurrency(current));
    const isOverview = reportName === ReportName.Overview;
    // The overview has date params of its own and always gets a custom range. Elsewhere the
    // range's fields become params as they are, such as `from=2024-03-11`, and without a range the
    // dates in the search stay.
    const days = isOverview ? toOverviewParams({ activeRange: "custom", customRange: range }) : range;
    for (const [name, value] of Object.entries(days ?? {})) if (value) params.set(name, String(value));
    void copyWithToast(toShareableLink(`${path}?${params}`), "Report link copied.");
  }

  return <Button kind="plain" size="sm" icon={Share} tooltipContent="Copy link to this report" onClick={copyLink} />;
}
