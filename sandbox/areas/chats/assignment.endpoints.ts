/*
 * Defines the actions with which an agent starts, resumes, closes and transfers chats, and with
 * which people join or leave them. The handlers check the request and look up what it names, then
 * leave the change itself to `./threads` and `./assignment`. Apart from `start_chat`, they reach
 * the chat through `findChat` with the caller's request. Where a running thread is needed,
 * `requireActive` comes before any change.
 */
import { z } from "zod";
import type { TransferCandidate } from "@/services/agent-chat/chat.types";
import { type HandlerContext, wire } from "../../core/endpoint";
import { integers } from "../../core/schemas";
import { found, invalid, notFound, ServiceError } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { type ChatCaller, chatAction } from "../../services/quintaro";
import { memberId } from "../team/member-fields";
import { toChatUser } from "../team/teammates";
import {
  addUser,
  countActiveChats,
  getTeamMemberIds,
  type Requester,
  removeUser,
  type TransferTarget,
  transferChat,
} from "./assignment";
import { findChat } from "./find-chat";
import { newEvent, toEventDraft, visibility } from "./new-event";
import { namespacedProperties } from "./properties";
import { findAssignee, findCustomer, type StoredChat } from "./stored-chat";
import { closeChat, type Opening, resumeChat, startChat } from "./threads";

const byId = z.object({ id: z.string() });

const openingFields = z
  .object({
    thread: z.object({ events: z.array(newEvent).optional() }),
    access: z.object({ group_ids: integers.optional() }),
    properties: namespacedProperties,
  })
  .partial();

/**
 * An agent target needs at least one id. More are accepted, but `findTransferTarget` uses the
 * first.
 */
const transferTarget = z.discriminatedUnion("type", [
  z.object({ type: z.literal("group"), ids: integers.min(1) }),
  z.object({ type: z.literal("agent"), ids: z.tuple([memberId], memberId) }),
]);

function requireActive(chat: StoredChat): void {
  if (!chat.thread.active) throw new ServiceError("chat_inactive", "The chat is not active");
}

/**
 * The cause travels with the requester, so that the pushes sent along the way can carry it.
 */
const toRequester = ({ agent, cause }: ChatCaller): Requester => ({ requesterId: agent.id, cause });

/**
 * The caller becomes the assignee of the new thread. Missing events turn into an empty list, while
 * missing teams and properties stay undefined for `startChat` or `resumeChat` to settle.
 */
const toOpening = (
  { workspace, agent }: HandlerContext & ChatCaller,
  chat: z.output<typeof openingFields>,
): Opening => ({
  assignment: { agentId: agent.id },
  events: chat.thread?.events?.map((event) => toEventDraft(workspace, event, agent.id)) ?? [],
  teamIds: chat.access?.group_ids,
  properties: chat.properties,
});

/**
 * Without a target the result is empty, and `transferChat` then looks for a free agent in the
 * chat's present teams.
 */
function findTransferTarget(
  { teams, agents, bots }: Workspace,
  target?: z.output<typeof transferTarget>,
): TransferTarget {
  if (!target) return {};
  if (target.type === "agent") {
    return {
      agentId: found(
        [...agents, ...bots].find(({ id }) => id === target.ids[0]),
        "Agent",
      ).id,
    };
  }
  // One unknown team rejects the whole request, so a chat is not moved to just some of the teams
  // asked for.
  if (!target.ids.every((id) => teams.some((team) => team.id === id))) throw notFound("Group");
  return { teamIds: target.ids };
}

