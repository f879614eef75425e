/*
 * Writes what pushes say about agents into the cached queries, so that open screens follow
 * approval, suspension, role, login and routing status. Handlers find the agent by the payload's
 * id, and suspension, role and name changes also look for the agent's account, which is touched
 * only when it is already cached. An update is merged over the cached agent, so fields that the
 * push leaves out keep their values.
 */
import { accountQuery } from "../accounts/accounts.get";
import { ME } from "../accounts/accounts.instance";
import { accountsQuery } from "../accounts/accounts.list";
import { isCurrentAgent } from "../accounts/is-current-agent";
import { addRoutingStatus, routingStatusesQuery } from "../agent-chat/routing-status/routing-status";
import { agentQuery } from "../configuration/agents/agents.get";
import { agentsQuery } from "../configuration/agents/agents.list";
import { cacheSuspension, updateAccountRole } from "../configuration/agents/agents.update";
import { forgetAgent } from "../configuration/agents/forget-agent";
import { AgentLoginStatus } from "../configuration/configuration.types";
import { updateMembersOfTeams } from "../configuration/groups/group-members";
import { refreshRights } from "../permissions/refresh-rights";
import type { RtmPushMessage } from "./push.types";

export async function handleAgentCreated({ payload: { agent } }: RtmPushMessage<"agent_created">): Promise<void> {
  agentQuery.set(agent.id, agent);
  updateMembersOfTeams(agent);
  // The id joins the list last, when the record it points to is already cached.
  await agentsQuery.addId(agent.id);
}

/** A new teammate also has an account and a status, which the push doesn't include. */
export async function refreshTeammates(): Promise<void> {
  await Promise.all([accountsQuery.invalidate(), routingStatusesQuery.invalidate()]);
}

export function handleAgentApproved({ payload }: RtmPushMessage<"agent_approved">): void {
  agentQuery.update(payload.id, (agent) => ({ ...agent, awaiting_approval: false }));
}

/** The agent's account id, if cached; pushes never trigger an account fetch. */
function findCachedAccountId(agentId: string): string | undefined {
  // The agent's own account is cached under ME, so its id is read from that record, and is
  // undefined until the account has been loaded.
  if (isCurrentAgent(agentId)) return accountQuery.read(ME)?.account_id;
  const accountId = agentQuery.read(agentId)?.account_id;
  // An agent's record may name an account that was never fetched. Callers then get undefined and
  // leave accounts alone.
  return accountId && accountQuery.find(accountId) ? accountId : undefined;
}

const setSuspended = (agentId: string, suspended: boolean) =>
  cacheSuspension(agentId, findCachedAccountId(agentId), suspended);

export const handleAgentSuspended = ({ payload }: RtmPushMessage<"agent_suspended">) => setSuspended(payload.id, true);

export const handleAgentUnsuspended = ({ payload }: RtmPushMessage<"agent_unsuspended">) =>
  setSuspended(payload.id, false);

export const handleAgentDeleted = ({ payload }: RtmPushMessage<"agent_deleted">) => forgetAgent(payload.id);

const LOGIN_STATUSES = Object.values(AgentLoginStatus);

function toLoginStatus(text: string | undefined): AgentLoginStatus | undefined {
  // Underscores become spaces before the comparison, so "a_b" matches a status "a b". A text that
  // matches no status gives undefined.
  const words = text?.replaceAll("_", " ");
  return LOGIN_STATUSES.find((status) => status === words);
}

export async function handleAgentUpdated({ payload }: RtmPushMessage<"agent_updated">): Promise<void> {
  // The raw status is split off, because spreading it with the other changes would overwrite the
  // cached status with unconverted text.
  const { login_status, ...changes } = payload;
  const accountId = findCachedAccountId(payload.id);
  if (changes.role && accountId) {
    await updateAccountRole(accountId, changes.role);
    // Not awaited, so the agent's record below doesn't wait for the rights.
    void refreshRights(accountId);
  }
  const loginStatus = toLoginStatus(login_status);
  // Without a recognised status the last spread adds nothing, and the cached status stays.
  agentQuery.update(payload.id, (agent) => ({
    ...agent,
    ...changes,
    ...(loginStatus && { login_status: loginStatus }),
  }));
  updateMembersOfTeams(payload);
}

/** The account holds the user's name as well. */
export async function renameAccount({ payload }: RtmPushMessage<"agent_updated">): Promise<void> {
  const { name } = payload;
  const accountId = findCachedAccountId(payload.id);
  if (name && accountId) await accountQuery.update(accountId, (account) => ({ ...account, name }));
}

export const handleRoutingStatusSet = ({ payload }: RtmPushMessage<"routing_status_set">) => addRoutingStatus(payload);
