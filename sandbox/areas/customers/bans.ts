/*
 * Stores a ban in the workspace and then closes the banned customer's chat, if there is one. A ban
 * can rest on a customer, an IP address or both; a missing address is taken from the customer's
 * record.
 */
import type { Backend } from "../../core/backend";
import { invalid, notFound } from "../../core/service-error";
import { DAY } from "../../core/workspace";
import { type EventDraft, systemMessage } from "../chats/events";
import { findChatOfCustomer } from "../chats/stored-chat";
import { closeChat } from "../chats/threads";
import { getPersonName } from "../team/teammates";
import { getIpAddress, matchesBan } from "./matches-ban";

/**
 * At least one of `customerId` and `ip` must lead somewhere, or `banCustomer` throws before it
 * changes anything.
 */
export interface BanRequest {
  customerId?: string;
  ip?: string;
  days: number;
  agentId: string;
}

const describeBan = (days: number, agent: string): EventDraft =>
  systemMessage({
    type: "customer_banned",
    text: "Customer was banned for %duration% days by %agent%",
    vars: { duration: String(days), agent },
    visibility: "agents",
  });

/** Bans a customer or an IP address for some days, and closes their chat. */
export function banCustomer(backend: Backend, { customerId, ip, days, agentId }: BanRequest): void {
  const { workspace } = backend;
  const customer = workspace.customers.get(customerId ?? "");
  // An unknown ID is an error even when an IP address came with it.
  if (customerId !== undefined && !customer) throw notFound("Customer");
  // Somebody who has never visited the website is banned without an address.
  const address = ip ?? getIpAddress(customer) ?? "";
  if (!address && !customer) throw invalid("`customer_id` or `ip` is required");
  const chat = customerId ? findChatOfCustomer(workspace, customerId) : undefined;
  const agent = workspace.agents.find(({ id }) => id === agentId);
  // Matching bans are replaced, so a new ban restarts the time instead of adding to it: 3 days on
  // top of a running ban end 3 days from now.
  workspace.bans = [
    ...workspace.bans.filter((ban) => !matchesBan(ban, { customer_id: customerId, ip: address })),
    {
      ip: address,
      customer_id: customerId,
      created_at: new Date().toISOString(),
      expires_at: new Date(Date.now() + days * DAY).toISOString(),
      agent_id: agentId,
      agent: agent && { name: agent.name, avatar: agent.avatar },
      thread_id: chat?.thread.id,
    },
  ];
  // The farewell is visible to agents only.
  if (chat) closeChat(backend, chat, agentId, { farewell: describeBan(days, getPersonName(workspace, agentId)) });
}
