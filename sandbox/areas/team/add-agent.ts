/*
 * Puts chat agents into the workspace and takes them out again, keeping the agent list, routing
 * statuses, team memberships and the account's role in step. Adding builds the record, registers
 * it as offline and announces it. On removal the agent goes offline and hands over chats while
 * still listed, and the record goes afterwards.
 */
import type { Account } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products/products";
import type { ConfigurationAgent } from "@/services/configuration/configuration.types";
import type { Backend } from "../../core/backend";
import { setRole } from "../accounts/accounts";
import { handOverChats } from "../chats/hand-over";
import { removeFormerRecipients } from "../reports/exports/recipients";
import { leave } from "./availability";
import { DEFAULT_NOTIFICATIONS } from "./sample";
import { setTeamsOfMember } from "./team-members";
import { updateTeamStatuses } from "./team-status";

type NewAgent = Pick<ConfigurationAgent, "role"> & Partial<ConfigurationAgent>;

/** Creates a chat agent for an account. One that awaits approval gives it no role in chats yet. */
export function addAgent({ workspace, pushes }: Backend, account: Account, fields: NewAgent): ConfigurationAgent {
  if (!fields.awaiting_approval) setRole(workspace, account, Product.Quintaro, fields.role);
  // Values in fields override the defaults above them, but id comes after the spread, so the
  // account's email in lower case wins over an id in the request.
  const agent: ConfigurationAgent = {
    account_id: account.account_id,
    name: account.name,
    login_status: "accepting chats",
    max_chats_count: 6,
    notifications: [...DEFAULT_NOTIFICATIONS],
    email_subscriptions: [],
    suspended: false,
    awaiting_approval: false,
    ...fields,
    id: account.email.toLowerCase(),
  };
  workspace.agents.push(agent);
  workspace.routingStatuses.set(agent.id, "offline");
  // Without groups the agent joins team 0 with normal priority. An explicit empty list doesn't
  // trigger this default.
  setTeamsOfMember(workspace, agent.id, agent.groups ?? [{ id: 0, priority: "normal" }]);
  pushes.send("agent_created", { agent });
  return agent;
}

export function removeAgent(backend: Backend, agent: ConfigurationAgent): void {
  const { workspace, pushes } = backend;
  leave(backend, agent);
  handOverChats(backend, agent.id, "deleted");
  setTeamsOfMember(workspace, agent.id, []);
  workspace.agents = workspace.agents.filter((other) => other !== agent);
  workspace.routingStatuses.delete(agent.id);
  removeFormerRecipients(workspace);
  const account = workspace.accounts.find(({ account_id }) => account_id === agent.account_id);
  if (account) {
    // Called without a role, in contrast to addAgent. The account itself stays in the workspace.
    setRole(workspace, account, Product.Quintaro);
    account.properties.quintaro = undefined;
  }
  pushes.send("agent_deleted", { id: agent.id });
  updateTeamStatuses(backend);
}
