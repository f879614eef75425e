/*
 * Serves the page of one teammate: records are prefetched, permission is checked, and the details
 * are shown with a link back to the list. The list's search parameters travel along in this page's
 * URL, so that the link can restore them.
 */
import { type ShouldRevalidateFunction, useLocation, useParams, useRouteError } from "react-router";
import { Page } from "@/design-system/page/Page";
import { RestrictAccess } from "@/routing/access/RestrictAccess";
import { RouteErrorBoundary } from "@/routing/errors/RouteErrorBoundary";
import { Redirect } from "@/routing/Redirect";
import { useTeamManagementPaths } from "@/routing/team/use-team-management-paths";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { ME } from "@/services/accounts/accounts.instance";
import { SsoApiError, SsoApiErrorType } from "@/services/accounts/sso-api.error";
import { prefetchTeammates } from "../roles/use-teammate-records";
import { TeammateDetailsPage } from "./TeammateDetailsPage";
import { HIGHLIGHT_WORKING_HOURS } from "./teammate-tabs";

export const handle: RouteHandle = {
  pageTitle: { title: "Teammate profile | Settings", description: "Manage a teammate's profile, role and teams." },
};

export async function loader() {
  await prefetchTeammates();
  return null;
}

/**
 * The loader runs when the route is entered, but not again while it stays matched, for example
 * when only the search parameters change.
 */
export const shouldRevalidate: ShouldRevalidateFunction = () => false;

export default function TeammateDetailsLayout() {
  // Without an id in the URL the page shows the viewer. The id is also the page's `key`, so moving
  // to another teammate starts with fresh state instead of the previous teammate's edits.
  const { accountId = ME } = useParams();
  const paths = useTeamManagementPaths();
  const listParams = new URLSearchParams(useLocation().search);
  // This parameter is meant for the teammate's page and must not end up in the list's URL.
  listParams.delete(HIGHLIGHT_WORKING_HOURS);
  const to = listParams.size > 0 ? `${paths.teammates}?${listParams}` : paths.teammates;
  return (
    <RestrictAccess featurePermission="ViewTeammates" featureDeniedFallback={<Redirect to="/" />}>
      <Page title="Teammates" back={{ to, label: "Back to teammates" }}>
        <TeammateDetailsPage key={accountId} accountId={accountId} />
      </Page>
    </RestrictAccess>
  );
}

export function ErrorBoundary() {
  const error = useRouteError();
  const paths = useTeamManagementPaths();
  // An account that doesn't exist leads back to the list; other errors get the general error page.
  const isUnknown = error instanceof SsoApiError && error.errorType === SsoApiErrorType.ResourceNotFound;
  return isUnknown ? <Redirect to={paths.teammates} /> : <RouteErrorBoundary />;
}
