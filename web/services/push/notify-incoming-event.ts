/*
 * Turns a pushed chat event into a sound and a desktop notification, after several checks that can
 * each end the call. The chat's summary comes first, because the agent's relation to the chat is
 * worked out from it. Events that don't concern the agent, or that were announced before, are then
 * dropped. Sound and notification follow independently. The module remembers recently announced
 * events between calls, and all calls share one notification slot.
 */
import { sleep } from "@/foundation/async/promise-utils";
import { logError } from "@/foundation/observability/log-error";
import { getChatPath } from "@/foundation/paths/chat-paths";
import { getCurrentAgentEmail } from "../accounts/get-current-agent-email";
import { type ChatEvent, type ChatSummary, ChatType, ChatViewType } from "../agent-chat/chat.types";
import { chatSummaryQuery } from "../agent-chat/chats/chat-summaries";
import { chatTypeFor } from "../agent-chat/chats/chat-type";
import { getCustomerName } from "../agent-chat/customers/customer-name";
import { hasAuthor, isFile, isFilledForm, isMessage } from "../agent-chat/threads/chat-events";
import { AgentNotificationKey } from "../configuration/configuration.types";
import {
  areSoundsEnabled,
  isAgentNotificationEnabled,
  isRepeatSoundEnabled,
} from "../notifications/agent-notifications";
import {
  areDesktopNotificationsOn,
  createNotificationSlot,
  type NotificationContent,
  NotificationTag,
} from "../notifications/desktop-notifications";
import { SoundNotification } from "../notifications/sound-notification";
import { soundPlayer } from "../notifications/sound-player.instance";
import { soundRepeater } from "../notifications/sound-repeater";

const SUMMARY_DELAY = 200;

const slot = createNotificationSlot(NotificationTag.ChatEvent);

/** No notifications for teammates' and AI agents' chats; a queued chat was announced when it arrived. */
const SILENT_TYPES: ChatType[] = [ChatType.Other, ChatType.AiAgent, ChatType.Queued];

/**
 * Events without an author and the agent's own messages are left out too, whatever the chat's
 * type.
 */
function concernsAgent(event: ChatEvent, chatType: ChatType, agentId: string): boolean {
  return hasAuthor(event) && event.author_id !== agentId && !SILENT_TYPES.includes(chatType);
}

/** Supervised chats are silent, and unassigned chats only play a sound for agents who opted in. */
async function hasSound(chatType: ChatType): Promise<boolean> {
  if (chatType === ChatType.Supervised) return false;
  // Silent types don't reach this point, as `concernsAgent` has already turned them away.
  if (chatType !== ChatType.Unassigned) return true;
  return isAgentNotificationEnabled(AgentNotificationKey.UnassignedChatMessages);
}

function describeEvent(event: ChatEvent, summary: ChatSummary): NotificationContent | undefined {
  const author = hasAuthor(event) ? summary.users.find((user) => user.id === event.author_id) : undefined;
  // `||` also catches a name made up of spaces, which trims to an empty string. An unknown author
  // gets the customer's name as well.
  const name = author?.name?.trim() || getCustomerName(summary);
  if (isMessage(event)) return { title: name, body: event.text };
  if (isFile(event)) return { title: name, body: `Sent a file: ${event.name}` };
  if (isFilledForm(event)) return { title: name, body: "Filled in a form" };
}

async function findSummary(chatId: string, threadId: string, event: ChatEvent): Promise<ChatSummary | undefined> {
  const summary = chatSummaryQuery.read(chatId);
  if (summary) return summary;
  logError("Cannot emit notification: chat not found", undefined, {
    extra: { chat_id: chatId, thread_id: threadId, event_id: event.id, event_type: event.type },
  });
  // The `incoming_chat` push may arrive just after this one.
  await sleep(SUMMARY_DELAY);
  // There is just one second look. If the chat is still absent, the caller gets undefined and
  // drops the event without a sound.
  const lateSummary = chatSummaryQuery.read(chatId);
  if (lateSummary) {
    logError("Emitting fallback notification. Please investigate race conditions", undefined, {
      extra: { chat_id: chatId, thread_id: threadId },
    });
  }
  return lateSummary;
}

const REMEMBERED_EVENTS = 200;
const announcedEvents = new Set<string>();

/** The service may push an event twice. The cache can't say so: a fetch may have brought an event before its push. */
function isFirstPush(threadId: string, { id }: ChatEvent): boolean {
  // Pairs the event with its thread, so equal event IDs in two threads count as two events.
  const key = `${threadId} ${id}`;
  if (announcedEvents.has(key)) return false;
  announcedEvents.add(key);
  // A set iterates in insertion order, so its first entry is the oldest. The 201st key makes the
  // size 201, and the first key goes, which leaves 200.
  const [oldest = key] = announcedEvents;
  if (announcedEvents.size > REMEMBERED_EVENTS) announcedEvents.delete(oldest);
  return true;
}

interface IncomingEvent {
  chatId: string;
  threadId: string;
  event: ChatEvent;
}

/** Plays a sound and shows a notification for an incoming message. */
export async function notifyIncomingEvent({ chatId, threadId, event }: IncomingEvent): Promise<void> {
  const agentId = getCurrentAgentEmail();
  if (!agentId) return;
  const summary = await findSummary(chatId, threadId, event);
  if (!summary) return;
  const chatType = chatTypeFor(summary, agentId);
  // `isFirstPush` records the event, so it must come last: events that don't concern the agent
  // then take up no room in the memory. It checks and records without an await between, so two
  // overlapping calls can't both announce the same event.
  if (!concernsAgent(event, chatType, agentId) || !isFirstPush(threadId, event)) return;

  if ((await areSoundsEnabled()) && (await hasSound(chatType))) {
    soundPlayer().emit(SoundNotification.Message);
    if (await isRepeatSoundEnabled()) soundRepeater().ensureStarted();
  }

  if (!areDesktopNotificationsOn()) return;
  const content = describeEvent(event, summary);
  // An event that is neither a message, a file nor a filled form has no content, so the slot is
  // closed instead.
  if (content) slot.show({ ...content, path: getChatPath(ChatViewType.All, chatId, threadId) });
  else slot.close();
}
