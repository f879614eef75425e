/*
 * Serves the chat actions that read and change who takes chats, along with the licence details.
 * People's statuses live in the workspace's routingStatuses map and bots' in their login_status,
 * so listing joins the two. Changes go through setRoutingStatus, which also records the period and
 * notifies clients.
 */
import { z } from "zod";
import type { LicenseInfo } from "@/services/agent-chat/license-info.instance";
import { type AgentRoutingStatus, RoutingStatus } from "@/services/agent-chat/routing-status/routing-status.types";
import { AgentLoginStatus } from "@/services/configuration/configuration.types";
import { wire } from "../../core/endpoint";
import { forbidden, notFound } from "../../core/service-error";
import { chatAction, isChatAdmin } from "../../services/quintaro";
import { memberId } from "./member-fields";
import { setRoutingStatus } from "./routing-status";

export const endpoints = [
  chatAction("list_routing_statuses", {
    response: wire<AgentRoutingStatus[]>(),
    // A bot is either accepting or not accepting chats in this list; it is never offline.
    handle: ({ workspace }) => [
      ...[...workspace.routingStatuses].map(([agent_id, status]) => ({ agent_id, status })),
      ...workspace.bots.map(({ id, login_status }) => ({
        agent_id: id,
        status:
          login_status === AgentLoginStatus.AcceptingChats
            ? RoutingStatus.AcceptingChats
            : RoutingStatus.NotAcceptingChats,
      })),
    ],
  }),

  chatAction("set_routing_status", {
    body: z.object({ agent_id: memberId.optional(), status: z.enum(RoutingStatus) }),
    handle({ backend, workspace, agent, cause, body }) {
      // Without an agent_id, the call changes the caller's own status.
      const { agent_id = agent.id, status } = body;
      // Bots are listed above, but an id without an entry in the map counts as not found. This
      // comes before the permission check, so an unknown id gives the same answer to everyone.
      if (!workspace.routingStatuses.has(agent_id)) throw notFound("Agent");
      if (agent_id !== agent.id && !isChatAdmin(agent)) throw forbidden("Only admins may change a teammate's status");
      setRoutingStatus(backend, agent_id, status, cause);
    },
  }),

  // An agent who is away keeps the routing status, but gets no new chats.
  chatAction("set_away_status", {
    body: z.object({ away: z.boolean() }),
    // A set makes repeated calls harmless: adding twice or deleting an absent id changes nothing.
    handle({ workspace: { awayAgentIds }, agent, body }) {
      if (body.away) awayAgentIds.add(agent.id);
      else awayAgentIds.delete(agent.id);
    },
  }),

  chatAction("get_license_info", {
    response: wire<LicenseInfo>(),
    handle: ({ workspace }) => ({
      license_id: workspace.licenseId,
      // The sandbox listens on the loopback address only.
      client_ip: "127.0.0.1",
      organization_id: workspace.organization.organization_id,
    }),
  }),
];
