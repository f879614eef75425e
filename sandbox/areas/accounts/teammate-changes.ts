import { AccountRole } from "@/services/accounts/account-roles";
import type { Account } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products/products";
import { toFernholtRole } from "@/services/fernholt/agents/agent-account-role";
import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import type { Backend } from "../../core/backend";
import type { Workspace } from "../../core/workspace";
import { syncTeamsWithAgent } from "../help-desk/records/membership";
import { createRecordFields, deleteRecord, notifyOfRecord, updateRecord } from "../help-desk/records/records";
import { releaseTickets } from "../help-desk/tickets/release-tickets";
import { addAgent, removeAgent } from "../team/add-agent";
import { setRole } from "./accounts";
import { isAdminRole } from "./scopes";

// A teammate is one account, and one agent each in chats and tickets. What happens to the account reaches both.

const findChatAgent = ({ agents }: Workspace, account: Account) =>
  agents.find(({ account_id }) => account_id === account.account_id);

const findTicketAgent = ({ helpDesk }: Workspace, account: Account) =>
  helpDesk.records.agents.find(({ ID }) => ID === account.account_id);

function addTicketAgent(backend: Backend, { account_id: ID, name, email }: Account, role: AccountRole): void {
  const { license, records } = backend.workspace.helpDesk;
  const agent: FernholtAgent = {
    ...createRecordFields(),
    ID,
    accountID: ID,
    name,
    email,
    roles: [toFernholtRole(role)],
    licenseID: license.ID,
    teamIDs: [license.defaultTeamID],
    emailNotificationsActive: true,
  };
  records.agents.push(agent);
  syncTeamsWithAgent(backend, agent);
  notifyOfRecord(backend, "agents", "create", agent);
}

export function setChatRole({ workspace, pushes }: Backend, account: Account, role: AccountRole): void {
  const agent = findChatAgent(workspace, account);
  if (!agent) return;
  agent.role = role;
  setRole(workspace, account, Product.Quintaro, role);
  pushes.send("agent_updated", { id: agent.id, role });
}

/**
 * A role in the application is the matching one in chats and tickets. Whoever has neither yet gets both, and an admin
 * always gets chats, whose service serves the channels and most settings.
 */
export function setAppRole(backend: Backend, account: Account, appRole: AccountRole): void {
  const { workspace } = backend;
  const role = isAdminRole(appRole) ? AccountRole.Admin : AccountRole.Agent;
  const ticketAgent = findTicketAgent(workspace, account);
  const chatAgent = findChatAgent(workspace, account);
  const isNew = !ticketAgent && !chatAgent;
  setRole(workspace, account, Product.ZideVaz, appRole);
  if (isNew || ticketAgent) setRole(workspace, account, Product.Fernholt, role);
  if (chatAgent) setChatRole(backend, account, role);
  else if (isNew || isAdminRole(appRole)) addAgent(backend, account, { role });
  if (isNew) addTicketAgent(backend, account, role);
  if (ticketAgent) updateRecord(backend, "agents", ticketAgent, { roles: [toFernholtRole(role)] });
}

/** The first sign-in accepts an invitation. */
export function activate(backend: Backend, account: Account): void {
  if (account.properties.active) return;
  account.properties.active = true;
  const appRole = account.roles.find(({ product }) => product === Product.ZideVaz)?.role;
  if (appRole) setAppRole(backend, account, appRole);
}

export function shareProfile(backend: Backend, account: Account): void {
  const profile = { name: account.name, avatar: account.properties.avatar_url ?? "" };
  const chatAgent = findChatAgent(backend.workspace, account);
  const ticketAgent = findTicketAgent(backend.workspace, account);
  if (ticketAgent) updateRecord(backend, "agents", ticketAgent, profile);
  if (!chatAgent) return;
  Object.assign(chatAgent, profile);
  backend.pushes.send("agent_updated", { id: chatAgent.id, ...profile });
}

export function endSessions({ signIns }: Backend, accountId: string): void {
  for (const { id } of signIns.listSessions(accountId)) signIns.endSession(id);
}

export function deleteAccount(backend: Backend, account: Account): void {
  const { workspace } = backend;
  const chatAgent = findChatAgent(workspace, account);
  const ticketAgent = findTicketAgent(workspace, account);
  workspace.accounts = workspace.accounts.filter((other) => other !== account);
  endSessions(backend, account.account_id);
  if (chatAgent) removeAgent(backend, chatAgent);
  if (!ticketAgent) return;
  deleteRecord(backend, "agents", ticketAgent);
  syncTeamsWithAgent(backend, { ...ticketAgent, teamIDs: [] });
  releaseTickets(backend, ticketAgent.ID);
}
