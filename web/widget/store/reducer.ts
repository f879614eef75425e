/*
 * Holds the state transitions of the widget. An action's type picks a handler, which gets the
 * current state and the payload and returns the next state. Handlers copy the objects along the
 * changed path and never write to the old ones, since the selectors cache event lists by object
 * identity. A change aimed at a chat or user that isn't there returns the same state object.
 */
import { omit, omitBy } from "es-toolkit";
import type { ApplicationState } from "./application.types";
import type { ChatEvents, ChatUpdate, StoredChat, WidgetChat, WidgetEvent, WidgetUser } from "./records.types";
import type { ConnectionState, WidgetState } from "./state.types";
import type { ViewName } from "./views.types";

/**
 * The REQUEST_ variants have no handler below, so the reducer returns the state unchanged for
 * them.
 */
export interface WidgetAction {
  type: ActionName | `REQUEST_${ActionName}`;
  payload?: unknown;
  meta?: unknown;
}

/** Creates a reducer from one handler per action type. */
export function createReducer<State>(
  initialState: State,
  handlers: Record<string, (state: State, payload: never) => State>,
) {
  // A computed key whose constant is undefined becomes the string "undefined", which is how a
  // misspelled name shows up here.
  if (Object.hasOwn(handlers, "undefined")) {
    console.warn("Reducer contains an action type without a value.\nHave you misspelled a constant?");
  }
  return (state: State | undefined, { type, payload }: WidgetAction): State => {
    const current = state ?? initialState;
    // The own-property check keeps a type such as "constructor" from finding a function inherited
    // from Object.prototype.
    const handler = Object.hasOwn(handlers, type) ? handlers[type] : undefined;
    return handler ? handler(current, payload as never) : current;
  };
}

const NO_EVENTS: ChatEvents = { byIds: {}, orderedIds: [], serverIdsMapping: {} };

/**
 * The added events keep their own order on either side: [a, b] put at the start of [c] gives [a,
 * b, c]. The ids must be new to the chat, because orderedIds is not checked for duplicates while
 * byIds holds one record per id. Events without a server id get no entry in the mapping.
 */
function insertEvents(events: ChatEvents, added: WidgetEvent[], place: "start" | "end"): ChatEvents {
  const ids = added.map(({ id }) => id);
  const serverIds = added.flatMap(({ id, serverId }) => (serverId === null ? [] : [[serverId, id]]));
  return {
    byIds: { ...events.byIds, ...Object.fromEntries(added.map((event) => [event.id, event])) },
    orderedIds: place === "start" ? [...ids, ...events.orderedIds] : [...events.orderedIds, ...ids],
    serverIdsMapping: { ...events.serverIdsMapping, ...Object.fromEntries(serverIds) },
  };
}

function withChat(state: WidgetState, chat: StoredChat): WidgetState {
  return { ...state, chats: { byIds: { ...state.chats.byIds, [chat.id]: chat } } };
}

/**
 * When `change` hands back the same events object, the chat is copied but its events keep their
 * identity, so the ordered list cached for them stays valid.
 */
function changeEvents(state: WidgetState, chatId: string, change: (events: ChatEvents) => ChatEvents): WidgetState {
  const chat = state.chats.byIds[chatId];
  return chat ? withChat(state, { ...chat, events: change(chat.events) }) : state;
}

interface EventChange {
  chat: string;
  id: string;
  data: Partial<WidgetEvent>;
}

/**
 * With the stored properties { text: "a", failed: true } and the new ones { failed: false },
 * merging gives { text: "a", failed: false }, and replacing gives { failed: false }. Data without
 * properties keeps the stored ones either way.
 */
function changeEvent(state: WidgetState, { chat, id, data }: EventChange, mergeProperties: boolean): WidgetState {
  return changeEvents(state, chat, (events) => {
    const event = events.byIds[id];
    if (!event) return events;
    const properties = mergeProperties
      ? { ...event.properties, ...data.properties }
      : (data.properties ?? event.properties);
    return {
      ...events,
      byIds: { ...events.byIds, [id]: { ...event, ...data, properties } },
      serverIdsMapping: data.serverId ? { ...events.serverIdsMapping, [data.serverId]: id } : events.serverIdsMapping,
    };
  });
}

