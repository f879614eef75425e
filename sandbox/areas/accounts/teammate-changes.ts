/*
 * Carries out changes to a teammate's roles, profile and membership, keeping the account, the chat
 * agent and the ticket agent in step. setAppRole and setProductRole pass a role on to setChatRole
 * and setTicketRole, which update the agent or create a missing one. endAccess removes agents
 * again, and deleteAccount builds on it. Functions that change an agent also announce it, through
 * a push in chats or through the record helpers in tickets.
 */
import { AccountRole } from "@/services/accounts/account-roles";
import type { Account } from "@/services/accounts/accounts.types";
import { Product } from "@/services/accounts/products/products";
import { toFernholtRole } from "@/services/fernholt/agents/agent-account-role";
import type { FernholtAgent } from "@/services/fernholt/help-desk.types";
import type { Backend } from "../../core/backend";
import type { Workspace } from "../../core/workspace";
import { syncTeamsWithAgent } from "../help-desk/records/membership";
import { createRecordFields, deleteRecord, notifyOfRecord, updateRecord } from "../help-desk/records/records";
import { removeFormerRecipients } from "../reports/exports/recipients";
import { addAgent, removeAgent } from "../team/add-agent";
import { deactivateSkillsOf } from "../workflows/outdated-skills";
import { setRole } from "./accounts";
import { isAdminRole } from "./scopes";

// A teammate is one account, and one agent each in chats and tickets. What happens to the account reaches both.

const findChatAgent = ({ agents }: Workspace, account: Account) =>
  agents.find(({ account_id }) => account_id === account.account_id);

/**
 * Unlike a chat agent, a ticket agent has no id of its own: its ID is the account's.
 */
const findTicketAgent = ({ helpDesk }: Workspace, account: Account) =>
  helpDesk.records.agents.find(({ ID }) => ID === account.account_id);

/**
 * The ID is set after the spread, so it wins over one from createRecordFields; findTicketAgent
 * depends on that. A new agent starts in the license's default team only.
 */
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

/**
 * The role is stored twice, on the agent and on the account, and both must change together.
 * Without an agent, addAgent takes over with the role and nothing further happens here.
 */
export function setChatRole(backend: Backend, account: Account, role: AccountRole): void {
  const { workspace, pushes } = backend;
  const agent = findChatAgent(workspace, account);
  if (!agent) return void addAgent(backend, account, { role });
  agent.role = role;
  setRole(workspace, account, Product.Quintaro, role);
  pushes.send("agent_updated", { id: agent.id, role });
}

/**
 * The account gets the role as given, the agent its translation by toFernholtRole. Updating an
 * existing agent leaves its teams alone.
 */
function setTicketRole(backend: Backend, account: Account, role: AccountRole): void {
  const agent = findTicketAgent(backend.workspace, account);
  setRole(backend.workspace, account, Product.Fernholt, role);
  if (agent) updateRecord(backend, "agents", agent, { roles: [toFernholtRole(role)] });
  else addTicketAgent(backend, account, role);
}

/**
 * A role in the application is the matching one in chats and tickets. Whoever has neither yet gets both, and an admin
 * always gets chats, whose service serves the channels and most settings.
 */
export function setAppRole(backend: Backend, account: Account, appRole: AccountRole): void {
  // Chats and tickets get one of two roles here: whatever isAdminRole doesn't accept becomes
  // Agent.
  const role = isAdminRole(appRole) ? AccountRole.Admin : AccountRole.Agent;
  const hasTickets = findTicketAgent(backend.workspace, account) !== undefined;
  const hasChats = findChatAgent(backend.workspace, account) !== undefined;
  // Settled before any role is set. setTicketRole creates the ticket agent of a newcomer, so a
  // later check would no longer see a newcomer and would skip the chats.
  const isNew = !hasTickets && !hasChats;
  setRole(backend.workspace, account, Product.ZideVaz, appRole);
  if (hasTickets || isNew) setTicketRole(backend, account, role);
  // Someone with tickets only gets chats too on becoming an admin, but not as a plain agent.
  // Someone with chats only gets no tickets either way.
  if (hasChats || isNew || isAdminRole(appRole)) setChatRole(backend, account, role);
}

export function setProductRole(backend: Backend, account: Account, product: Product, role: AccountRole): void {
  // Only this branch can touch several products; one without agents of its own just gets the role
  // on the account.
  if (product === Product.ZideVaz) setAppRole(backend, account, role);
  else if (product === Product.Quintaro) setChatRole(backend, account, role);
  else if (product === Product.Fernholt) setTicketRole(backend, account, role);
  else setRole(backend.workspace, account, product, role);
}

/** The chats or tickets that the person works on go to the others. */
export function endAccess(backend: Backend, account: Account, product: Product): void {
  const { workspace } = backend;
  const chatAgent = findChatAgent(workspace, account);
  const ticketAgent = findTicketAgent(workspace, account);
  setRole(workspace, account, product);
  if (product === Product.Quintaro && chatAgent) removeAgent(backend, chatAgent);
  // The rest concerns tickets only. Someone without a ticket agent has nothing to clean up there.
  if (product !== Product.Fernholt || !ticketAgent) return;
  deleteRecord(backend, "agents", ticketAgent);
  // Syncs a copy that is in no team, so the deleted record itself keeps its teamIDs.
  syncTeamsWithAgent(backend, { ...ticketAgent, teamIDs: [] });
  removeFormerRecipients(workspace);
}

/** The first sign-in accepts an invitation. */
export function activate(backend: Backend, account: Account): void {
  // Later sign-ins stop here, so they don't reset chat or ticket roles that were changed on their
  // own since.
  if (account.properties.active) return;
  account.properties.active = true;
  const appRole = account.roles.find(({ product }) => product === Product.ZideVaz)?.role;
  // An account without a role in the application becomes active but gets no agents.
  if (appRole) setAppRole(backend, account, appRole);
}

/**
 * Copies name and avatar from the account, so change the account first. A missing avatar is passed
 * on as an empty string, which replaces an old picture.
 */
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
  // listSessions returns a new array, so ending sessions doesn't disturb the loop.
  for (const { id } of signIns.listSessions(accountId)) signIns.endSession(id);
}

/**
 * The account is compared by identity, so pass the object from the workspace: a copy would stay in
 * the list. endAccess copes with a missing agent, so both products can be ended without checking
 * first.
 */
export function deleteAccount(backend: Backend, account: Account): void {
  const { workspace } = backend;
  workspace.accounts = workspace.accounts.filter((other) => other !== account);
  endSessions(backend, account.account_id);
  for (const product of [Product.Quintaro, Product.Fernholt]) endAccess(backend, account, product);
  deactivateSkillsOf(workspace, account.account_id);
}