export const endpoints = [
  chatAction("start_chat", {
    body: z.object({ chat: openingFields.extend({ users: z.array(z.object({ id: z.string(), type: z.string() })) }) }),
    response: wire<{ chat_id: string; thread_id: string }>(),
    handle({ body, ...request }) {
      // The first user of type `customer` counts; other entries in `users` are not looked at.
      const customerId = body.chat.users.find(({ type }) => type === "customer")?.id ?? "";
      const customer = found(request.workspace.customers.get(customerId), "Customer");
      const chat = startChat(request.backend, customer, toOpening(request, body.chat), toRequester(request));
      return { chat_id: chat.id, thread_id: chat.thread.id };
    },
  }),

  chatAction("resume_chat", {
    body: z.object({ chat: openingFields.extend(byId.shape) }),
    response: wire<{ thread_id: string }>(),
    handle({ body, ...request }) {
      const chat = findChat(request, body.chat.id);
      // The reverse of `requireActive`: only a closed chat can be resumed, and an open one is
      // refused before its events are drafted.
      if (chat.thread.active) throw invalid("The chat is already active");
      return { thread_id: resumeChat(request.backend, chat, toOpening(request, body.chat), toRequester(request)).id };
    },
  }),

  chatAction("deactivate_chat", {
    body: byId,
    handle({ backend, body, ...request }) {
      const chat = findChat(request, body.id);
      // Closing a closed chat fails with `chat_inactive` instead of running `closeChat` a second
      // time.
      requireActive(chat);
      closeChat(backend, chat, request.agent.id, { cause: request.cause });
    },
  }),

  chatAction("transfer_chat", {
    body: byId.extend({ target: transferTarget.optional() }),
    handle({ backend, body, ...request }) {
      const chat = findChat(request, body.id);
      requireActive(chat);
      // The target is resolved before the call, so an unknown agent or team throws while the chat
      // is still unchanged.
      transferChat(backend, chat, findTransferTarget(request.workspace, body.target), toRequester(request));
    },
  }),

  // The members of the chat's teams who are signed in, and the bots that are turned on.
  chatAction("list_agents_for_transfer", {
    body: z.object({ chat_id: z.string() }),
    response: wire<TransferCandidate[]>(),
    handle({ body, ...request }) {
      const { workspace } = request;
      const loads = countActiveChats(workspace);
      // Any status but `offline` will do, so teammates who are not accepting chats are listed too.
      // A missing status counts as offline. Bots are judged by their login status instead.
      const isPresent = (id: string) =>
        (workspace.routingStatuses.get(id) ?? "offline") !== "offline" ||
        workspace.bots.some((bot) => bot.id === id && bot.login_status === "accepting chats");
      return getTeamMemberIds(workspace, findChat(request, body.chat_id).access.group_ids)
        .filter(isPresent)
        .map((agent_id) => ({ agent_id, total_active_chats: loads.get(agent_id) ?? 0 }));
    },
  }),

  chatAction("add_user_to_chat", {
    body: z.object({ chat_id: z.string(), user_id: memberId, user_type: z.enum(["agent", "customer"]), visibility }),
    handle({ backend, body, ...request }) {
      const chat = findChat(request, body.chat_id);
      requireActive(chat);
      const assignee = findAssignee(chat);
      // While someone is assigned, nobody else can join with visibility `all`. Joining with
      // `agents` remains possible, and so does adding the assignee again.
      if (body.visibility === "all" && assignee && assignee.id !== body.user_id) {
        throw invalid("The chat is assigned to another agent");
      }
      // A customer is taken from the chat with the details stored there and marked as present
      // again.
      const user =
        body.user_type === "customer"
          ? { ...found(findCustomer(chat), "Customer"), present: true }
          : toChatUser(request.workspace, body.user_id, body.visibility);
      addUser(backend, chat, user, toRequester(request));
    },
  }),

  chatAction("remove_user_from_chat", {
    body: z.object({ chat_id: z.string(), user_id: memberId }),
    handle({ backend, body, ...request }) {
      // This works in a closed chat too, and removing someone who is not present does nothing.
      removeUser(backend, findChat(request, body.chat_id), body.user_id, toRequester(request));
    },
  }),

  chatAction("follow_chat", {
    body: byId,
    handle({ backend, body, ...request }) {
      const chat = findChat(request, body.id);
      // Following twice changes nothing. The check comes before `requireActive`, so somebody
      // already present gets no error in a closed chat.
      if (chat.users.some(({ id, present }) => id === request.agent.id && present)) return;
      requireActive(chat);
      // With visibility `agents`, a follower does not end the customer's wait in the queue; see
      // `addUser`.
      addUser(backend, chat, toChatUser(request.workspace, request.agent.id, "agents"), toRequester(request));
    },
  }),

  chatAction("unfollow_chat", {
    body: byId,
    handle({ backend, body, ...request }) {
      const chat = findChat(request, body.id);
      // For the assignee the request is ignored without an error, so unfollowing does not take the
      // lead away from a chat.
      if (findAssignee(chat)?.id !== request.agent.id)
        removeUser(backend, chat, request.agent.id, toRequester(request));
    },
  }),
];
