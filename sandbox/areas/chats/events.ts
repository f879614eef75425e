/*
 * Writes events into stored chats and tells clients about them. Drafts go through `postEvent`,
 * which has `appendEvent` store them with an id and a time, pushes them, wakes an idle thread and
 * hands them on for translation. The seen marks rely on the strictly rising times given here.
 * Typing indicators and sneak peeks are only pushed, and leave nothing in the chat.
 */
import type { ChatEvent, EventVisibility, SystemMessageType, ThreadProperties } from "@/services/agent-chat/chat.types";
import type { Backend } from "../../core/backend";
import type { Cause } from "../../core/pushes";
import { ServiceError } from "../../core/service-error";
import type { StoredChat, StoredThread } from "./stored-chat";
import { translateLater } from "./translations";

/** An event before the service has given it its id and, mostly, its time. */
export type EventDraft = ChatEvent extends infer Event
  ? Event extends ChatEvent
    ? Omit<Event, "id" | "created_at"> & { created_at?: string }
    : never
  : never;

/** Every event of a thread has a time of its own, so that marks like "seen up to" are never ambiguous. */
function getNextTime(thread: StoredThread): string {
  const last = thread.events.at(-1)?.created_at ?? thread.created_at;
  // If the last event is from .500 and the clock also says .500 or less, the new one gets .501. An
  // empty thread counts from its own creation.
  return new Date(Math.max(Date.now(), Date.parse(last) + 1)).toISOString();
}

/**
 * Neither checks that the thread is active nor pushes anything, so that is up to the caller. The
 * id counts the events, so a thread with two gives the next one the suffix `_3`; removing events
 * would make ids repeat. A time set in the draft is taken as it is.
 */
export function appendEvent(chat: StoredChat, thread: StoredThread, draft: EventDraft): ChatEvent {
  const event: ChatEvent = {
    ...draft,
    id: `${thread.id}_${thread.events.length + 1}`,
    created_at: draft.created_at ?? getNextTime(thread),
  };
  thread.events.push(event);
  // This is the same object as in the thread, so later changes to the event show in both places.
  chat.lastEvents[event.type] = { event, thread_id: thread.id, thread_created_at: thread.created_at };
  return event;
}

/** Changes how the newest thread is routed, for all agents. */
export function updateRouting(
  { pushes }: Backend,
  { id: chatId, thread }: StoredChat,
  routing: Pick<NonNullable<ThreadProperties["routing"]>, "idle" | "pinned">,
  cause?: Cause,
): void {
  thread.properties.routing = { ...thread.properties.routing, ...routing };
  // Only the changed flags are pushed, while the stored routing keeps the others.
  pushes.send(
    "thread_properties_updated",
    { chat_id: chatId, thread_id: thread.id, properties: { routing } },
    { chatId, cause },
  );
}

export function postEvent(backend: Backend, chat: StoredChat, draft: EventDraft, cause?: Cause): ChatEvent {
  const thread = chat.thread;
  // Must come before the append, so that a refused event leaves no trace.
  if (!thread.active) throw new ServiceError("chat_inactive", "The chat is not active");
  const event = appendEvent(chat, thread, draft);
  backend.pushes.send("incoming_event", { chat_id: chat.id, thread_id: thread.id, event }, { chatId: chat.id, cause });
  // System messages don't wake an idle thread; anything else does, after the event itself has been
  // pushed.
  if (thread.properties.routing?.idle && event.type !== "system_message") updateRouting(backend, chat, { idle: false });
  translateLater(backend, chat, event);
  return event;
}

interface SystemMessage {
  type: SystemMessageType;
  text: string;
  vars?: Record<string, string>;
  visibility?: EventVisibility;
}

export const systemMessage = ({ type, text, vars, visibility = "all" }: SystemMessage): EventDraft => ({
  type: "system_message",
  system_message_type: type,
  text,
  text_vars: vars,
  visibility,
});

export function markSeen({ pushes }: Backend, chat: StoredChat, userId: string, seenUpTo: string): void {
  const user = chat.users.find(({ id }) => id === userId);
  // The mark only moves forward: an equal or earlier time changes nothing and pushes nothing.
  // Times are parsed, so that instants are compared and not spellings.
  if (!user || (user.events_seen_up_to && Date.parse(user.events_seen_up_to) >= Date.parse(seenUpTo))) return;
  user.events_seen_up_to = seenUpTo;
  pushes.send(
    "events_marked_as_seen",
    { chat_id: chat.id, user_id: userId, seen_up_to: seenUpTo },
    { chatId: chat.id },
  );
}

export function showTyping(
  { pushes }: Backend,
  chat: StoredChat,
  authorId: string,
  isTyping: boolean,
  visibility: EventVisibility = "all",
): void {
  pushes.send(
    "incoming_typing_indicator",
    {
      chat_id: chat.id,
      thread_id: chat.thread.id,
      typing_indicator: { author_id: authorId, visibility, timestamp: Date.now(), is_typing: isTyping },
    },
    { chatId: chat.id, exceptId: authorId },
  );
}

/** Lets agents read what the customer is writing. */
export function showSneakPeek({ pushes }: Backend, chat: StoredChat, authorId: string, text: string): void {
  pushes.send(
    "incoming_sneak_peek",
    { chat_id: chat.id, thread_id: chat.thread.id, sneak_peek: { author_id: authorId, text, timestamp: Date.now() } },
    { chatId: chat.id },
  );
}
