/*
 * Manages the agents of the workspace: listing, creating, changing, approving, suspending and
 * deleting them. Actions find the agent by its lower-case id, change the stored object in place
 * and announce it with a push. An agent is tied to an account through `account_id`, and to teams
 * and a routing status through its id, so a change here often has to be carried over to those as
 * well. `batch` wraps a single action into one for many requests and also serves other actions.
 */
import { AccountRole } from "@/services/accounts/account-roles";
import { Product } from "@/services/accounts/products";
import type { ConfigurationAgent } from "@/services/configuration/configuration.types";
import { type Fields, getChoice, getObjects, getOptionalText, getText } from "../../../fields";
import { notFound, ServiceError } from "../../../service-error";
import { ensureAccount, setRole } from "../../../workspace/accounts";
import { addAgent } from "../../../workspace/add-agent";
import type { State } from "../../../workspace/state";
import { setTeamsOfMember } from "../../../workspace/team-members";
import type { Action, Actions, Caller } from "../actions";
import { requireAdmin } from "../permissions";
import { takeChanges } from "./take-changes";

/**
 * Only these fields are taken from a request by `takeChanges`; `suspended` and `awaiting_approval`
 * have actions of their own.
 */
const CHANGEABLE = [
  "name",
  "role",
  "avatar",
  "login_status",
  "job_title",
  "mobile",
  "max_chats_count",
  "groups",
  "work_scheduler",
  "notifications",
  "email_subscriptions",
] as const;

/** Answers a list of requests one by one: one that fails doesn't stop the others. */
export const batch =
  (action: Action): Action =>
  (body, caller) => ({
    responses: getObjects(body, "requests").map((request) => {
      // Requests run in order and each gets its answer at the same place in `responses`. What
      // earlier ones changed stays, even when a later one fails.
      try {
        // An action that returns nothing is answered with an empty object.
        return action(request, caller) ?? {};
      } catch (error) {
        // Only errors meant for the requester become answers. Anything else ends the whole batch.
        if (!(error instanceof ServiceError)) throw error;
        return { error: { type: error.type, message: error.message } };
      }
    }),
  });

/** The teammates who chat. */
export function createAgentActions(state: State): Actions {
  const { pushes } = state;

  function findAgent(body: Fields): ConfigurationAgent {
    const id = getText(body, "id").toLowerCase();
    const agent = state.workspace.agents.find((candidate) => candidate.id === id);
    if (!agent) throw notFound("Agent");
    return agent;
  }

  const findAccount = (agent: ConfigurationAgent) =>
    state.workspace.accounts.find(({ account_id }) => account_id === agent.account_id);

  function setSuspended(body: Fields, caller: Caller, suspended: boolean): void {
    requireAdmin(caller);
    const agent = findAgent(body);
    // Holds for suspending only, so the same call can still lift a suspension from an owner.
    if (suspended && agent.role === AccountRole.Owner) {
      throw new ServiceError("transfer_ownership", "The owner can't be suspended", { status: 403 });
    }
    agent.suspended = suspended;
    const account = findAccount(agent);
    if (account) account.properties = { ...account.properties, quintaro: { suspended } };
    // A suspended agent goes offline. Lifting the suspension doesn't bring the old status back.
    if (suspended) state.workspace.routingStatuses.set(agent.id, "offline");
    pushes.send(suspended ? "agent_suspended" : "agent_unsuspended", { id: agent.id });
  }

  const update: Action = (body, caller) => {
    const agent = findAgent(body);
    // Agents may change themselves, and admins may change others.
    if (agent.id !== caller.agent.id) requireAdmin(caller);
    const changes = takeChanges<ConfigurationAgent>(body, CHANGEABLE);
    // Without this second check agents could raise their own role. It has to come before
    // `Object.assign`, which already stores the changes.
    if (changes.role !== undefined) requireAdmin(caller);
    Object.assign(agent, changes);
    // An empty list counts as a change and is passed on; only a request without `groups` leaves
    // the teams alone.
    if (changes.groups) setTeamsOfMember(state.workspace, agent.id, changes.groups);
    const account = findAccount(agent);
    // The account carries the name as well, so the two are kept equal.
    if (account) account.name = agent.name;
    pushes.send("agent_updated", { ...changes, id: agent.id });
  };

  const approve: Action = (body, caller) => {
    requireAdmin(caller);
    const agent = findAgent(body);
    agent.awaiting_approval = false;
    pushes.send("agent_approved", { id: agent.id });
  };

  return {
    list_agents: () => state.workspace.agents,
    get_agent: findAgent,

    create_agent(body, caller) {
      requireAdmin(caller);
      const { agents } = state.workspace;
      const id = getText(body, "id").toLowerCase();
      if (agents.some((agent) => agent.id === id)) {
        throw new ServiceError("already_exists", "The agent exists already", { status: 422 });
      }
      const role = body.role === undefined ? AccountRole.Agent : getChoice(body, "role", Object.values(AccountRole));
      const account = ensureAccount(state.workspace, getText(body, "id"), getOptionalText(body, "name"));
      // `name` and `role` stand after the spread so that they win: the name is the account's, and
      // the role is the checked one or the default.
      addAgent(state, account, { ...takeChanges<ConfigurationAgent>(body, CHANGEABLE), name: account.name, role });
      return { id };
    },

    update_agent: update,
    batch_update_agents: batch(update),
    approve_agent: approve,
    batch_approve_agents: batch(approve),
    suspend_agent: (body, caller) => setSuspended(body, caller, true),
    unsuspend_agent: (body, caller) => setSuspended(body, caller, false),

    delete_agent(body, caller) {
      requireAdmin(caller);
      const agent = findAgent(body);
      if (agent.role === AccountRole.Owner) {
        throw new ServiceError("transfer_ownership", "Transfer the ownership first", { status: 403 });
      }
      const { workspace } = state;
      // Runs while the agent is still in the list, and empties its teams.
      setTeamsOfMember(workspace, agent.id, []);
      workspace.agents = workspace.agents.filter((other) => other !== agent);
      workspace.routingStatuses.delete(agent.id);
      const account = findAccount(agent);
      // The account itself isn't removed here; `setRole` is called for this product without a
      // role. `agent` is still at hand, so its `account_id` can be used after the removal.
      if (account) setRole(workspace, account, Product.Quintaro);
      pushes.send("agent_deleted", { id: agent.id });
    },
  };
}