const appendEvent = (state: WidgetState, { chat, event }: { chat: string; event: WidgetEvent }) =>
  changeEvents(state, chat, (events) => insertEvents(events, [event], "end"));

function withView(state: WidgetState, name: ViewName, data: object): WidgetState {
  return { ...state, views: { ...state.views, byNames: { ...state.views.byNames, [name]: data } } };
}

/** By action name. */
const handlers = {
  // A chat already stored under this id is replaced, along with its events.
  ADD_CHAT: (state, { chat, events }: { chat: WidgetChat; events: WidgetEvent[] }) =>
    withChat(state, { ...chat, events: insertEvents(NO_EVENTS, events, "end") }),
  // Takes over only `active` and the properties. The `??` lets an explicit false through, and the
  // merge is shallow, so a nested value such as `queue` is replaced whole.
  UPDATE_CHAT(state, { id, data }: { id: string; data: ChatUpdate }) {
    const chat = state.chats.byIds[id];
    if (!chat) return state;
    const properties = { ...chat.properties, ...data.properties };
    return withChat(state, { ...chat, active: data.active ?? chat.active, properties });
  },
  SET_CHAT_SERVER_ID(state, { id, serverId }: { id: string; serverId: string }) {
    const chat = state.chats.byIds[id];
    return chat ? withChat(state, { ...chat, serverId }) : state;
  },

  ADD_EVENT: appendEvent,
  SEND_EVENT: appendEvent,
  ADD_HISTORY_EVENTS: (state, { chat, events: history }: { chat: string; events: WidgetEvent[] }) =>
    changeEvents(state, chat, (events) => insertEvents(events, history, "start")),
  SET_EVENT_DATA: (state, change: EventChange) => changeEvent(state, change, false),
  SET_EVENT_SERVER_ID: (state, { chat, id, serverId }: { chat: string; id: string; serverId: string }) =>
    changeEvent(state, { chat, id, data: { serverId } }, false),
  UPDATE_EVENT: (state, change: EventChange) => changeEvent(state, change, true),
  // Clears the event from all three structures. The mapping is searched by value, since its keys
  // are server ids.
  REMOVE_EVENT: (state, { chat, id }: { chat: string; id: string }) =>
    changeEvents(state, chat, (events) => ({
      byIds: omit(events.byIds, [id]),
      orderedIds: events.orderedIds.filter((eventId) => eventId !== id),
      serverIdsMapping: omitBy(events.serverIdsMapping, (eventId) => eventId === id) as Record<string, string>,
    })),

  ADD_USER: (state, user: WidgetUser) => ({ ...state, users: { ...state.users, [user.id]: user } }),
  // `id` is spread in after `data`, so the record can't drift from the key it is stored under.
  UPDATE_USER(state, { id, data }: { id: string; data: Partial<WidgetUser> }) {
    const user = state.users[id];
    if (!user) return state;
    const properties = { ...user.properties, ...data.properties };
    return { ...state, users: { ...state.users, [id]: { ...user, ...data, id, properties } } };
  },

  ADD_VIEW: (state, { name, data }: { name: ViewName; data: object }) => withView(state, name, data),
  UPDATE_VIEW: (state, { name, data }: { name: ViewName; data: object }) =>
    withView(state, name, { ...state.views.byNames[name], ...data }),
  SET_CURRENT_VIEW: (state, { name }: { name: ViewName }) => ({ ...state, views: { ...state.views, current: name } }),

  // Merges the top level only: a caller that changes one entry of `formDrafts` or `invitation` has
  // to pass the whole object.
  SET_APPLICATION_STATE: (state, fields: Partial<ApplicationState>) => ({
    ...state,
    application: { ...state.application, ...fields },
  }),
  SET_CONNECTION_STATE: (state, connectionState: ConnectionState) => ({
    ...state,
    session: { ...state.session, connectionState },
  }),
  SET_LOCALIZATION: (state, localization: WidgetState["localization"]) => ({ ...state, localization }),
} satisfies Record<string, (state: WidgetState, payload: never) => WidgetState>;

/**
 * Derived from the handlers, so adding one also adds its action name; `satisfies` checks their
 * shape without losing the keys.
 */
export type ActionName = keyof typeof handlers;

export const createWidgetReducer = (initialState: WidgetState) => createReducer(initialState, handlers);
