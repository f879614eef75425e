/*
 * Guards and prepares the qualification settings page. The loader checks the feature flag, starts
 * the page's queries without waiting for them, and returns the report request that the component
 * hands to the page.
 */
import { redirect, useLoaderData } from "react-router";
import { QualificationSettingsPage } from "@/customers/qualification/QualificationSettingsPage";
import { currentTimeZone } from "@/foundation/format/date.convert";
import { SettingsPaths } from "@/foundation/paths/settings-paths";
import { RestrictSettings } from "@/routing/access/RestrictSettings";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { customerPropertyDefinitionsQuery } from "@/services/customer-data/list-customer-property-definitions";
import { segmentDefinitionsQuery } from "@/services/customer-data/segments/segments.list";
import { contactForms } from "@/services/fernholt/contact-forms/contact-forms.list";
import { FeatureFlag, featureQuery } from "@/services/flags/features.list";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { dashboardOverviewQuery } from "@/services/reports/dashboard-overview.get";
import { lastFullWeekReportRequest } from "./last-full-week";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Qualification | Settings", description: "Define what makes a lead qualified." },
};

async function qualificationSettingsLoader() {
  // This is the only step that is awaited. It comes first so that nothing is fetched for a
  // workspace without the feature.
  if (!(await featureQuery.ensure(FeatureFlag.QualificationSettings))) throw redirect(SettingsPaths.ROOT);
  // Prefetches run side by side and aren't awaited, so navigation doesn't wait for the slowest
  // list.
  for (const query of [segmentDefinitionsQuery, customerPropertyDefinitionsQuery, contactForms.list, aiAgentsQuery])
    void query.prefetch();
  const timeZone = currentTimeZone();
  // Today is taken in the same time zone as the report, as the date can differ between zones at
  // the same moment.
  const reportRequest = lastFullWeekReportRequest(timeZone, Temporal.Now.plainDateISO(timeZone), navigator.language);
  // The report is prefetched only for users with messaging access, but the request is returned
  // either way, because the page takes it as a prop.
  if (!lacksPermission(Permission.MessagingModuleAccess)) void dashboardOverviewQuery.prefetch(reportRequest);
  return { reportRequest };
}

export const loader = qualificationSettingsLoader;

export default function QualificationRoute() {
  const { reportRequest } = useLoaderData<typeof loader>();
  return (
    <RestrictSettings>
      <QualificationSettingsPage reportRequest={reportRequest} />
    </RestrictSettings>
  );
}
