/*
 * Handles the requests that list, create, change, approve, suspend, sign out and delete chat
 * agents. A typical change finds the agent by id, checks what the caller may do to it, updates the
 * record together with its account and tells the clients with a push. Single and batch actions
 * share updateAgent and approveAgent. Whoever is suspended, signed out by request or deleted goes
 * offline through leave first, and their chats are handed over after that.
 */
import { z } from "zod";
import { AccountRole } from "@/services/accounts/account-roles";
import { Product } from "@/services/accounts/products/products";
import {
  AgentEmailSubscription,
  AgentNotificationKey,
  type ConfigurationAgent,
} from "@/services/configuration/configuration.types";
import type { Backend } from "../../core/backend";
import { type HandlerContext, wire } from "../../core/endpoint";
import { emailAddress } from "../../core/schemas";
import { found, invalid, ServiceError } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import {
  batchAction,
  type ChatCaller,
  chatAction,
  configurationAction,
  getActionPaths,
  quintaroAccountApi,
  requireChatAdmin,
} from "../../services/quintaro";
import { belongsElsewhere, ensureAccount, setRole } from "../accounts/accounts";
import { isAdminRole } from "../accounts/scopes";
import { deleteAccount, endSessions } from "../accounts/teammate-changes";
import { handOverChats } from "../chats/hand-over";
import { sendEmail } from "../emails/emails";
import { addAgent, removeAgent } from "./add-agent";
import { applyWorkingHours, leave } from "./availability";
import { memberFields, memberId } from "./member-fields";
import { setTeamsOfMember } from "./team-members";

const byId = z.object({ id: memberId });

const agentChanges = memberFields.extend({
  id: memberId,
  role: z.enum(AccountRole).optional(),
  mobile: z.string().optional(),
  notifications: z.array(z.enum(AgentNotificationKey)).optional(),
  email_subscriptions: z.array(z.enum(AgentEmailSubscription)).optional(),
});

const findAgent = ({ agents }: Workspace, id: string): ConfigurationAgent =>
  found(
    agents.find((agent) => agent.id === id),
    "Agent",
  );

/**
 * Gives undefined when no account matches, and the callers then go on with the agent alone.
 */
const findAccountOf = ({ accounts }: Workspace, agent: ConfigurationAgent) =>
  accounts.find(({ account_id }) => account_id === agent.account_id);

function protectOwner({ role }: ConfigurationAgent, message: string): void {
  if (role === AccountRole.Owner) throw new ServiceError("transfer_ownership", message, { status: 403 });
}

/**
 * Both directions share the record, the account and the push; going offline and handing over chats
 * follow for a suspension alone. Ending one doesn't bring the agent back online, which is left to
 * the next login.
 */
function setSuspended(backend: Backend, id: string, suspended: boolean): void {
  const { workspace, pushes } = backend;
  const agent = findAgent(workspace, id);
  if (suspended) protectOwner(agent, "The owner can't be suspended");
  agent.suspended = suspended;
  const account = findAccountOf(workspace, agent);
  // Replaces the whole quintaro entry, while the other properties are copied over.
  if (account) account.properties = { ...account.properties, quintaro: { suspended } };
  // Goes out before leave, so that the teammate hears of the suspension before being disconnected.
  pushes.send(suspended ? "agent_suspended" : "agent_unsuspended", { id });
  if (!suspended) return;
  leave(backend, agent);
  handOverChats(backend, id, "signedOutRemotely");
}

/**
 * Agents may change their own record, except for the role, which takes an admin even on oneself.
 * The checks come before the first write, so a refused request leaves the agent as it was.
 */
function updateAgent(request: HandlerContext & ChatCaller & { body: z.output<typeof agentChanges> }): void {
  const { backend, workspace, pushes, body } = request;
  const agent = findAgent(workspace, body.id);
  if (agent.id !== request.agent.id || body.role !== undefined) requireChatAdmin(request);
  if (body.role !== undefined) protectOwner(agent, "Transfer the ownership first");
  // Holds for admins as well. The check above has already stopped a role change on the present
  // owner, even one to the same role.
  if (body.role === AccountRole.Owner) throw invalid("The ownership can only be transferred");
  // Whoever is given working hours follows them, unless the request says otherwise.
  if (body.work_scheduler) body.login_status ??= "work scheduler";
  // Keys missing from the request keep their stored values. The push below sends this same body,
  // so a login_status filled in above reaches the clients too.
  Object.assign(agent, body);
  if (body.groups) setTeamsOfMember(workspace, agent.id, body.groups);
  const account = findAccountOf(workspace, agent);
  if (account) account.name = agent.name;
  // Someone awaiting approval gets the new role on the agent record alone, and approveAgent passes
  // it on to the account later.
  if (account && body.role && !agent.awaiting_approval) setRole(workspace, account, Product.Quintaro, body.role);
  pushes.send("agent_updated", body);
  // This changes the status of an agent who is online and follows a work schedule. Another
  // login_status waits for the next login.
  if (body.login_status || body.work_scheduler) applyWorkingHours(backend, agent);
}

