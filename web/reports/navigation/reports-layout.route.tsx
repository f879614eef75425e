import { Outlet, type ShouldRevalidateFunction } from "react-router";
import { SectionLayout } from "@/design-system/app-frame/SectionLayout";
import { useTrackSectionNavigation } from "@/routing/sections/use-track-section-navigation";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { salesStatusQuery, topicsStatusQuery } from "@/services/reports/organization-status.get";
import { loadReportSavedViews } from "@/services/user-configuration/report-views";
import { ReportsSideNavigation } from "./ReportsSideNavigation";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = { pageTitle: { title: "Reports", description: "See how your business is doing." } };

export async function loader() {
  // What decides on the navigation's entries and their order, which would otherwise change in front of the user.
  const hasChats = !lacksPermission(Permission.MessagingModuleAccess);
  const statuses = hasChats ? [salesStatusQuery, topicsStatusQuery] : [];
  await Promise.all([loadReportSavedViews(), ...statuses.map((query) => query.prefetch())]);
  return null;
}

/** Every filter change is a navigation, and none of them should wait for the saved views. */
export const shouldRevalidate: ShouldRevalidateFunction = () => false;

export default function ReportsLayout() {
  useTrackSectionNavigation("reports", { includeSearch: true });
  return (
    <SectionLayout sideNavigation={<ReportsSideNavigation />}>
      <Outlet />
    </SectionLayout>
  );
}
