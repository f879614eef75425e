/*
 * Defines the route of the metrics breakdown: its title and description, its error screen and its
 * page. The page and the teammate directory around it sit inside the access check, whose fallback
 * for a denied feature redirects to the overview report.
 */
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { Redirect } from "@/routing/Redirect";
import { Permission } from "@/services/permissions/permissions";
import { QuintaroTeammateDirectory } from "../directories/ReportDirectories";
import { getReportHandle } from "../frame/create-report-route";
import { ReportErrorBoundary } from "../frame/ReportErrorBoundary";
import { getReportPath, ReportName } from "../report-names";
import { METRICS_BREAKDOWN_TITLE, MetricsBreakdownPage } from "./MetricsBreakdownPage";

export const handle = getReportHandle(METRICS_BREAKDOWN_TITLE, "Compare your key figures by day, week or month.");

/**
 * React Router looks for this export by name and renders it in place of the page, so it has to
 * bring the title itself.
 */
export function ErrorBoundary() {
  return <ReportErrorBoundary name={ReportName.MetricsBreakdown} title={METRICS_BREAKDOWN_TITLE} />;
}

export default function MetricsBreakdown() {
  return (
    <RestrictAccess
      featurePermission={Permission.AccessMetricsBreakdown}
      featureDeniedFallback={<Redirect to={getReportPath(ReportName.Overview)} />}
    >
      <QuintaroTeammateDirectory>
        <MetricsBreakdownPage />
      </QuintaroTeammateDirectory>
    </RestrictAccess>
  );
}