function approveAgent({ workspace, pushes, body }: HandlerContext & { body: { id: string } }): void {
  const agent = findAgent(workspace, body.id);
  agent.awaiting_approval = false;
  const account = findAccountOf(workspace, agent);
  if (account) {
    setRole(workspace, account, Product.Quintaro, agent.role);
    // An existing role for this product stays as it is. Without one, an admin role in chats
    // becomes Admin here, and another role becomes Member.
    if (!account.roles.some(({ product }) => product === Product.ZideVaz))
      setRole(workspace, account, Product.ZideVaz, isAdminRole(agent.role) ? AccountRole.Admin : AccountRole.Member);
  }
  pushes.send("agent_approved", body);
}

export const endpoints = [
  configurationAction("list_agents", {
    response: wire<ConfigurationAgent[]>(),
    handle: ({ workspace }) => workspace.agents,
  }),

  configurationAction("get_agent", {
    body: byId,
    response: wire<ConfigurationAgent>(),
    handle: ({ workspace, body }) => findAgent(workspace, body.id),
  }),

  configurationAction("create_agent", {
    authorize: requireChatAdmin,
    body: agentChanges.extend({ id: emailAddress }),
    response: wire<{ id: string }>(),
    handle({ backend, workspace, body }) {
      // addAgent stores ids in lower case, so the requested address is lowered before the
      // comparison.
      if (belongsElsewhere(body.id) || workspace.agents.some(({ id }) => id === body.id.toLowerCase())) {
        throw new ServiceError("already_exists", "The agent exists already", { status: 422 });
      }
      const account = ensureAccount(workspace, body.id, body.name);
      // The role falls back to Agent when the body has none. The account's name comes last and
      // wins over the requested one, so that agent and account start out with the same name.
      const { id } = addAgent(backend, account, { role: AccountRole.Agent, ...body, name: account.name });
      return { id };
    },
  }),

  configurationAction("update_agent", { body: agentChanges, handle: updateAgent }),
  batchAction("batch_update_agents", { body: agentChanges, handle: updateAgent }),

  configurationAction("approve_agent", { authorize: requireChatAdmin, body: byId, handle: approveAgent }),
  batchAction("batch_approve_agents", { authorize: requireChatAdmin, body: byId, handle: approveAgent }),

  configurationAction("suspend_agent", {
    authorize: requireChatAdmin,
    body: byId,
    handle: ({ backend, body }) => setSuspended(backend, body.id, true),
  }),

  configurationAction("unsuspend_agent", {
    authorize: requireChatAdmin,
    body: byId,
    handle: ({ backend, body }) => setSuspended(backend, body.id, false),
  }),

  quintaroAccountApi.post(getActionPaths("configuration", "request_agent_unsuspension"), {
    handle({ workspace, account: { account_id, name } }) {
      // The request names no id, so the caller's account leads to the agent. A caller without an
      // agent record gets the same refusal as one who isn't suspended.
      const agent = workspace.agents.find((candidate) => candidate.account_id === account_id);
      if (!agent?.suspended) throw invalid("The agent is not suspended");
      sendEmail(workspace, {
        to: workspace.mainAgentId,
        subject: `${name} would like to chat again`,
        text: `${name} (${agent.id}) asks you to end the suspension.`,
      });
    },
  }),

  configurationAction("delete_agent", {
    authorize: requireChatAdmin,
    body: byId,
    handle({ backend, workspace, body }) {
      const agent = findAgent(workspace, body.id);
      protectOwner(agent, "Transfer the ownership first");
      removeAgent(backend, agent);
    },
  }),

  chatAction("reject_agent", {
    authorize: requireChatAdmin,
    body: byId,
    handle({ backend, workspace, body }) {
      const agent = findAgent(workspace, body.id);
      if (!agent.awaiting_approval) throw invalid("The agent doesn't await approval");
      const account = findAccountOf(workspace, agent);
      removeAgent(backend, agent);
      // Has to follow removeAgent, which calls setRole without a role for Quintaro. If the account
      // then has nothing but Accounts roles, or none at all, it is deleted too; a role in another
      // product keeps it.
      if (account?.roles.every(({ product }) => product === Product.Accounts)) deleteAccount(backend, account);
    },
  }),

  chatAction("logout_agent", {
    body: z.object({ agent_id: memberId }),
    handle(request) {
      const { backend, workspace, pushes, body } = request;
      const agent = findAgent(workspace, body.agent_id);
      // Signing oneself out needs no admin rights.
      if (agent !== request.agent) requireChatAdmin(request);
      leave(backend, agent);
      handOverChats(backend, agent.id, "signedOutRemotely");
      // Addressed to the agent concerned, and sent before endSessions ends their sessions.
      pushes.send("agent_disconnected", { reason: "logged_out_remotely" }, { agentIds: [agent.id] });
      endSessions(backend, agent.account_id);
    },
  }),
];
