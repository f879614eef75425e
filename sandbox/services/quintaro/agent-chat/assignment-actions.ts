/*
 * Starts, resumes, transfers and closes chats, and adds or removes the people in them. Each action
 * finds the chat or customer, checks the request against the workspace, and then leaves the change
 * to the workspace's chat functions. The caller's id and the cause go along with it, so the change
 * can be traced to the agent and the socket request behind it.
 */
import {
  type Fields,
  getChoice,
  getNumbers,
  getObject,
  getObjects,
  getOptionalNumbers,
  getOptionalObject,
  getOptionalObjects,
  getText,
  getTexts,
} from "../../../fields";
import { invalid, notFound, ServiceError } from "../../../service-error";
import { addUser, removeUser, type TransferTarget, transferChat } from "../../../workspace/chats/assignment";
import type { EventDraft } from "../../../workspace/chats/events";
import { readOptionalProperties } from "../../../workspace/chats/properties";
import { findAssignee, findCustomer, type StoredChat } from "../../../workspace/chats/stored-chat";
import { closeChat, resumeChat, startChat } from "../../../workspace/chats/threads";
import type { State } from "../../../workspace/state";
import { toChatUser } from "../../../workspace/teammates";
import type { Actions, Caller } from "../actions";
import { findChat } from "./find-chat";
import { readEvent } from "./read-event";

/**
 * Guards the actions that make sense only in a running thread. Resuming needs the opposite and
 * checks that itself.
 */
function requireActive(chat: StoredChat): void {
  if (!chat.thread.active) throw new ServiceError("chat_inactive", "The chat is not active");
}

/** Who takes part in chats, from their first thread to the end of the last one. */
export function createAssignmentActions(state: State): Actions {
  // Shared by starting and resuming: the caller becomes the assignee, and the first events are
  // read as written by them. Thread, access and properties are optional, and a missing thread
  // gives an empty list of events.
  const readOpening = (chat: Fields, { agent }: Caller) => ({
    assignment: { agentId: agent.id },
    events: (getOptionalObjects(getOptionalObject(chat, "thread") ?? {}, "events") ?? []).map(
      (event): EventDraft => readEvent(state.workspace, event, agent.id),
    ),
    teamIds: getOptionalNumbers(getOptionalObject(chat, "access") ?? {}, "group_ids"),
    properties: readOptionalProperties(chat),
  });

  // Turns the request's target into teams or one agent. No target gives an empty object, which
  // leaves the choice to `transferChat`.
  function readTarget(body: Fields): TransferTarget {
    const target = getOptionalObject(body, "target");
    if (!target) return {};
    if (getChoice(target, "type", ["agent", "group"]) === "group") {
      const teamIds = getNumbers(target, "ids");
      // One unknown team refuses the whole transfer, so a chat never goes to just some of the
      // teams asked for.
      if (!teamIds.every((id) => state.workspace.teams.some((team) => team.id === id))) throw notFound("Group");
      return { teamIds };
    }
    // A chat goes to a single agent, so only the first id counts: "Anna@x" and a second id give
    // "anna@x".
    const agentId = getTexts(target, "ids")[0]?.toLowerCase();
    if (!agentId) throw invalid("`ids` must name an agent");
    const { agents, bots } = state.workspace;
    // Bots are valid targets as well as human agents.
    if (![...agents, ...bots].some(({ id }) => id === agentId)) throw notFound("Agent");
    return { agentId };
  }

  return {
    start_chat(body, caller) {
      const chat = getObject(body, "chat");
      // Only the first user of type customer counts, and it must already exist in the workspace;
      // starting a chat doesn't create one.
      const customerId = getObjects(chat, "users").find(({ type }) => type === "customer")?.id;
      const customer = state.workspace.customers.get(String(customerId));
      if (!customer) throw notFound("Customer");
      const started = startChat(state, customer, readOpening(chat, caller), {
        requesterId: caller.agent.id,
        cause: caller.cause,
      });
      return { chat_id: started.id, thread_id: started.thread.id };
    },

    resume_chat(body, caller) {
      const fields = getObject(body, "chat");
      const chat = findChat(state.workspace, fields, caller, "id");
      // Resuming opens a new thread, so the current one has to be closed first.
      if (chat.thread.active) throw new ServiceError("validation", "The chat is already active", { status: 422 });
      const thread = resumeChat(state, chat, readOpening(fields, caller), {
        requesterId: caller.agent.id,
        cause: caller.cause,
      });
      return { thread_id: thread.id };
    },

    deactivate_chat(body, caller) {
      const chat = findChat(state.workspace, body, caller, "id");
      // Checked before `closeChat`, so closing a chat twice gives an error and not a second end.
      requireActive(chat);
      closeChat(state, chat, caller.agent.id, { cause: caller.cause });
    },

    transfer_chat(body, caller) {
      const chat = findChat(state.workspace, body, caller, "id");
      requireActive(chat);
      transferChat(state, chat, readTarget(body), { requesterId: caller.agent.id, cause: caller.cause });
    },

    add_user_to_chat(body, caller) {
      const chat = findChat(state.workspace, body, caller);
      requireActive(chat);
      // Lowercased before it is compared with the assignee's id and looked up among the teammates.
      const userId = getText(body, "user_id").toLowerCase();
      const visibility = getChoice(body, "visibility", ["all", "agents"]);
      const assignee = findAssignee(chat);
      // An agent whom everyone sees would take part beside the assignee, so this is refused when
      // the chat belongs to someone else. Joining with visibility "agents" stays possible.
      if (visibility === "all" && assignee && assignee.id !== userId) {
        throw new ServiceError("validation", "The chat is assigned to another agent", { status: 422 });
      }
      const isCustomer = getChoice(body, "user_type", ["agent", "customer"]) === "customer";
      const customer = findCustomer(chat);
      // A customer can only be the chat's own, brought back as present, whatever `user_id` says.
      // An agent is built from the workspace with the wanted visibility.
      const user = isCustomer
        ? customer && { ...customer, present: true }
        : toChatUser(state.workspace, userId, visibility);
      if (!user) throw notFound("Customer");
      addUser(state, chat, user, { requesterId: caller.agent.id, cause: caller.cause });
    },

    // Unlike adding, this makes no demand here that the chat is active.
    remove_user_from_chat(body, caller) {
      const chat = findChat(state.workspace, body, caller);
      const userId = getText(body, "user_id");
      removeUser(state, chat, userId, { requesterId: caller.agent.id, cause: caller.cause });
    },

    follow_chat(body, caller) {
      const chat = findChat(state.workspace, body, caller, "id");
      // Following twice is harmless: an agent who is already present gets an empty answer, even in
      // a closed chat. One who was there before but has left goes on to be added again.
      if (chat.users.some(({ id, present }) => id === caller.agent.id && present)) return;
      requireActive(chat);
      // A follower joins with visibility "agents", so that following doesn't bring them into the
      // conversation that the customer sees.
      addUser(state, chat, toChatUser(state.workspace, caller.agent.id, "agents"), {
        requesterId: caller.agent.id,
        cause: caller.cause,
      });
    },

    unfollow_chat(body, caller) {
      const chat = findChat(state.workspace, body, caller, "id");
      // The assignee can't leave the chat this way. The request succeeds and changes nothing.
      if (findAssignee(chat)?.id === caller.agent.id) return;
      removeUser(state, chat, caller.agent.id, { requesterId: caller.agent.id, cause: caller.cause });
    },
  };
}
