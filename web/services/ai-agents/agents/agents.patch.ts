import { keyBy } from "es-toolkit";
import { rebaseFields } from "@/foundation/changes/rebase-update";
import { unwrap } from "@/foundation/http/api-client";
import { createMutationHook } from "@/foundation/query/resource";
import type { AiAgent, AiAgentChanges, AiAgentRecord, AiAgentSkill } from "../ai-agents.types";
import { aiAgentQuery, aiAgentSkillQuery, refreshAiAgent, splitAiAgent } from "./agents.get";
import { aiAgentsClient } from "./agents.instance";
import { AI_AGENT_CHANGES, aiAgentsKeys } from "./agents.keys";

export const cacheAiAgent = (agent: AiAgentRecord): void => aiAgentQuery.set(agent.id, splitAiAgent(agent));

/** A skill is replaced whole, so its changes are made to the one that is stored by now. */
async function rebaseSkill(agentId: string, skill: AiAgentSkill, opened?: AiAgentSkill): Promise<AiAgentSkill> {
  const id = { agentId, slug: skill.slug };
  const cached = aiAgentSkillQuery.read(id);
  if (!cached) return skill;
  const read = { ...cached, ...opened, settings: { ...cached.settings, ...opened?.settings } };
  const stored = (await aiAgentSkillQuery.fetch(id)) ?? cached;
  return { ...stored, ...rebaseFields(read, skill, stored, `${agentId} ${skill.slug}`) };
}

interface AgentPatch {
  data: AiAgentChanges;
  /** The changed fields as the user has opened them, for an editor that doesn't follow the stored ones. */
  opened?: Partial<AiAgent>;
  /** Likewise, the one skill that a form has changed. */
  openedSkill?: AiAgentSkill;
}

export const usePatchAiAgent = createMutationHook({
  mutationKey: aiAgentsKeys.patch,
  scope: AI_AGENT_CHANGES,
  async mutationFn({ data: { id, skills, ...fields }, opened, openedSkill }: AgentPatch) {
    const changes = await aiAgentQuery.rebase(id, fields, opened);
    const changedSkills = await Promise.all(
      Object.values(skills ?? {}).map((skill) => rebaseSkill(id, skill, openedSkill)),
    );
    return unwrap(
      aiAgentsClient().patch({ ...changes, id, ...(skills && { skills: keyBy(changedSkills, ({ slug }) => slug) }) }),
    );
  },
  async onSuccess(agent, { data }) {
    // Changing the languages changes the agent's generated description.
    if (data.language_codes) await refreshAiAgent(agent.id);
    cacheAiAgent(agent);
  },
});
