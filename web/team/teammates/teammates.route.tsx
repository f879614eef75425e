/*
 * Defines the route of the teammates page, with the list beside a details panel for the teammate
 * whose id is in the path. The loader fetches the records ahead of rendering, and the access check
 * around the layout redirects to the start page without the ViewTeammates permission.
 */
import { type ShouldRevalidateFunction, useParams } from "react-router";
import { Person } from "@/icons/lib/Person";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { Redirect } from "@/routing/Redirect";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { TeamListLayout } from "../list-frame/TeamListLayout";
import { prefetchTeammates } from "../roles/use-teammate-records";
import { TeammateDetailsPanel } from "./panel/TeammateDetailsPanel";
import { TeammatesList } from "./TeammatesList";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Teammates | Settings", description: "Invite teammates and manage their access." },
};

/**
 * Only warms up the records; null is returned because the layout takes nothing from the loader.
 */
export async function loader() {
  await prefetchTeammates();
  return null;
}

/**
 * Filters and search live in the URL, and React Router would by default run the loader again
 * whenever the query changes.
 */
export const shouldRevalidate: ShouldRevalidateFunction = () => false;

/**
 * The id is undefined when the path names nobody. Frame, list and panel all receive the same one,
 * so they agree on the selection.
 */
export default function TeammatesLayout() {
  const { id } = useParams();
  const paths = useTeamManagementPaths();
  return (
    <RestrictAccess featurePermission="ViewTeammates" featureDeniedFallback={<Redirect to="/" />}>
      <TeamListLayout
        panelId="teammates-details"
        listPath={paths.teammates}
        selectedId={id}
        list={<TeammatesList selectedId={id} />}
        detailsLabel="Teammate"
        detailsIcon={Person}
        details={<TeammateDetailsPanel id={id} />}
      />
    </RestrictAccess>
  );
}
