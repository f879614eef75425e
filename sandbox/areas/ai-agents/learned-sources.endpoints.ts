/*
 * Lists what the AI agents have learned from, and adds a website to it. Adding first checks for a
 * duplicate and for unknown agents, and only then changes the workspace: it stores the source as
 * in progress, links it to the chosen agents and lets a timer complete it.
 */
import { z } from "zod";
import type { LearnedSource } from "@/services/knowledge/knowledge.types";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { httpUrl, strings } from "../../core/schemas";
import { notFound, ServiceError } from "../../core/service-error";
import { ruxoApi } from "../../services/ruxo";

const PATH = "/nlp-gateway/v3/ai-agents/skills";
const LEARNING_TIME = 1500;

export const endpoints = [
  ruxoApi.post(`${PATH}/list`, {
    body: z.object({ ids: strings.optional() }),
    response: wire<LearnedSource[]>(),
    // Without ids all sources are returned, while an empty array is truthy and so matches none.
    handle: ({ workspace, body: { ids } }) => workspace.learnedSources.filter(({ id }) => !ids || ids.includes(id)),
  }),

  ruxoApi.post(`${PATH}/add-url`, {
    body: z.object({ url: httpUrl, name: z.string().optional(), max_depth: z.int(), agent_ids: strings }),
    response: wire<LearnedSource>(),
    handle({ workspace: { learnedSources, aiAgents, internalAgents }, account, body }) {
      const { href, host } = new URL(body.url);
      if (learnedSources.some(({ url }) => url && new URL(url).href === href)) {
        throw new ServiceError("conflict", "This website is already added", { status: 409 });
      }
      const agents = [...aiAgents, ...internalAgents].filter(({ id }) => body.agent_ids.includes(id));
      // The Set counts a repeated id once: ["a", "a"] with agent “a” found gives 1 < 1, which
      // passes.
      if (agents.length < new Set(body.agent_ids).size) throw notFound("AI agent");
      const now = new Date().toISOString();
      const source: LearnedSource = {
        id: newId(),
        name: body.name ?? host,
        source_type: "URL",
        status: "IN_PROGRESS",
        created_at: now,
        updated_at: now,
        created_by: account.account_id,
        learned_at: null,
        url: href,
        depth: body.max_depth,
        agent_skills: [],
      };
      learnedSources.push(source);
      for (const agent of agents) agent.sources = [...(agent.sources ?? []), source.id];
      // The timer changes the stored object itself, so later lists show it as completed. With
      // unref, a pending timer doesn't keep the process running.
      setTimeout(() => {
        const learnedAt = new Date().toISOString();
        const changes = { status: "COMPLETED", updated_at: learnedAt, learned_at: learnedAt, page_count: 1 } as const;
        Object.assign(source, changes);
      }, LEARNING_TIME).unref();
      return source;
    },
  }),
];
