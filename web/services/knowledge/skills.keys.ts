import { AI_AGENTS_API } from "../ai-agents/ai-agents-api.constants";

/** The service calls a learned source a skill. */
export const skillsKeys = {
  list: [AI_AGENTS_API, "skills-list"],
  getSkill: (id: string | null) => [AI_AGENTS_API, "skills-list", id],
};
