/*
 * Serves an application's overview page, or redirects to the root of the apps section when the
 * route matches no application.
 */
import { appPaths } from "@/foundation/paths/app-paths";
import { Redirect } from "@/routing/Redirect";
import { PageMeta } from "@/routing/titles/PageMeta";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { AppOverview } from "./AppOverview";
import { AppPage } from "./AppPage";
import { useAppOfRoute } from "./use-app-of-route";

/**
 * The title needs the application's name, which a static handle can't know, so PageMeta sets it
 * during render.
 */
export const handle: RouteHandle = { pageTitle: null };

/**
 * The slug placeholder is filled with the application's name, not with its slug from the address.
 */
const PAGE_TITLE = { title: "[:slug] | Apps", description: "See where to find an app of your workspace." };

export default function AppOverviewRoute() {
  const application = useAppOfRoute();
  if (!application) return <Redirect to={appPaths.root} />;
  return (
    <AppPage application={application} view="overview">
      <PageMeta pageTitle={PAGE_TITLE} customParams={{ slug: application.name }} />
      <AppOverview application={application} />
    </AppPage>
  );
}
