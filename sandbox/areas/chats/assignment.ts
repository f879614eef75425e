/*
 * Changes who takes part in a chat and finds the agent for it. Adding and removing users edits the
 * stored chat in place and then announces the change with a push. A transfer builds on both: it
 * may move the chat to other teams, replaces the assignee or queues the thread, and then reports
 * the outcome. The search for a free agent looks at presence, team priority and the number of open
 * chats.
 */
import type { ChatUser } from "@/services/agent-chat/chat.types";
import type { Backend } from "../../core/backend";
import type { Cause } from "../../core/pushes";
import type { Workspace } from "../../core/workspace";
import { getPersonName, toChatUser } from "../team/teammates";
import { postEvent, systemMessage } from "./events";
import { enterQueue, refreshQueue } from "./queue";
import { findAssignee, type StoredChat, toChat } from "./stored-chat";

/**
 * Who asked for a change and what set it off. Without a `requesterId`, `transferChat` posts no
 * system message.
 */
export interface Requester {
  requesterId?: string;
  cause?: Cause;
}

export function addUser(
  backend: Backend,
  chat: StoredChat,
  user: ChatUser,
  { requesterId, cause }: Requester = {},
): void {
  const thread = chat.thread;
  // New fields win over stored ones, so whatever `user` leaves out survives a return.
  const merged = { ...chat.users.find(({ id }) => id === user.id), ...user };
  // Whoever comes back is the last again: that is how an ended chat tells who led it.
  chat.users = [...chat.users.filter(({ id }) => id !== user.id), merged];
  // `removeUser` does not touch this list, so the archive still finds a thread by an agent who has
  // left it.
  thread.user_ids = [...thread.user_ids.filter((id) => id !== user.id), user.id];
  // Only an agent with visibility `all` ends the wait; a follower leaves the queue as it is.
  const endsWaiting = user.type === "agent" && user.visibility === "all";
  if (endsWaiting && thread.queue) {
    // A thread can wait more than once, so the seconds add up: 90 in the queue after an earlier 30
    // make 120.
    const seconds = Math.round((Date.now() - Date.parse(thread.queue.queued_at)) / 1000);
    thread.queues_duration = (thread.queues_duration ?? 0) + seconds;
    delete thread.queue;
  }
  backend.pushes.send(
    "user_added_to_chat",
    { chat_id: chat.id, thread_id: thread.id, user: merged, requester_id: requesterId, reason: "manual" },
    { chatId: chat.id, cause },
  );
  // Runs after `thread.queue` is deleted, so the refresh no longer meets this thread as a waiting
  // one.
  if (endsWaiting) refreshQueue(backend);
}

/**
 * Marks the user as absent instead of deleting the entry, so `toCustomerView` can still name the
 * author of old messages and `addUser` can restore the details.
 */
export function removeUser(
  { pushes }: Backend,
  chat: StoredChat,
  userId: string,
  { requesterId, cause }: Requester = {},
  reason = "manual",
): void {
  const user = chat.users.find(({ id, present }) => id === userId && present);
  // Someone unknown or already gone is no error, and no push is sent.
  if (!user) return;
  user.present = false;
  pushes.send(
    "user_removed_from_chat",
    { chat_id: chat.id, thread_id: chat.thread.id, user_id: userId, requester_id: requesterId, reason },
    { chatId: chat.id, cause },
  );
}

/** The number of open chats by assignee. Inactive ones don't count. */
export function countActiveChats(workspace: Workspace): Map<string, number> {
  // Agents without a counted chat are missing from the map, so callers fall back to 0.
  const loads = new Map<string, number>();
  for (const chat of workspace.chats.values()) {
    const { active, properties } = chat.thread;
    const assignee = active && !properties.routing?.idle ? findAssignee(chat) : undefined;
    if (assignee) loads.set(assignee.id, (loads.get(assignee.id) ?? 0) + 1);
  }
  return loads;
}

/**
 * A team's members are the keys of its `agent_priorities`. The set keeps someone who is in several
 * teams from being listed twice.
 */
export const getTeamMemberIds = ({ teams }: Workspace, teamIds: number[]): string[] => [
  ...new Set(
    teams.filter(({ id }) => teamIds.includes(id)).flatMap((team) => Object.keys(team.agent_priorities ?? {})),
  ),
];

/**
 * A lower rank is offered chats sooner. `supervisor` is also the cut-off: `listAvailableAgents`
 * only takes ranks below it.
 */
const PRIORITY_RANKS = { first: 0, normal: 1, last: 2, supervisor: 3 };

