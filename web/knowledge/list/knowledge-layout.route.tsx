/*
 * Frames the lists of an AI agent and of the Copilot alike: the dialogs lie beside the outlet,
 * which shows the list or the source open below `rootPath`. The route decides whose page it is.
 */
import type { RouteHandle } from "@/routing/titles/page-titles";
import { useKnowledgePage } from "../navigation/use-knowledge-page";
import { KnowledgeSourceOutlet } from "../source/KnowledgeSourceOutlet";
import { KnowledgeModals } from "../sources/KnowledgeModals";
import { useCloseKnowledgeModalOnLeave } from "./use-close-knowledge-modal-on-leave";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Knowledge | AI Agents", description: "Choose what an AI Agent knows." },
};

/** The knowledge page of an AI agent, or of the Copilot, with its dialogs and its open source. */
export default function KnowledgeLayout() {
  // Without an `agentId` in the route, the paths and the way back are the Copilot's.
  const { agentId, rootPath, navigateToKnowledgeRoot } = useKnowledgePage();
  useCloseKnowledgeModalOnLeave();
  return (
    <>
      <KnowledgeModals from={agentId ? "ai-agent" : "copilot"} />
      <KnowledgeSourceOutlet basePath={rootPath} onClose={navigateToKnowledgeRoot} />
    </>
  );
}
