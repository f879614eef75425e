/*
 * Links knowledge sources to agents from both directions. The agents/sources routes start from one
 * agent in `aiAgents` and add or remove a batch of sources, while the system-agents routes work on
 * `internalAgents`, listing their sources or setting which agents hold one source. All of them
 * work directly on the workspace's agent objects, so a change shows in the next request. Routes
 * that hand out a source first check that it exists; removal skips that check.
 */
import { z } from "zod";
import { wire } from "../../core/endpoint";
import { strings } from "../../core/schemas";
import { notFound } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { ruxoApi } from "../../services/ruxo";
import { findAiAgent, requireAiAgentsManager, setAgentsOfSource } from "./sources";

const AGENT_SOURCES = "/nlp-gateway/v3/agents/sources";
const SYSTEM_AGENTS = "/nlp-gateway/v3/system-agents";

const agentSources = z.object({ id: z.string(), sources: strings });
const assignment = z.object({ source_id: z.string(), agents: strings });

function requireSources({ learnedSources, hubSources }: Workspace, ids: string[]): void {
  // Learned and hub sources count alike. One unknown id rejects the whole request, and callers
  // check before they write, so nothing is half applied.
  const known = new Set([...learnedSources, ...hubSources].map(({ id }) => id));
  if (ids.some((id) => !known.has(id))) throw notFound("Source");
}

export const endpoints = [
  ruxoApi.post(`${AGENT_SOURCES}/add`, {
    authorize: requireAiAgentsManager,
    body: agentSources,
    handle({ workspace, body: { id, sources } }) {
      const agent = findAiAgent(workspace, id);
      requireSources(workspace, sources);
      // The set keeps first occurrences in order: [a, b] plus [b, c] gives [a, b, c], so repeating
      // a request changes nothing.
      agent.sources = [...new Set([...agent.sources, ...sources])];
    },
  }),

  ruxoApi.post(`${AGENT_SOURCES}/remove`, {
    authorize: requireAiAgentsManager,
    body: agentSources,
    handle({ workspace, body: { id, sources } }) {
      const agent = findAiAgent(workspace, id);
      // Ids the agent doesn't have are ignored, so a source that is already gone can still be
      // sent.
      agent.sources = agent.sources.filter((sourceId) => !sources.includes(sourceId));
    },
  }),

  ruxoApi.post(`${SYSTEM_AGENTS}/list-sources`, {
    response: wire<Record<string, { id: string }[]>>(),
    // Keyed by agent id; an agent without a source list still appears, with an empty array.
    handle: ({ workspace }) =>
      Object.fromEntries(
        workspace.internalAgents.map(({ id, sources = [] }) => [id, sources.map((source) => ({ id: source }))]),
      ),
  }),

  ruxoApi.post(`${SYSTEM_AGENTS}/update-sources`, {
    authorize: requireAiAgentsManager,
    body: assignment,
    response: wire<z.output<typeof assignment>>(),
    handle({ workspace, body }) {
      requireSources(workspace, [body.source_id]);
      // `agents` is the complete list of holders, not an addition: an internal agent left out of
      // it loses the source.
      setAgentsOfSource(workspace.internalAgents, body.source_id, body.agents);
      return body;
    },
  }),
];