/** The members of these teams who are here and accept chats: the best priority first, then the fewest chats. */
function listAvailableAgents({ workspace, connected }: Backend, teamIds: number[]): { id: string; load: number }[] {
  // One agent may have several sessions, which the set reduces to one id.
  const here = new Set(connected.values());
  const loads = countActiveChats(workspace);
  const teams = workspace.teams.filter(({ id }) => teamIds.includes(id));
  // The best rank among the given teams counts: `last` in one and `first` in another gives min(2,
  // 0) = 0. A team that somebody is not in counts as `supervisor` and so improves nothing.
  const getRank = (id: string) =>
    Math.min(...teams.map(({ agent_priorities }) => PRIORITY_RANKS[agent_priorities?.[id] ?? "supervisor"]));
  // Rank goes before load, so a `first` agent with five chats still precedes a `normal` one with
  // none.
  return getTeamMemberIds(workspace, teamIds)
    .filter((id) => getRank(id) < PRIORITY_RANKS.supervisor)
    .filter((id) => here.has(id) && !workspace.awayAgentIds.has(id))
    .filter((id) => workspace.routingStatuses.get(id) === "accepting_chats")
    .map((id) => ({ id, load: loads.get(id) ?? 0 }))
    .sort((a, b) => getRank(a.id) - getRank(b.id) || a.load - b.load);
}

/** Whether a teammate accepts these teams' chats, even if all have as many as they may. */
export const isStaffed = (backend: Backend, teamIds: number[]): boolean =>
  listAvailableAgents(backend, teamIds).length > 0;

/** Who gets these teams' next chat: nobody while all have as many as they may. */
export function findFreeAgent(backend: Backend, teamIds: number[], exceptId?: string): string | undefined {
  const { agents } = backend.workspace;
  // Agents without a limit can take any number of chats. With a limit of 3, someone with 2 chats
  // still qualifies and someone with 3 does not.
  const getLimit = (id: string) => agents.find((agent) => agent.id === id)?.max_chats_count ?? Number.POSITIVE_INFINITY;
  // The list is sorted already, so the first one below the limit is the best choice.
  return listAvailableAgents(backend, teamIds).find(({ id, load }) => id !== exceptId && load < getLimit(id))?.id;
}

export interface TransferTarget {
  agentId?: string;
  teamIds?: number[];
}

/** Hands an open chat over to a teammate or a team; where nobody is free, it waits in the queue. */
export function transferChat(
  backend: Backend,
  chat: StoredChat,
  target: TransferTarget,
  requester: Requester = {},
): void {
  const { workspace, pushes } = backend;
  const { requesterId, cause } = requester;
  const thread = chat.thread;
  // Both are read before anything changes, because the `incoming_chat` push has to tell where the
  // chat came from.
  const previous = findAssignee(chat);
  const previousTeams = chat.access.group_ids;
  const about = { chatId: chat.id, cause };
  if (target.teamIds) {
    // The access is replaced, not edited, so `previousTeams` keeps the old ids. This has to
    // precede the search for an agent, which reads the chat's teams.
    chat.access = { group_ids: target.teamIds };
    thread.access = chat.access;
    pushes.send("chat_access_updated", { id: chat.id, access: chat.access });
  }
  // A named agent gets the chat whatever their limit or status. Otherwise the previous assignee is
  // passed over, so that the chat does not go straight back.
  const agentId = target.agentId ?? findFreeAgent(backend, chat.access.group_ids, previous?.id);
  // If nobody is free, `agentId` is undefined and the assignee still leaves before the chat is
  // queued. If the target leads the chat already, nobody is removed.
  if (previous && previous.id !== agentId) removeUser(backend, chat, previous.id, requester, "transferred");
  if (agentId) addUser(backend, chat, toChatUser(workspace, agentId, "all"), requester);
  else enterQueue(backend, thread);
  const targets = target.teamIds
    ? workspace.teams.filter(({ id }) => target.teamIds?.includes(id)).map(({ name }) => name)
    : [getPersonName(workspace, agentId ?? "")];
  const initiator = requesterId ? getPersonName(workspace, requesterId) : undefined;
  // Sent once the assignee or the queue is settled, since it reports both.
  pushes.send(
    "chat_transferred",
    {
      chat_id: chat.id,
      thread_id: thread.id,
      requester_id: requesterId,
      reason: "manual",
      transferred_to: { agent_ids: agentId ? [agentId] : undefined, group_ids: target.teamIds },
      queue: thread.queue,
    },
    about,
  );
  pushes.send(
    "incoming_chat",
    {
      chat: toChat(chat),
      transferred_from: { agent_ids: previous && [previous.id], group_ids: previousTeams },
      requester_id: requesterId,
    },
    about,
  );
  if (initiator)
    postEvent(
      backend,
      chat,
      systemMessage({
        type: "chat_transferred",
        text: "%initiator% transferred the chat to %targets%",
        vars: { initiator, targets: targets.join(", ") },
        visibility: "agents",
      }),
    );
}
