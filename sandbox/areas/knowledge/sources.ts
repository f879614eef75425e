/*
 * Shared rules for knowledge sources and the agents that use them: a permission check, lookups by
 * id, and the upkeep of the links between both. A link lives only on the agent, as a source id in
 * its `sources`; a source doesn't store its users. They are therefore worked out when a source is
 * prepared for a client, and deleting a source means clearing its id from the agents.
 */
import { AccountsScope } from "@/services/accounts/account-roles";
import type { Account } from "@/services/accounts/accounts.types";
import type { AiAgentRecord } from "@/services/ai-agents/ai-agents.types";
import type { LearnedSource } from "@/services/knowledge/knowledge.types";
import { forbidden, found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { getScopes } from "../../services/accounts";
import type { StoredLearnedSource } from "./knowledge.state";

/**
 * Passes by returning nothing and refuses by throwing, which is how endpoints use it as their
 * `authorize`.
 */
export function requireAiAgentsManager({ account }: { account: Account }): void {
  if (!getScopes(account).includes(AccountsScope.ManageAiAgents)) throw forbidden("Only admins may change AI agents");
}

export const findAiAgent = ({ aiAgents }: Workspace, id: string | undefined): AiAgentRecord =>
  found(
    aiAgents.find((agent) => agent.id === id),
    "AI agent",
  );

export const findLearnedSource = ({ learnedSources }: Workspace, id: string): StoredLearnedSource =>
  found(
    learnedSources.find((source) => source.id === id),
    "Source",
  );

export function toLearnedSource({ internalAgents }: Workspace, source: StoredLearnedSource): LearnedSource {
  // Takes out the fields kept for the sandbox alone. The rest is copied as it is, so a new
  // internal field of the stored source must be named here too or it ends up in the result.
  const { documents: _, removedDocumentIds: __, text: ___, ignoresRobots: ____, ...record } = source;
  const users = internalAgents.filter(({ sources }) => sources?.includes(source.id));
  return { ...record, agent_skills: users.map(({ agent_template }) => ({ agent_template_name: agent_template.name })) };
}

/** Gives a source to exactly these of the agents; their other sources stay. */
export function setAgentsOfSource(agents: { id: string; sources?: string[] }[], sourceId: string, agentIds: string[]) {
  for (const agent of agents) {
    const others = (agent.sources ?? []).filter((id) => id !== sourceId);
    // An agent whose list is already right keeps its array and order. Otherwise the source goes
    // last or is dropped: giving s2 to an agent with [s1] makes [s1, s2], and leaving that agent
    // out later makes [s1] again.
    if (agentIds.includes(agent.id) !== agent.sources?.includes(sourceId))
      agent.sources = agentIds.includes(agent.id) ? [...others, sourceId] : others;
  }
}

/** Takes a deleted source from every agent. */
export const forgetSource = ({ aiAgents, internalAgents }: Workspace, sourceId: string): void =>
  setAgentsOfSource([...aiAgents, ...internalAgents], sourceId, []);
