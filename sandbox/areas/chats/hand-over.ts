import { SystemMessageType } from "@/services/agent-chat/chat.types";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import type { Backend } from "../../core/backend";
import { getPersonName } from "../team/teammates";
import { removeUser, transferChat } from "./assignment";
import { postEvent, systemMessage } from "./events";
import { findAssignee, type StoredChat } from "./stored-chat";
import { closeChat } from "./threads";

const REASONS = {
  deleted: {
    assigned: SystemMessageType.TransferredDueToAgentRemoved,
    queued: SystemMessageType.QueuedDueToAgentRemoved,
    text: "%agent%'s account has been deleted",
  },
  signedOut: {
    assigned: SystemMessageType.TransferredDueToAgentLogout,
    queued: SystemMessageType.UnassignedSignedOut,
    text: "%agent% has signed out",
  },
  signedOutRemotely: {
    assigned: SystemMessageType.TransferredDueToAgentRemoteLogout,
    queued: SystemMessageType.UnassignedRemotelySignedOut,
    text: "%agent% has been signed out remotely",
  },
};
type Reason = keyof typeof REASONS;

/** Gives the customer of somebody who has left to a free teammate, or puts them into the queue. */
function replaceAssignee(backend: Backend, chat: StoredChat, leaverId: string, reason: Reason): void {
  transferChat(backend, chat, {});
  const successor = findAssignee(chat);
  const { assigned, queued, text } = REASONS[reason];
  const agent = getPersonName(backend.workspace, leaverId);
  const vars = { agent, agent_removed: agent, agent_added: successor?.name ?? "" };
  postEvent(backend, chat, systemMessage({ type: successor ? assigned : queued, text, vars, visibility: "agents" }));
}

/** Takes a teammate or an AI agent who leaves out of all open chats. Call it while their name is still known. */
export function handOverChats(backend: Backend, leaverId: string, reason: Reason): void {
  for (const chat of backend.workspace.chats.values()) {
    if (!chat.thread.active) continue;
    if (findAssignee(chat)?.id !== leaverId) removeUser(backend, chat, leaverId);
    else if (!isSampleChat(chat)) replaceAssignee(backend, chat, leaverId, reason);
    // Nobody else could open it.
    else if (reason === "deleted") closeChat(backend, chat, leaverId);
  }
}

/** Whoever signs out finds their chats again, unless the customer writes in the meantime. */
export function replaceSignedOutAssignee(backend: Backend, chat: StoredChat): void {
  const assignee = chat.thread.active ? findAssignee(chat) : undefined;
  if (assignee && backend.workspace.routingStatuses.get(assignee.id) === "offline")
    replaceAssignee(backend, chat, assignee.id, "signedOut");
}
