import { noop } from "@/foundation/async/noop";
import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import type { AiAgent, AiAgentRecord, AiAgentSkill, AiAgentSkillSlug } from "../ai-agents.types";
import { aiAgentsClient } from "./agents.instance";
import { aiAgentsKeys } from "./agents.keys";

interface SkillId {
  agentId: string;
  slug: AiAgentSkillSlug;
}

/** One skill of an agent, cached separately so that changing it doesn't touch the agent; null if the agent lacks it. */
export const aiAgentSkillQuery = createEntityQuery<AiAgentSkill | null, SkillId>({
  getKey: ({ agentId, slug }) => aiAgentsKeys.getAgentSkill(agentId, slug),
  fetch: async ({ agentId, slug }) => (await unwrap(aiAgentsClient().get({ id: agentId }))).skills[slug] ?? null,
  freshness: "listed",
});

/** Caches a record's skills separately and returns the agent in its cached form. */
export function splitAiAgent({ skills, ...agent }: AiAgentRecord): AiAgent {
  const slugs = Object.keys(skills) as AiAgentSkillSlug[];
  for (const slug of slugs) aiAgentSkillQuery.set({ agentId: agent.id, slug }, skills[slug] ?? null);
  return { ...agent, skills: slugs };
}

export const aiAgentQuery = createEntityQuery<AiAgent>({
  getKey: aiAgentsKeys.getAgent,
  fetch: async (id) => splitAiAgent(await unwrap(aiAgentsClient().get({ id }))),
  freshness: "minute",
});

/** Refetches fields that the service recomputes; keeps the cached record if that fails. */
export const refreshAiAgent = (id: string): Promise<unknown> => aiAgentQuery.fetch(id).catch(noop);
