import { useQueries } from "@tanstack/react-query";
import { chatSkillsSummaryQuery } from "../../workflows/workflows.summary";
import { aiAgentQuery, aiAgentSkillQuery } from "./agents.get";

/** How many of an AI agent's skills are on. The built-in ones are cached with their agent, so none of them is fetched. */
export function useEnabledSkillsCount(agentId: string): number {
  const slugs = aiAgentQuery.useQuery(agentId).data?.skills ?? [];
  const skills = useQueries({
    queries: slugs.map((slug) => ({ ...aiAgentSkillQuery.getOptions({ agentId, slug }), enabled: false })),
  });
  const customCount = chatSkillsSummaryQuery.useQuery().data?.chat_skills[agentId]?.active ?? 0;
  return skills.filter(({ data }) => data?.enabled).length + customCount;
}
