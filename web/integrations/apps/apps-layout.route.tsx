/*
 * Lays out the apps section with a side navigation of applications beside the current page. The
 * loader waits for the installed applications before the section renders, and the navigation then
 * takes its entries from its own hook rather than from loader data.
 */
import { Link, Outlet, useParams } from "react-router";
import { SectionLayout } from "@/design-system/app-frame/SectionLayout";
import { SideNavigation } from "@/design-system/side-navigation/SideNavigation";
import { SideNavigationGroup } from "@/design-system/side-navigation/SideNavigationGroup";
import { SideNavigationItem } from "@/design-system/side-navigation/SideNavigationItem";
import { appPaths } from "@/foundation/paths/app-paths";
import { Apps } from "@/icons/lib/Apps";
import { ensureInstalledApplications } from "@/services/applications/applications.list-installed";
import { getAppSlug } from "@/services/applications/installed-apps";
import { useTrackIntegrationsSectionOpened } from "../use-track-integrations-analytics";
import { useSideNavigationApps } from "./side-navigation-apps";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

/**
 * Returns null because the wait is the point: nothing here reads the loader's result. A failure
 * rejects the loader, which brings up the error boundary exported above.
 */
export async function loader(): Promise<null> {
  await ensureInstalledApplications();
  return null;
}

function AppsNavigation() {
  // Read from the address, so it is undefined on a route without a slug, and then no entry is
  // marked as active.
  const { slug: current } = useParams();
  return (
    <SideNavigation title="Apps" customFooter={null}>
      <SideNavigationGroup label={null}>
        {useSideNavigationApps().map((application) => {
          // Links are built from the slug, but an address may also carry the application's id, so
          // the entry counts as active on a match with either one.
          const slug = getAppSlug(application);
          return (
            <SideNavigationItem
              key={application.id}
              as={Link}
              to={appPaths.getOverview(slug)}
              label={application.name}
              leftNode={{ kind: "icon", source: Apps }}
              active={slug === current || application.id === current}
            />
          );
        })}
      </SideNavigationGroup>
    </SideNavigation>
  );
}

/**
 * Tracked in the layout, which stays mounted while the user moves between its child pages.
 */
export default function AppsLayout() {
  useTrackIntegrationsSectionOpened("apps");
  return (
    <SectionLayout sideNavigation={<AppsNavigation />}>
      <Outlet />
    </SectionLayout>
  );
}
