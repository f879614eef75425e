import { union } from "es-toolkit";
import { unwrap, unwrapDeletion } from "@/foundation/http/api-client";
import { HttpStatus } from "@/foundation/http/http-status";
import { createMutationHook } from "@/foundation/query/resource";
import { aiAgentQuery } from "../ai-agents/agents/agents.get";
import { internalAgentsQuery } from "../ai-agents/internal-agents/internal-agents.list";
import { isSameWebsite } from "../websites/ensure-website-has-https";
import { systemAgentsOfSourceQuery, updateSystemAgentsOfSource } from "./assignment/system-agents";
import { findUnusedSources } from "./find-unused-sources";
import type { LearnedSource, NewWebsiteSource } from "./knowledge.types";
import { readLearnedSource } from "./read-sources";
import { skillsClient } from "./skills.instance";
import { skillsQuery } from "./skills.list";

interface NewWebsite {
  data: NewWebsiteSource;
  /** The AI agent that gets the website afterwards. */
  agentId?: string;
}

/** Gives a known website to the internal agents that ask for it. Returns whether one of them, or the AI agent, lacked it. */
async function shareWebsite(sourceId: string, { data, agentId }: NewWebsite): Promise<boolean> {
  if (agentId) return !(await aiAgentQuery.fetch(agentId)).sources.includes(sourceId);
  const current = await systemAgentsOfSourceQuery.fetch(sourceId);
  const agents = union(current, data.agent_ids);
  if (agents.length === current.length) return false;
  await updateSystemAgentsOfSource({ source_id: sourceId, agents });
  return true;
}

/**
 * The service knows each website once. One that others have learned is shared with the agent. An attempt that was cut off
 * before an agent got the website leaves it in no list, where nobody can delete it: such a remainder makes way.
 */
async function addWebsite(website: NewWebsite): Promise<LearnedSource & { isShared?: boolean }> {
  const { data } = website;
  const { result, error } = await skillsClient().addUrl(data);
  if (!error) return result;
  if (error.status !== HttpStatus.Conflict) throw error;
  const isSame = (id: string) => isSameWebsite(readLearnedSource(id)?.url ?? "", data.url);
  const knownIds = (await skillsQuery.fetch()).filter(isSame);
  const { learned: remainders } = await findUnusedSources(knownIds);
  if (remainders.length === 0) {
    const known = knownIds[0] === undefined ? undefined : readLearnedSource(knownIds[0]);
    if (known && (await shareWebsite(known.id, website))) return { ...known, isShared: true };
    throw error;
  }
  for (const id of remainders) await unwrapDeletion(skillsClient().remove({ id }));
  return unwrap(skillsClient().addUrl(data));
}

/** Lets agents learn a website. */
export const useAddWebsiteSource = createMutationHook({
  mutationFn: addWebsite,
  onSuccess: () => Promise.all([skillsQuery.invalidate(), internalAgentsQuery.invalidate()]),
});
