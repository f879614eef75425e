import { noop } from "@/foundation/async/noop";
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { aiAgentsClient } from "./agents.instance";
import { aiAgentsKeys } from "./agents.keys";
import type { AiAgent, AiAgentRecord, AiAgentSkill, AiAgentSkillSlug } from "./ai-agents.types";

interface SkillId {
  agentId: string;
  slug: AiAgentSkillSlug;
}

/** One skill of an agent, so that a change of it doesn't touch the agent; null for one that the agent lacks. */
export const aiAgentSkillQuery = createEntityQuery<AiAgentSkill | null, SkillId>({
  getKey: ({ agentId, slug }) => aiAgentsKeys.getAgentSkill(agentId, slug),
  fetch: async ({ agentId, slug }) => (await unwrap(aiAgentsClient().get({ id: agentId }))).skills[slug] ?? null,
});

/** Caches the skills of a record, and gives the agent as it is cached itself. */
export function splitAiAgent({ skills, ...agent }: AiAgentRecord): AiAgent {
  const slugs = Object.keys(skills) as AiAgentSkillSlug[];
  for (const slug of slugs) aiAgentSkillQuery.set({ agentId: agent.id, slug }, skills[slug] ?? null);
  return { ...agent, skills: slugs };
}

export const aiAgentQuery = createEntityQuery<AiAgent>({
  getKey: aiAgentsKeys.getAgent,
  fetch: async (id) => splitAiAgent(await unwrap(aiAgentsClient().get({ id }))),
});

/** Reads again what the service has worked out anew; what it has written before stays where that fails. */
export const refreshAiAgent = (id: string): Promise<unknown> => aiAgentQuery.fetch(id).catch(noop);
