/*
 * Serves an application's settings page. It leaves the missing cases to the widget, which renders
 * the redirect passed to it as fallback when the application or its settings are absent.
 */
import { appPaths } from "@/foundation/paths/app-paths";
import { Redirect } from "@/routing/Redirect";
import { PageMeta } from "@/routing/titles/PageMeta";
import type { RouteHandle } from "@/routing/titles/page-titles";
import type { MarketplaceApp } from "@/services/applications/applications.types";
import { getAppSlug } from "@/services/applications/installed-apps";
import { AppPage } from "./AppPage";
import { SettingsWidget } from "./SettingsWidget";
import { useAppOfRoute } from "./use-app-of-route";

/**
 * Left null because the title depends on the application, which is known only during render.
 */
export const handle: RouteHandle = { pageTitle: null };

const PAGE_TITLE = { title: "[:slug] settings | Apps", description: "Set up an app of your workspace." };

/** Without settings there is the application's overview, and without the application the list. */
function MissingSettings({ application }: { application: MarketplaceApp | null }) {
  return <Redirect to={application ? appPaths.getOverview(getAppSlug(application)) : appPaths.root} />;
}

export default function AppSettingsRoute() {
  const application = useAppOfRoute();
  // There is no early return here: AppPage passes its children through when the application is
  // null, so SettingsWidget still mounts and its fallback can redirect. Only the title has to be
  // guarded, as it reads the name.
  return (
    <AppPage application={application} view="settings">
      {application && <PageMeta pageTitle={PAGE_TITLE} customParams={{ slug: application.name }} />}
      <SettingsWidget application={application} fallback={MissingSettings} />
    </AppPage>
  );
}
