import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";

/** The same page of another agent, or the section's first page without one. What a link wanted to activate is dropped. */
export function replaceAgentInPath(path: string, agentId: string | null): string {
  const { pathname, searchParams } = new URL(path, "https://-");
  const paths = getAiAgentPaths();
  const rest = pathname.slice(paths.base.length).split("/").slice(2).join("/");
  searchParams.delete("activate");
  return (agentId ? paths.agent(agentId, rest) : paths.section) + (searchParams.size > 0 ? `?${searchParams}` : "");
}
