/*
 * Checks that the agent has the file, then loads what the view needs before the route renders. The
 * loader returns no data of its own: the view and its details read the same queries by the same
 * ids.
 */
import { redirect, useParams } from "react-router";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import { signedInLoader } from "@/services/auth/signed-in-loader";
import { getKnowledgeRootPath } from "@/services/knowledge/knowledge-paths";
import { skillQuery } from "@/services/knowledge/skills.get";
import { documentQuery } from "@/services/knowledge/structure/source-document.get";
import { structureQuery } from "@/services/knowledge/structure/source-structure.get";
import { RouteSource } from "../RouteSource";
import { FileDocumentModalView } from "./FileDocumentModalView";

export { LearnedSourceErrorBoundary as ErrorBoundary } from "../PreviewErrorBoundary";
export { SOURCE_HANDLE as handle } from "../RouteSource";

/**
 * Missing params become empty strings, which keeps the queries' arguments typed as strings.
 */
export const loader = signedInLoader(async ({ params: { agentId, id = "", documentId = "" } }) => {
  // A path without `agentId`, such as the Copilot's, has no agent to check against. The check
  // comes first so that nothing of the file is requested for an agent that lacks it.
  if (agentId && !(await aiAgentQuery.ensure(agentId)).sources.includes(id))
    return redirect(getKnowledgeRootPath(agentId));
  // Started together, so the wait is that of the slowest. One failure rejects the loader, and the
  // route's error boundary takes over.
  await Promise.all([
    documentQuery.ensure({ documentId, sourceId: id }),
    skillQuery.ensure(id),
    structureQuery.ensure(id),
  ]);
  // The route doesn't use loader data.
  return null;
});

export default function FileDocumentRoute() {
  const { documentId = "" } = useParams();
  return <RouteSource render={(id) => <FileDocumentModalView id={id} documentId={documentId} />} />;
}
