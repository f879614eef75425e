/*
 * Lists the workspace's internal agents and adds new ones, over two POST routes. Both work on the
 * same array, so an added agent is in the next list.
 */
import { z } from "zod";
import type { InternalAgent } from "@/services/ai-agents/ai-agents.types";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { ServiceError } from "../../core/service-error";
import { ruxoApi } from "../../services/ruxo";

const PATH = "/nlp-gateway/v3/ai-agents/agents";

export const endpoints = [
  ruxoApi.post(`${PATH}/list`, {
    response: wire<InternalAgent[]>(),
    handle: ({ workspace }) => workspace.internalAgents,
  }),

  ruxoApi.post(`${PATH}/add`, {
    body: z.object({ agent_template: z.object({ name: z.string() }) }),
    response: wire<InternalAgent>(),
    handle({ workspace: { internalAgents }, body }) {
      // The template name must be unique: adding “one” while an agent has that template gives a
      // 409 and stores nothing.
      if (internalAgents.some(({ agent_template }) => agent_template.name === body.agent_template.name)) {
        throw new ServiceError("conflict", "The agent exists already", { status: 409 });
      }
      const agent = { id: newId(), ...body };
      internalAgents.push(agent);
      return agent;
    },
  }),
];
