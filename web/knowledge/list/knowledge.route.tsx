/*
 * Shows the list of one AI agent. The loader only starts the requests, and the page then suspends
 * on what hasn't arrived, with a skeleton in the same grid as its fallback.
 */
import { Suspense } from "react";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { hubSourcesQuery } from "@/services/knowledge/hub/hub-sources.list";
import { skillsQuery } from "@/services/knowledge/skills.list";
import { SourcesContentSkeleton } from "../sources/SourcesContentSkeleton";
import { KnowledgeRootGrid } from "./KnowledgeRootGrid";
import { KnowledgeTabPage } from "./KnowledgeTabPage";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

/** Starts the requests side by side. The page shows what fails. */
export const loader = signedInLoader(async ({ params: { agentId = "" } }) => {
  // Not awaited: otherwise the navigation would wait for the slowest answer and the skeleton would
  // come too late to be of use.
  for (const query of [skillsQuery, hubSourcesQuery]) void query.prefetch();
  void aiAgentQuery.prefetch(agentId);
  return null;
});

export default function KnowledgeRoute() {
  return (
    <Suspense
      fallback={
        <KnowledgeRootGrid>
          <SourcesContentSkeleton />
        </KnowledgeRootGrid>
      }
    >
      <KnowledgeTabPage />
    </Suspense>
  );
}
