import type {
  ChatEvent,
  EventVisibility,
  FileEvent,
  FormEvent,
  MessageEvent,
  RichMessageEvent,
  SystemEvent,
  SystemMessageEvent,
} from "@/services/agent-chat/chat.types";
import type { PendingEvent } from "@/stores/inbox-chats/inbox-chats.types";
import { isShownSystemEvent } from "./system-lines/SystemEventRenderer";
import { getSystemMessageText } from "./system-lines/system-message-string";

/** An event that has an author. */
export type AuthoredEvent = MessageEvent | FileEvent | RichMessageEvent | FormEvent;

/** The kinds of events that the feed can render. */
export type FeedEvent = AuthoredEvent | SystemMessageEvent | SystemEvent;

/** An outgoing message that the service hasn't confirmed yet, in its place among the events. */
export interface PendingItem {
  type: "pending";
  id: string;
  author_id: string;
  created_at: string;
  visibility: EventVisibility;
  entry: PendingEvent;
}

export type FeedItem = FeedEvent | PendingItem;

/** Consecutive events by one author, or a single system message. */
export interface EventGroup {
  /** The id of the item that the group was first rendered with. It stays while the group grows at either end. */
  id: string;
  /** Absent for system messages. */
  authorId?: string;
  items: FeedItem[];
}

const LONGEST_PAUSE = 5 * 60_000;

const AUTHORED_TYPES: string[] = ["message", "file", "rich_message", "form", "filled_form"];

function isFeedEvent(event: ChatEvent): event is FeedEvent {
  if (AUTHORED_TYPES.includes(event.type)) return true;
  if (event.type === "system") return isShownSystemEvent(event);
  return (
    event.type === "system_message" &&
    getSystemMessageText(event.text, event.system_message_type, event.text_vars).trim() !== ""
  );
}

/** The events that the feed shows, in order. In a sample chat, transfers are the only system messages shown. */
export function getFeedEvents(events: readonly ChatEvent[], { isSample = false } = {}): FeedEvent[] {
  return events
    .filter(isFeedEvent)
    .filter(
      (event) => !isSample || event.type !== "system_message" || event.system_message_type === "chat_transferred",
    );
}

export function toPendingItem(entry: PendingEvent, authorId: string): PendingItem {
  return {
    type: "pending",
    id: entry.id,
    author_id: authorId,
    created_at: new Date(entry.createdAt).toISOString(),
    visibility: entry.payload.visibility,
    entry,
  };
}

/** Lines and cards stand alone, without an author. */
const isLine = ({ type }: FeedItem) => type === "system_message" || type === "system" || type === "form";

function belongsTo(group: EventGroup, item: FeedItem): boolean {
  const last = group.items.at(-1);
  return (
    last !== undefined &&
    !isLine(item) &&
    !isLine(last) &&
    last.author_id === item.author_id &&
    (last.visibility ?? "all") === (item.visibility ?? "all") &&
    Date.parse(item.created_at) - Date.parse(last.created_at) < LONGEST_PAUSE
  );
}

/**
 * Groups consecutive items. Notes and messages never share a group, since the footer labels the whole group. A group
 * keeps its id of `previous` when older items join it: remounting would stop its audio and drop a text selection.
 */
export function groupItems(items: readonly FeedItem[], previous: readonly EventGroup[] = []): EventGroup[] {
  const knownIds = new Set(previous.map(({ id }) => id));
  const groups: EventGroup[] = [];
  for (const item of items) {
    const group = groups.at(-1);
    if (group && belongsTo(group, item)) {
      group.items.push(item);
      if (knownIds.has(item.id) && !knownIds.has(group.id)) group.id = item.id;
    } else groups.push({ id: item.id, authorId: isLine(item) ? undefined : (item.author_id ?? ""), items: [item] });
  }
  return groups;
}
