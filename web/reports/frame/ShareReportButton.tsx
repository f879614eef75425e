import { useSearchParams } from "react-router";
import { Button } from "@/design-system/button/Button";
import type { DateRange } from "@/foundation/format/date-range";
import { toShareableLink } from "@/foundation/links/normalize-url";
import { Share } from "@/icons/lib/Share";
import { copyWithToast } from "@/inbox/tickets/actions/copy-with-toast";
import { readReportTimezone, TIMEZONE_PARAM } from "../filters/report-preferences";
import { toOverviewParams } from "../filters/use-overview-date-range";
import { getReportPath, ReportName, type RoutedReportName } from "../report-names";
import { SAVED_VIEW_PARAM } from "../saved-views/saved-view-params";

/** Copies a link that shows the same figures on another day and in another time zone. */
export function ShareReportButton({ reportName, range }: { reportName: RoutedReportName; range?: DateRange }) {
  const [current] = useSearchParams();

  function copyLink() {
    const params = new URLSearchParams(current);
    params.delete(SAVED_VIEW_PARAM);
    params.set(TIMEZONE_PARAM, readReportTimezone(current));
    const isOverview = reportName === ReportName.Overview;
    const days = isOverview ? toOverviewParams({ activeRange: "custom", customRange: range }) : range;
    for (const [name, value] of Object.entries(days ?? {})) if (value) params.set(name, String(value));
    void copyWithToast(toShareableLink(`${getReportPath(reportName)}?${params}`), "Report link copied.");
  }

  return <Button kind="plain" size="sm" icon={Share} tooltipContent="Copy link to this report" onClick={copyLink} />;
}
