/*
 * Lists, creates and lifts customer bans. Both ban actions check the caller's right first and then
 * hand over to `banCustomer`, while listing and lifting work on `workspace.bans` directly. Listing
 * hides expired bans without removing them from the workspace.
 */
import { z } from "zod";
import type { CustomerBan } from "@/services/configuration/customer-bans.instance";
import { wire } from "../../core/endpoint";
import { notFound } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { type ChatCaller, chatAction, configurationAction, requireChatAdmin } from "../../services/quintaro";
import { banCustomer } from "./bans";
import { matchesBan } from "./matches-ban";

const MEMBERS_FORBIDDEN = "ban-customers-by-members-forbidden";

/**
 * Whole days from 1 to 365, both included; 0 or 1.5 fails before a handler runs.
 */
const days = z.int().min(1).max(365);

/**
 * The check is on truthiness, so an empty string counts as missing.
 */
const banTarget = z
  .object({ customer_id: z.string().optional(), ip: z.string().optional() })
  .refine(({ customer_id, ip }) => customer_id || ip, "`customer_id` or `ip` is required");

/** Members may ban too, unless the organization forbids it. */
function requireBanRight({ organizationSettings }: Workspace, caller: ChatCaller): void {
  // Only a stored `true` restricts banning; with the setting absent, members pass.
  if (organizationSettings.get(MEMBERS_FORBIDDEN) === true) requireChatAdmin(caller);
}

export const endpoints = [
  configurationAction("list_customer_bans", {
    response: wire<CustomerBan[]>(),
    handle: ({ workspace }) => workspace.bans.filter(({ expires_at }) => Date.parse(expires_at) > Date.now()),
  }),

  configurationAction("ban_customer", {
    body: banTarget.safeExtend({ days }),
    handle({ backend, agent, body }) {
      requireBanRight(backend.workspace, { agent });
      banCustomer(backend, { customerId: body.customer_id, ip: body.ip, days: body.days, agentId: agent.id });
    },
  }),

  chatAction("ban_customer", {
    body: z.object({ id: z.string(), ban: z.object({ days }) }),
    handle({ backend, agent, body }) {
      requireBanRight(backend.workspace, { agent });
      // The chat variant takes no IP address, so `banCustomer` looks it up from the customer.
      banCustomer(backend, { customerId: body.id, days: body.ban.days, agentId: agent.id });
    },
  }),

  configurationAction("unban_customer", {
    body: banTarget,
    handle({ workspace, body }) {
      // Lifting a ban that doesn't exist is an error, so repeating the request fails.
      if (!workspace.bans.some((ban) => matchesBan(ban, body))) throw notFound("Ban");
      // Removes every ban that matches, not just the first.
      workspace.bans = workspace.bans.filter((ban) => !matchesBan(ban, body));
    },
  }),
];
