/*
 * Connects the Copilot's knowledge page to the router. The loader starts four queries and returns
 * at once, so navigation doesn't wait for them. The page then reads the same queries and suspends,
 * and meanwhile a skeleton stands in the same grid that the page uses.
 */
import { Suspense } from "react";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { internalAgentsQuery } from "@/services/ai-agents/internal-agents/internal-agents.list";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { systemAgentSourcesQuery } from "@/services/knowledge/assignment/system-agents";
import { hubSourcesQuery } from "@/services/knowledge/hub/hub-sources.list";
import { skillsQuery } from "@/services/knowledge/skills.list";
import { KnowledgeRootGrid } from "../list/KnowledgeRootGrid";
import { SourcesContentSkeleton } from "../sources/SourcesContentSkeleton";
import { CopilotKnowledgePage } from "./CopilotKnowledgePage";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Copilot | AI Agents", description: "Choose what the Copilot knows." },
};

/** Starts the requests side by side. The page shows what fails. */
export const loader = signedInLoader(async () => {
  // Suspending reads in one component run in turn, each stopping the render until it has data.
  // Without this head start the requests would follow one another. Awaiting them here would hold
  // back the skeleton.
  for (const query of [skillsQuery, hubSourcesQuery, systemAgentSourcesQuery]) void query.prefetch();
  void internalAgentsQuery.prefetch();
  return null;
});

export default function CopilotKnowledgeRoute() {
  return (
    <Suspense
      fallback={
        <KnowledgeRootGrid>
          <SourcesContentSkeleton />
        </KnowledgeRootGrid>
      }
    >
      <CopilotKnowledgePage />
    </Suspense>
  );
}
