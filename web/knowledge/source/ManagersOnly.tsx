import type { ReactNode } from "react";
import { Redirect } from "@/routing/Redirect";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { useKnowledgePage } from "../navigation/use-knowledge-page";

/** Leads teammates who may not add sources back to the list. */
export function ManagersOnly({ children }: { children: ReactNode }) {
  const { rootPath } = useKnowledgePage();
  return useCanManageAiAgents() ? children : <Redirect to={rootPath} />;
}
