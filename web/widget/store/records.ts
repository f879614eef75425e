/*
 * Builds full chat, event and user records from partial input. Each factory picks the known fields
 * by name, fills most gaps with defaults and drops whatever else the input carries. An id that is
 * not a string throws, because the state later uses it as a key.
 */
import type { EventInput, UserInput, WidgetChat, WidgetEvent, WidgetUser } from "./records.types";

/**
 * Null passes, as it means that no server id is known yet; SET_CHAT_SERVER_ID and
 * SET_EVENT_SERVER_ID can set one later.
 */
function assertServerIdMatches(id: string, serverId: string | null): void {
  if (serverId !== null && serverId !== id) {
    throw new Error(`If serverId is given ("${serverId}") it should match id ("${id}").`);
  }
}

export function createChat(chat: Pick<WidgetChat, "id"> & Partial<WidgetChat>): WidgetChat {
  const { id, serverId = null, active = true, participants = [], properties = {} } = chat;
  if (typeof id !== "string") throw new Error("Chat ID has to be a string.");
  assertServerIdMatches(id, serverId);
  return { id, serverId, active, participants, properties };
}

export function createEvent(event: EventInput & Pick<WidgetEvent, "own" | "timestamp">): WidgetEvent {
  const { id, serverId = null, type, thread = null, author, content, own, timestamp, serverTimestamp = null } = event;
  const { delivered = true, seen = false, failed = false, properties = {} } = event;
  if (typeof id !== "string") throw new Error("Event ID has to be a string.");
  assertServerIdMatches(id, serverId);
  if (typeof type !== "string") throw new Error("Event has to have string `type` property.");
  return {
    id,
    serverId,
    type,
    thread,
    author,
    content,
    own,
    timestamp,
    serverTimestamp,
    delivered,
    seen,
    failed,
    properties,
  };
}

export function createUser(user: UserInput): WidgetUser {
  // Unlike chats and events, a user falls back to its own id: { id: "system" } gets serverId
  // "system". A different serverId is accepted here.
  const { id, serverId = id, type = null, name = null, email = null, suggestedEmail = null } = user;
  const { phoneNumber = null, suggestedPhoneNumber = null, avatar = null, properties = {} } = user;
  if (typeof id !== "string") throw new Error("User ID has to be a string.");
  return { id, serverId, type, name, email, suggestedEmail, phoneNumber, suggestedPhoneNumber, avatar, properties };
}
