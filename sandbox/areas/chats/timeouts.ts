import { SystemMessageType } from "@/services/agent-chat/chat.types";
import { isSampleChat } from "@/services/agent-chat/chats/sample-chat";
import { ChatsPropertyName } from "@/services/configuration/properties/property-names";
import type { Backend } from "../../core/backend";
import { later } from "../../core/later";
import { hasManualRouting } from "../customer-page/widget-settings";
import { findFreeAgent, transferChat } from "./assignment";
import { postEvent, systemMessage, updateRouting } from "./events";
import { listWaiting } from "./queue";
import { findAssignee, findCustomer, type StoredChat } from "./stored-chat";
import { closeChat } from "./threads";

const MINUTE = 60_000;
const CHECK_INTERVAL = 15_000;
const { TRANSFER_CHAT_AFTER_MIN, CHAT_INACTIVE_AFTER_MIN, ARCHIVE_CHAT_AFTER_MIN } = ChatsPropertyName;

/** Tells how many minutes count as having passed since a moment. */
type Clock = (moment: string) => number;

function applyTimeouts(backend: Backend, chat: StoredChat, minutesSince: Clock): void {
  const { thread } = chat;
  const assignee = findAssignee(chat);
  if (!thread.active || !assignee || isSampleChat(chat)) return;
  const limit = (name: ChatsPropertyName) =>
    Number(backend.workspace.licenseProperties.chats?.[name]) || Number.POSITIVE_INFINITY;
  const note = (type: SystemMessageType, what: string, name: ChatsPropertyName) =>
    systemMessage({
      type,
      text: `The chat ${what} due to %duration% ${limit(name) === 1 ? "minute" : "minutes"} of inactivity`,
      vars: { duration: String(limit(name)) },
      visibility: name === ARCHIVE_CHAT_AFTER_MIN ? "all" : "agents",
    });
  const messages = thread.events.filter(({ type }) => type !== "system_message");
  const lastMessageAt = messages.at(-1)?.created_at ?? thread.created_at;
  const quiet = Math.min(minutesSince(lastMessageAt), minutesSince(chat.typedAt ?? lastMessageAt));

  if (quiet >= limit(ARCHIVE_CHAT_AFTER_MIN)) {
    closeChat(backend, chat, "", {
      farewell: note(SystemMessageType.ArchivedByInactivity, "was closed", ARCHIVE_CHAT_AFTER_MIN),
    });
    return;
  }
  if (quiet >= limit(CHAT_INACTIVE_AFTER_MIN) && !thread.properties.routing?.idle) {
    updateRouting(backend, chat, { idle: true });
    postEvent(backend, chat, note(SystemMessageType.Idle, "is idle", CHAT_INACTIVE_AFTER_MIN));
  }

  const customerId = findCustomer(chat)?.id;
  if (messages.some((event) => "author_id" in event && event.author_id !== customerId)) return;
  const { TransferredDueToInactivity } = SystemMessageType;
  const handover = thread.events.findLast(
    (event) => event.type === "system_message" && event.system_message_type === TransferredDueToInactivity,
  );
  if (minutesSince(handover?.created_at ?? thread.created_at) < limit(TRANSFER_CHAT_AFTER_MIN)) return;
  const agentId = findFreeAgent(backend, chat.access.group_ids, assignee.id);
  if (!agentId) return;
  transferChat(backend, chat, { agentId });
  postEvent(backend, chat, note(TransferredDueToInactivity, "was transferred", TRANSFER_CHAT_AFTER_MIN));
}

/** Transfers, marks or closes the assigned chats that have been quiet for as long as the settings allow. */
export function applyChatTimeouts(backend: Backend, minutesSince: Clock): void {
  for (const chat of backend.workspace.chats.values()) applyTimeouts(backend, chat, minutesSince);
}

/** Gives who has waited in the queue since `start` to a teammate who has become free, unless the team picks its chats. */
export function assignWaitingChats(backend: Backend, start: number): void {
  const { workspace } = backend;
  for (const { chat, queuedAt } of listWaiting(workspace)) {
    const teamIds = chat.access.group_ids;
    if (Date.parse(queuedAt) < start || teamIds.some((id) => hasManualRouting(workspace, id))) continue;
    const agentId = findFreeAgent(backend, teamIds);
    if (agentId) transferChat(backend, chat, { agentId });
  }
}

/**
 * Until the next reset. Time counts from now, or the sample chats would all time out at once, and nobody would be left
 * in the queue to pick.
 */
export function watchChatTimeouts(backend: Backend, start = Date.now()): void {
  later(backend, CHECK_INTERVAL, () => {
    assignWaitingChats(backend, start);
    applyChatTimeouts(backend, (moment) => (Date.now() - Math.max(start, Date.parse(moment))) / MINUTE);
    watchChatTimeouts(backend, start);
  });
}
