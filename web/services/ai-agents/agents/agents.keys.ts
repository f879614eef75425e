import type { QueryKey } from "@tanstack/react-query";
import type { AiAgentSkillSlug, KnowledgeQuestionsRequest } from "../ai-agents.types";
import { PUBLIC_AI_AGENTS_API } from "../ai-agents-api.constants";

const list = [PUBLIC_AI_AGENTS_API, "agents-list"];

/** The mutations whose responses replace a cached agent. */
export const AI_AGENT_CHANGES = "ai-agent-changes";

/** Whether a key that begins like the list's belongs to the list, an agent or a skill, not to generated questions. */
export const isAiAgentKey = (key: QueryKey): boolean => key.length <= 3 || key[3] === "skill";

export const aiAgentsKeys = {
  list,
  getAgent: (id: string | null) => [...list, id],
  getAgentSkill: (id: string | null, slug: AiAgentSkillSlug | null) => [...list, id, "skill", slug],
  generateWebsiteQuestions: (id: string) => [...list, "generate-website-questions", id],
  generateKnowledgeQuestions: (request: KnowledgeQuestionsRequest) => [...list, "knowledge-questions", request],
  patch: [PUBLIC_AI_AGENTS_API, "agents-patch"],
  delete: [PUBLIC_AI_AGENTS_API, "agents-delete"],
};
