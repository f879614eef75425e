/*
 * Answers questions about a WidgetState without changing it. Lookups of a chat, user or event by
 * id go through one guarded helper and give undefined for an unknown id. Questions about the last
 * or the unseen events start from the chat's ordered list, which is cached, and the timeline rules
 * then decide which events count.
 */
import type { ApplicationState } from "./application.types";
import type { ChatEvents, StoredChat, WidgetEvent, WidgetUser } from "./records.types";
import type { WidgetState } from "./state.types";
import { fillText, type TextKey, type TextVariables } from "./texts";
import { isFormEvent, shouldAddToTimeline } from "./timeline";
import type { ViewName } from "./views.types";

/** Ids come from outside, and "constructor" is no chat. */
const lookUp = <Value>(record: Record<string, Value> | undefined, id: string) =>
  record && Object.hasOwn(record, id) ? record[id] : undefined;

/**
 * Shared by all unknown chats, so that repeated calls return the same reference. Callers must not
 * write to it.
 */
const NO_EVENTS: WidgetEvent[] = [];
/**
 * Keyed by the events object, which the reducer replaces on a change and never edits, so an entry
 * can't go stale. The weak keys let the lists of past states be collected.
 */
const orderedEvents = new WeakMap<ChatEvents, WidgetEvent[]>();

const getChat = (state: WidgetState, chatId: string): StoredChat | undefined => lookUp(state.chats.byIds, chatId);
const getUser = (state: WidgetState, userId: string) => lookUp(state.users, userId);
const getEvent = (state: WidgetState, chatId: string, eventId: string) =>
  lookUp(getChat(state, chatId)?.events.byIds, eventId);

/** The same array until the chat's events change. */
function getEvents(state: WidgetState, chatId: string): WidgetEvent[] {
  const events = getChat(state, chatId)?.events;
  if (!events) return NO_EVENTS;
  // An id in orderedIds without a record is skipped, because flatMap drops the empty array. On a
  // cache hit the next line merely stores the same list again.
  const ordered = orderedEvents.get(events) ?? events.orderedIds.flatMap((id) => events.byIds[id] ?? []);
  orderedEvents.set(events, ordered);
  return ordered;
}

/**
 * Goes from the server id to the local id, then to the event, as events are stored by local id
 * alone.
 */
function getEventByServerId(state: WidgetState, chatId: string, serverId: string) {
  const id = lookUp(getChat(state, chatId)?.events.serverIdsMapping, serverId);
  return id === undefined ? undefined : getEvent(state, chatId, id);
}

/** Postbacks and uploads are events too, but are never unseen. */
const findLastShown = (state: WidgetState, chatId: string, matches: (event: WidgetEvent) => boolean) =>
  getEvents(state, chatId).findLast((event) => shouldAddToTimeline(event) && matches(event));

/** An answered form is the customer's own event too, but carries no status. */
const findLastWithStatus = (state: WidgetState, chatId: string, status: "delivered" | "seen") =>
  findLastShown(state, chatId, (event) => event.own && !isFormEvent(event) && event[status]);

/**
 * System notices belong to neither side, so they don't raise the unseen count.
 */
const isFromOtherSide = (event: WidgetEvent) => !event.own && event.type !== "system_message";
const isUnseen = (event: WidgetEvent) => !event.seen && isFromOtherSide(event) && shouldAddToTimeline(event);

export const selectors = {
  getApplicationState: (state: WidgetState, key?: keyof ApplicationState) =>
    key === undefined ? state.application : state.application[key],
  getView: (state: WidgetState, name: ViewName): unknown => state.views.byNames[name],
  // "Chat" also applies when the home screen feature is absent from the config.
  getDefaultView: ({ application }: WidgetState): ViewName =>
    application.config.features.homeScreen?.enabled ? "Homescreen" : "Chat",
  getCurrentView: (state: WidgetState) => state.views.current,
  getConnectionState: (state: WidgetState) => state.session.connectionState,

  getChat,
  // Scans the chats, as there is no index by server id. A chat whose serverId is still null can't
  // match a string.
  getChatByServerId: (state: WidgetState, serverId: string) =>
    Object.values(state.chats.byIds).find((chat) => chat.serverId === serverId),
  hasChat: (state: WidgetState, chatId: string) => getChat(state, chatId) !== undefined,
  getChats: (state: WidgetState) => state.chats.byIds,
  getChatList: (state: WidgetState) => Object.values(state.chats.byIds),
  // Participants without a user record are left out. The array is new on each call, which
  // useWidgetSelector absorbs by comparing shallowly.
  getParticipants: (state: WidgetState, chatId: string) =>
    getChat(state, chatId)?.participants.flatMap((id) => getUser(state, id) ?? []) ?? [],

  getEvent,
  getEvents,
  getEventByServerId,
  hasEvent: (state: WidgetState, chatId: string, eventId: string) => getEvent(state, chatId, eventId) !== undefined,
  hasEventByServerId: (state: WidgetState, chatId: string, serverId: string) =>
    getEventByServerId(state, chatId, serverId) !== undefined,
  // Undefined for an unknown chat, whereas getEvents gives an empty array.
  getIndexedEvents: (state: WidgetState, chatId: string) => getChat(state, chatId)?.events.byIds,
  getLastEvent: (state: WidgetState, chatId: string) => getEvents(state, chatId).at(-1),
  getLastDeliveredEvent: (state: WidgetState, chatId: string) => findLastWithStatus(state, chatId, "delivered"),
  getLastSeenEvent: (state: WidgetState, chatId: string) => findLastWithStatus(state, chatId, "seen"),
  getLastSeenAgentEvent: (state: WidgetState, chatId: string) =>
    findLastShown(state, chatId, (event) => isFromOtherSide(event) && event.seen),
  getLastUnseenEvent: (state: WidgetState, chatId: string) => getEvents(state, chatId).findLast(isUnseen),
  // With one own message, one unseen agent message that the timeline shows and one system notice,
  // the count is 1.
  getUnseenCount: (state: WidgetState, chatId: string) => getEvents(state, chatId).filter(isUnseen).length,

  getUser,
  getUsers: (state: WidgetState) => state.users,
  getUserByServerId: (state: WidgetState, serverId: string) =>
    Object.values(state.users).find((user) => user.serverId === serverId),
  hasUser: (state: WidgetState, userId: string) => getUser(state, userId) !== undefined,
  getSessionUserId: (state: WidgetState) => state.session.id,
  // The initial state always holds the session's user, and no action removes one.
  getSessionUser: (state: WidgetState) => state.users[state.session.id] as WidgetUser,

  /** Empty for a key without a text, so that callers can write their own fallback. */
  localize: (state: WidgetState, key: TextKey, variables?: TextVariables, count?: number) =>
    fillText(state.localization[key] ?? "", variables, count),
};
