/*
 * Serves the page with the list of mirrowes. The loader sets off the request for the stories, and
 * the page renders the list in a boundary that covers both waiting and failure. The button for a
 * new mirrowe is outside that boundary, so it stays in reach in either case.
 */
import { useNavigate } from "react-router";
import { Button } from "@/design-system/button/Button";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { EmptyState } from "@/design-system/empty-state/EmptyState";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { Page } from "@/design-system/page/Page";
import { reloadPage } from "@/foundation/stale-build/page-server";
import { Add } from "@/icons/lib/Add";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { mirroweStoriesListQuery } from "@/services/mirrowe/stories.list";
import { lacksPermission, Permission } from "@/services/permissions/permissions";
import { MirrowesList } from "./MirrowesList";
import { NEW_MIRROWE_PATH } from "./mirrowe-paths";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

/** The page shows what fails. */
export const loader = signedInLoader(async () => {
  // The layout redirects only when it renders, and loaders run before that. Without this check, a
  // user who lacks the permission would still cause the request.
  if (lacksPermission(Permission.ManageMirrowes)) return null;
  // Not awaited, so the page can open with its skeleton while the stories are on their way.
  void mirroweStoriesListQuery.prefetch();
  return null;
});

/**
 * Retry loads the whole page again, not just the list.
 */
const failure = (
  <EmptyState
    centered
    title="Oops!"
    description="An unexpected error occurred."
    actions={
      <Button kind="primary" onClick={reloadPage}>
        Retry
      </Button>
    }
  />
);

export default function MirrowesPage() {
  const navigate = useNavigate();
  const createButton = (
    <Button kind="primary" size="sm" icon={Add} onClick={() => navigate(NEW_MIRROWE_PATH)}>
      New mirrowe
    </Button>
  );
  return (
    <Page title="Mirrowes" width="wide" fill actions={createButton}>
      <ContentBoundary
        loadingFallback={<TableSkeleton rows={5} columns={4} size="large" withAvatar />}
        fallback={<div role="alert">{failure}</div>}
      >
        <MirrowesList />
      </ContentBoundary>
    </Page>
  );
}
