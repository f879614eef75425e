/*
 * Defines the route of the playbook page: its loader, its revalidation rule and the page itself.
 * The loader refreshes the workflow lists and fetches the summary, which the page then reads from
 * the same query. With no published skill the page shows the starter pack, otherwise the list.
 */
import { useState } from "react";
import { type ShouldRevalidateFunctionArgs, useLocation, useSearchParams } from "react-router";
import { Button } from "@/design-system/button/Button";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { Page } from "@/design-system/page/Page";
import { useMountEffect } from "@/foundation/react/use-mount-effect";
import { Add } from "@/icons/lib/Add";
import { getPreviousPathname, recordPathname } from "@/routing/sections/pathname-memory";
import { track } from "@/services/analytics/analytics.instance";
import { invalidateWorkflowLists } from "@/services/workflows/workflows.list";
import { workflowsSummaryQuery } from "@/services/workflows/workflows.summary";
import { getNavigationSource, getStateProperties } from "../navigation/playbook-analytics";
import { DraftSkills } from "../starter/DraftSkills";
import { StarterPack } from "../starter/StarterPack";
import { CreateSkillMenu, PromptCreateSkillMenu } from "./CreateSkillMenu";
import { PlaybookList } from "./PlaybookList";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

/** No push reports what has changed in the creator, and the summary decides what the page shows. */
export async function loader() {
  // Awaited before the fetch, so that the summary is requested after the lists have been
  // invalidated. A rejection of either call goes to the route's error boundary.
  await invalidateWorkflowLists();
  await workflowsSummaryQuery.fetch();
  return null;
}

/** The list's filters are in the URL. */
export const shouldRevalidate = ({ currentUrl, nextUrl }: ShouldRevalidateFunctionArgs) =>
  currentUrl.pathname !== nextUrl.pathname;

export default function PlaybookPage() {
  const { data: summary } = workflowsSummaryQuery.useSuspenseQuery();
  const { pathname } = useLocation();
  const [searchParams] = useSearchParams();
  /** Of the first skill. */
  const [prompt, setPrompt] = useState("");

  // Tracks one opening per mount, so changing a filter, which only alters the query, doesn't count
  // as another.
  useMountEffect(() => {
    recordPathname(pathname);
    const nav_source = getNavigationSource(searchParams.get("source"), getPreviousPathname());
    track().playbookOpened({ ...getStateProperties(summary), nav_source });
  });

  // Drafts don't count: with 0 published and 2 drafts, the starter pack appears with the drafts
  // below it.
  const hasNoList = summary.published === 0;
  const createButton = (
    <Button kind="primary" size="sm" icon={Add}>
      Create skill
    </Button>
  );
  // Used twice: as the action beside the list, and as the fallback when the menu that takes the
  // prompt can't be shown. Creating a skill thus stays possible. The prompt itself comes from the
  // starter pack through the page's state.
  const createMenu = <CreateSkillMenu trigger={createButton} />;
  return (
    <Page
      title="Playbook"
      width="wide"
      actions={
        hasNoList ? (
          <ContentBoundary fallback={createMenu}>
            <PromptCreateSkillMenu trigger={createButton} prompt={prompt} />
          </ContentBoundary>
        ) : (
          createMenu
        )
      }
    >
      {hasNoList ? <StarterPack onPromptChange={setPrompt} /> : <PlaybookList />}
      {hasNoList && summary.drafts > 0 && <DraftSkills />}
    </Page>
  );
}
