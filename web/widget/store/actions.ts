/*
 * Defines the changes that can be made to the widget's state, as creators wrapped into methods
 * that take a store. A typical creator reads the state, throws if a chat, event or user that it
 * needs is missing, dispatches one record, and returns the stored result by reading the state
 * again. Checks come before the dispatch, so a refused call changes nothing. Users have to be
 * added before the chats and events that refer to them, and a chat before its events.
 */
import { pick } from "es-toolkit";
import { newRequestId } from "@/foundation/async/request-id";
import { createActionMethod, createRequestActionMethod } from "./action-method";
import type { ApplicationState } from "./application.types";
import { createChat, createEvent, createUser } from "./records";
import type {
  ChatUpdate,
  EventInput,
  EventUpdate,
  OutgoingEvent,
  UserInput,
  WidgetChat,
  WidgetEvent,
  WidgetUser,
} from "./records.types";
import { selectors } from "./selectors";
import type { ConnectionState, WidgetState } from "./state.types";
import type { ChatUpdateMeta, SendMeta } from "./store-events.types";
import type { ViewName } from "./views.types";

const { getChat, getEvent, getUser, hasChat, hasEvent, hasUser } = selectors;

/**
 * The fields that both `updateEvent` and `setEventData` let through. `pick` copies just the keys
 * that are present, so a field left out of the data doesn't reach the record as undefined.
 */
const UPDATABLE_FIELDS = ["thread", "content", "serverTimestamp", "delivered", "seen", "failed", "properties"] as const;

function assertChat(state: WidgetState, chatId: string): void {
  if (!hasChat(state, chatId)) throw new Error(`There is no chat with "${chatId}" ID. You should add it first.`);
}

function requireEvent(state: WidgetState, chatId: string, eventId: string): WidgetEvent {
  // Checked first, so that the error names the missing chat and doesn't blame the event.
  assertChat(state, chatId);
  const event = getEvent(state, chatId, eventId);
  if (!event) throw new Error(`There is no "${eventId}" event in "${chatId}" chat. You should add it first.`);
  return event;
}

function assertNewEvent(state: WidgetState, chatId: string, id: string): void {
  if (hasEvent(state, chatId, id)) {
    throw new Error(`There is already an event with "${id}" ID in this chat ("${chatId}"). It has to be unique.`);
  }
}

function assertAuthor(state: WidgetState, author: string): void {
  if (!hasUser(state, author))
    throw new Error(`Specified author ("${author}") doesn't exist. You should add it first.`);
}

function refuseFields(data: object, fields: string[]): void {
  // Tests for the key and not its value, so `{ author: undefined }` is refused as well. The error
  // names the first match in the order of `fields`.
  const refused = fields.find((field) => field in data);
  if (refused) throw new Error(`The \`${refused}\` of an event can't be changed this way.`);
}

/**
 * `own` is set after the spread, so it follows from the author whatever the input says: with
 * session id "customer", an event by "customer" is own and one by "agent1" is not. A given
 * timestamp is kept, even 0.
 */
const toEvent = (state: WidgetState, event: EventInput) =>
  createEvent({ ...event, timestamp: event.timestamp ?? Date.now(), own: event.author === state.session.id });

const updateEvent = createRequestActionMethod(
  "UPDATE_EVENT",
  ({ getState, action }, chat: string, id: string, data: EventUpdate) => {
    // In the request variant this runs twice, once when asking and once when applying, so an event
    // removed in between makes the second run throw and nothing is dispatched for it.
    requireEvent(getState(), chat, id);
    refuseFields(data, ["id", "type", "author", "own", "timestamp"]);
    action({ chat, id, data: pick(data, UPDATABLE_FIELDS) });
    return getEvent(getState(), chat, id);
  },
);

const updateChat = createRequestActionMethod(
  "UPDATE_CHAT",
  ({ getState, action }, id: string, data: ChatUpdate, meta?: ChatUpdateMeta) => {
    // The meta goes beside the payload, and in the request variant it accompanies both the request
    // and the final record.
    action({ id, data }, meta);
    return getChat(getState(), id);
  },
);

