/*
 * Serves the overview page and starts loading its data before it renders. The loader and the
 * component both turn the URL's date range and time zone into a request through `resolveOverview`,
 * so the component's query can pick up what the loader prefetched. The resulting query is handed
 * to the body, while the filter shows its loading state.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { useLocation } from "react-router";
import { useCurrentDate } from "@/foundation/react/use-current-date";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { Product } from "@/services/accounts/products/products";
import { track } from "@/services/analytics/analytics.instance";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { dashboardOverviewQuery } from "@/services/reports/dashboard-overview.get";
import type { DashboardRequest } from "@/services/reports/reports.types";
import { ReportsBannerPortal } from "../banners/ReportsBannerPortal";
import { formatRange } from "../filters/bar/RangeCalendar";
import { resolveDateRangePreset } from "../filters/date-range-presets";
import { readReportTimezone, useReportTimezone } from "../filters/report-preferences";
import {
  type OverviewDateRange,
  readOverviewDateRange,
  useOverviewDateRange,
} from "../filters/use-overview-date-range";
import { getReportHandle } from "../frame/create-report-route";
import { ReportErrorBoundary } from "../frame/ReportErrorBoundary";
import { ReportFrame } from "../frame/ReportFrame";
import { buildPeriodRequests } from "../query/report-range";
import { ReportName } from "../report-names";
import { OverviewBody } from "./OverviewBody";
import { OverviewDateRangeFilter } from "./OverviewDateRangeFilter";
import { OverviewMobilePromoBanner } from "./promo/OverviewMobilePromoBanner";

const TITLE = "Overview";

/**
 * The loader and the component must build equal requests; a difference in any part would mean a
 * second fetch under another key. `today` defaults to the date in the report's time zone, which
 * can differ from the browser's.
 */
function resolveOverview(
  { activeRange, customRange }: OverviewDateRange,
  timezone: string,
  today = Temporal.Now.plainDateISO(timezone),
) {
  const { currentPeriod, previousPeriod } = resolveDateRangePreset(activeRange, customRange, today);
  const data_ranges = buildPeriodRequests(currentPeriod, previousPeriod, timezone);
  const request: DashboardRequest = { distribution: "day", timezone, data_ranges };
  return { currentPeriod, request };
}

export const handle = getReportHandle(TITLE, "See your key figures at a glance.");

export function loader({ request }: { request: Request }) {
  // Without this permission nothing is requested.
  if (lacksPermission(Permission.MessagingModuleAccess)) return null;
  const params = new URL(request.url).searchParams;
  const overview = resolveOverview(readOverviewDateRange(params), readReportTimezone(params));
  // Not awaited, so navigation doesn't wait for the figures.
  void dashboardOverviewQuery.prefetch(overview.request);
  return null;
}

export function ErrorBoundary() {
  return <ReportErrorBoundary name={ReportName.Overview} title={TITLE} />;
}

/**
 * `Overview` is a separate component so that its hooks run only when `RestrictAccess` renders it.
 */
export default function OverviewRoute() {
  return (
    <RestrictAccess product={Product.Quintaro} header={TITLE}>
      <Overview />
    </RestrictAccess>
  );
}

function Overview() {
  const { pathname: path, state } = useLocation();
  const [timezone] = useReportTimezone();
  // Presets are relative to this date, so a new day changes the request.
  const { date: today } = useCurrentDate(timezone);
  const { currentPeriod, request } = resolveOverview(useOverviewDateRange(), timezone, today);
  // While another range loads, the previous figures stay on screen as placeholder data;
  // `isFetching` tells the filter that they are being replaced.
  const query = dashboardOverviewQuery.useQuery(request, {
    placeholderData: keepPreviousData,
  });
  // Reported once per mount, not on each change of range. Without a referrer the property is left
  // out instead of being sent as undefined.
  useMountEffect(() => {
    const referrer = state?.referring_location;
    track().reportsOverviewOpened({ path, ...(referrer && { referring_location: referrer }) });
  });

  return (
    <ReportFrame
      title={TITLE}
      description={formatRange(currentPeriod, today)}
      reportName={ReportName.Overview}
      shareRange={currentPeriod}
      rightNode={
        <OverviewDateRangeFilter
          today={today}
          isLoading={query.isFetching}
          onSelect={(reports_period) => track().reportsOverviewPeriodChanged({ path, reports_period })}
        />
      }
    >
      <ReportsBannerPortal portalId="content-top" />
      <OverviewMobilePromoBanner />
      <OverviewBody {...{ query, timezone }} />
    </ReportFrame>
  );
}
