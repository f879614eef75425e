/*
 * Assembles the widget's store from a zustand state container, an event emitter, and action
 * methods and selectors bound to them. A dispatched action passes through the middleware, latest
 * first, then through the reducer into the state. On the way back the innermost middleware
 * announces it on the emitter, if it is of a kind that is announced. Timelines are derived from
 * the state on request and cached for as long as the events array stays the same.
 */
import { createStore } from "zustand/vanilla";
import { type Bound, bindActionMethods, bindSelectors } from "./action-method";
import { actionMethods } from "./actions";
import type { ApplicationState } from "./application.types";
import { createInitialState, type InitialWidgetState } from "./base-state";
import type { WidgetEvent } from "./records.types";
import { createWidgetReducer, type WidgetAction } from "./reducer";
import { selectors } from "./selectors";
import type { WidgetState } from "./state.types";
import { createStoreEmitter, type StoreEmitter } from "./store-emitter";
import { buildTimeline, type TimelineGroup, type TimelineRules } from "./timeline";
import type { ViewName, WidgetViews } from "./views.types";

type Dispatch = (action: WidgetAction) => void;
/**
 * An action goes no further unless the middleware calls `next`. Code before that call sees the old
 * state, and code after it the new one.
 */
type Middleware = (action: WidgetAction, next: Dispatch) => void;

/** The members whose types depend on an argument, which binding loses. */
interface KeyedMembers {
  getApplicationState: {
    (): ApplicationState;
    <Key extends keyof ApplicationState>(key: Key): ApplicationState[Key];
  };
  getView: <Name extends ViewName>(name: Name) => WidgetViews[Name] | undefined;
  addView: <Name extends ViewName>(name: Name, data?: WidgetViews[Name]) => void;
  updateView: <Name extends ViewName>(name: Name, data: Partial<WidgetViews[Name]>) => void;
}

/**
 * The keyed members are first taken out of the bound type and then added with their generic
 * signatures, so that `getView("Moment")` has the type of that view's data.
 */
export interface WidgetStore
  extends Omit<Bound<typeof actionMethods & typeof selectors>, keyof KeyedMembers>,
    KeyedMembers,
    StoreEmitter {
  getState: () => WidgetState;
  /** The state before the latest change. */
  getPreviousState: () => WidgetState;
  dispatch: Dispatch;
  subscribe: (listener: () => void) => () => void;
  addMiddleware: (middleware: Middleware) => void;
  /** The same array until the chat's events change. */
  getTimeline: (chatId: string) => TimelineGroup[];
}

/**
 * These are emitted with the payload they were dispatched with, whereas view and application
 * changes are announced from the resulting state.
 */
const ANNOUNCED_AS_DISPATCHED = new Set<WidgetAction["type"]>([
  "ADD_EVENT",
  "SEND_EVENT",
  "UPDATE_EVENT",
  "REMOVE_EVENT",
  "UPDATE_CHAT",
  "SET_CONNECTION_STATE",
]);
const VIEW_ACTIONS = new Set<WidgetAction["type"]>(["ADD_VIEW", "UPDATE_VIEW", "SET_CURRENT_VIEW"]);

/** The payload with which an applied action is emitted, if it is one that hosts listen to. */
function getAnnouncement({ type, payload, meta }: WidgetAction, state: WidgetState): unknown {
  if (type === "SET_APPLICATION_STATE") return state.application;
  if (VIEW_ACTIONS.has(type)) {
    const { name } = payload as { name: ViewName };
    // "Chat/prechat" gives "prechat". "Chat" gives undefined, and the spread below then adds no
    // `path` key.
    const path = name.split("/")[1];
    const viewInfo = { isCurrent: state.views.current === name };
    return { name, ...(path && { path }), data: state.views.byNames[name], viewInfo };
  }
  // Returning undefined means that nothing is emitted.
  if (!ANNOUNCED_AS_DISPATCHED.has(type) && !type.startsWith("REQUEST_")) return undefined;
  return meta === undefined ? payload : { ...(payload as object), meta };
}

export function createWidgetStore(initial: InitialWidgetState = {}, rules: Partial<TimelineRules> = {}): WidgetStore {
  const initialState = createInitialState(initial);
  const reduce = createWidgetReducer(initialState);
  const { getState, setState, subscribe } = createStore(() => initialState);
  const emitter = createStoreEmitter();

  let previousState = initialState;
  // Registered before the store is handed out, so it runs ahead of the listeners added later, and
  // they can already rely on `getPreviousState`.
  subscribe((_, previous) => {
    previousState = previous;
  });

  // `true` replaces the state instead of merging into it, so the reducer has to return the
  // complete state.
  let pipeline: Dispatch = (action) => setState(reduce(getState(), action), true);
  // Looks up `pipeline` on every call. Action methods bound to this function therefore also pass
  // through middleware that is added afterwards.
  const dispatch: Dispatch = (action) => pipeline(action);
  function addMiddleware(middleware: Middleware): void {
    // Keeps the pipeline as it was. Using `pipeline` itself inside the new function would make it
    // call itself forever.
    const next = pipeline;
    pipeline = (action) => middleware(action, next);
  }

  addMiddleware((action, next) => {
    next(action);
    const payload = getAnnouncement(action, getState());
    const emit = emitter.emit as (type: string, payload: unknown) => void;
    // SEND_EVENT becomes "send_event", the key under which its payload is typed.
    if (payload !== undefined) emit(action.type.toLowerCase(), payload);
  });

  const timelines = new WeakMap<WidgetEvent[], TimelineGroup[]>();
  function getTimeline(chatId: string): TimelineGroup[] {
    const events = selectors.getEvents(getState(), chatId);
    // The cache is keyed by the array itself, so a changed list must be a new array or the old
    // timeline is returned. The rules are fixed per store and need no part in the key.
    const timeline = timelines.get(events) ?? buildTimeline(events, rules);
    timelines.set(events, timeline);
    return timeline;
  }

  return {
    ...bindActionMethods(actionMethods, { getState, dispatch }),
    ...bindSelectors(selectors, getState),
    ...emitter,
    getState,
    getPreviousState: () => previousState,
    dispatch,
    subscribe,
    addMiddleware,
    getTimeline,
  } as WidgetStore;
}
