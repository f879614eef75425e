import { useQueries } from "@tanstack/react-query";
import { aiAgentQuery, aiAgentSkillQuery } from "./agents.get";

/** How many of an AI agent's built-in skills are on. Skills are cached with their agent, so none is fetched. */
export function useEnabledSkillsCount(agentId: string): number {
  const slugs = aiAgentQuery.useQuery(agentId).data?.skills ?? [];
  const skills = useQueries({
    queries: slugs.map((slug) => ({ ...aiAgentSkillQuery.getOptions({ agentId, slug }), enabled: false })),
  });
  return skills.filter(({ data }) => data?.enabled).length;
}