export const actionMethods = {
  addChat: createActionMethod(
    "ADD_CHAT",
    (
      { getState, action },
      { id = newRequestId(), events = [], ...chat }: Partial<WidgetChat> & { events?: EventInput[] },
    ) => {
      const state = getState();
      if (hasChat(state, id)) throw new Error(`There is already a chat with "${id}" ID. It has to be unique.`);
      // Authors and participants are checked together against the same snapshot, before the
      // dispatch, so one unknown user keeps the whole chat out. A user listed twice is merely
      // looked up twice.
      const userIds = [...events.map(({ author }) => author), ...(chat.participants ?? [])];
      for (const userId of userIds) {
        if (!hasUser(state, userId))
          throw new Error(`Given user ("${userId}") doesn't exist. You should add it first.`);
      }
      action({ chat: createChat({ ...chat, id }), events: events.map((event) => toEvent(state, event)) });
      return getChat(getState(), id);
    },
  ),
  updateChat: updateChat.actionMethod,
  requestUpdateChat: updateChat.requestActionMethod,
  setChatServerId: createActionMethod("SET_CHAT_SERVER_ID", ({ getState, action }, id: string, serverId: string) => {
    assertChat(getState(), id);
    action({ id, serverId });
    return getChat(getState(), id);
  }),

  /** Ignores an event that the chat already has, so a second delivery is harmless. */
  addEvent: createActionMethod("ADD_EVENT", ({ getState, action }, chat: string, event: EventInput) => {
    // An event whose two ids differ, such as id "a" with serverId "b", is skipped before the other
    // checks, so not even an unknown chat throws for it.
    if (event.id && event.serverId && event.id !== event.serverId) return undefined;
    const state = getState();
    assertChat(state, chat);
    // Comes before the author check, so a repeated event returns undefined even when its author is
    // unknown.
    if (hasEvent(state, chat, event.id)) return undefined;
    assertAuthor(state, event.author);
    action({ chat, event: toEvent(state, event) });
    return getEvent(getState(), chat, event.id);
  }),
  addHistoryEvents: createActionMethod(
    "ADD_HISTORY_EVENTS",
    ({ getState, action }, chat: string, events: EventInput[]) => {
      const state = getState();
      assertChat(state, chat);
      // The whole batch is checked before anything is dispatched, so one bad event refuses them
      // all. Unlike in `addEvent`, an event that the chat already has is an error here.
      for (const event of events) {
        assertNewEvent(state, chat, event.id);
        assertAuthor(state, event.author);
      }
      // The id of a history event doubles as its server id and overrides a `serverId` in the
      // input.
      action({ chat, events: events.map((event) => toEvent(state, { ...event, serverId: event.id })) });
    },
  ),
  sendEvent: createActionMethod(
    "SEND_EVENT",
    ({ getState, action }, chat: string, input: OutgoingEvent, meta?: SendMeta) => {
      const state = getState();
      const { id = newRequestId() } = input;
      assertChat(state, chat);
      assertNewEvent(state, chat, id);
      // The fields after the spread win over the input: the author is the session's user, which
      // makes the event own, and the time is that of sending. `delivered` starts as false and is
      // among the fields that `updateEvent` can change.
      const event = toEvent(state, { ...input, id, author: state.session.id, timestamp: Date.now(), delivered: false });
      action({ chat, event }, meta);
      // A listener may have removed the event already.
      return getEvent(getState(), chat, id) ?? event;
    },
  ),
  /** Unlike `updateEvent`, replaces the properties whole. */
  setEventData: createActionMethod(
    "SET_EVENT_DATA",
    ({ getState, action }, chat: string, id: string, data: Partial<Omit<WidgetEvent, "id" | "type" | "own">>) => {
      const { author } = requireEvent(getState(), chat, id);
      refuseFields(data, ["id", "type", "own"]);
      const fields = pick(data, [...UPDATABLE_FIELDS, "author", "serverId", "timestamp"]);
      // `own` is recomputed even when the author stays the same, so the two can't disagree. With
      // session id "customer", moving an event from "agent1" to "customer" turns `own` to true;
      // without an author in the data, the stored one decides.
      action({ chat, id, data: { ...fields, own: (data.author ?? author) === getState().session.id } });
      return getEvent(getState(), chat, id);
    },
  ),
  setEventServerId: createActionMethod(
    "SET_EVENT_SERVER_ID",
    ({ getState, action }, chat: string, id: string, serverId: string) => {
      // A server id can be set only once through this method; `setEventData` is the way to replace
      // one.
      if (requireEvent(getState(), chat, id).serverId) throw new Error(`Event with "${id}" ID has already serverId.`);
      action({ chat, id, serverId });
      return getEvent(getState(), chat, id);
    },
  ),
  updateEvent: updateEvent.actionMethod,
  requestUpdateEvent: updateEvent.requestActionMethod,
  removeEvent: createActionMethod("REMOVE_EVENT", ({ action }, chat: string, id: string) => action({ chat, id })),

  addUser: createActionMethod("ADD_USER", ({ getState, action }, user: UserInput) => {
    action(createUser(user));
    return getUser(getState(), user.id);
  }),
  updateUser: createActionMethod("UPDATE_USER", ({ getState, action }, id: string, data: Partial<WidgetUser>) => {
    action({ id, data });
    return getUser(getState(), id);
  }),

  addView: createActionMethod("ADD_VIEW", ({ action }, name: ViewName, data: object = {}) => action({ name, data })),
  updateView: createActionMethod("UPDATE_VIEW", ({ action }, name: ViewName, data: object) => action({ name, data })),
  setCurrentView: createActionMethod("SET_CURRENT_VIEW", ({ action }, name: ViewName) => action({ name })),

  setApplicationState: createActionMethod(
    "SET_APPLICATION_STATE",
    ({ getState, action }, fields: Partial<ApplicationState>) => {
      // The fields are the payload themselves, without a wrapper, and the return value is the
      // whole application state after the dispatch.
      action(fields);
      return getState().application;
    },
  ),
  setConnectionState: createActionMethod("SET_CONNECTION_STATE", ({ action }, state: ConnectionState) => action(state)),
  setLocalization: createActionMethod("SET_LOCALIZATION", ({ action }, texts: WidgetState["localization"]) =>
    action(texts),
  ),
};
