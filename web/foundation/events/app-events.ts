/*
 * Defines the names of the page's events and the payload that belongs to each. The two are joined
 * by the name's literal type: a typed emitter looks up the payload under the name it is given, so
 * a mismatch is a compile error. A new event needs an entry in both places before the bus accepts
 * it.
 */
import type { FROM_OUTSIDE } from "../links/from-outside";

/**
 * `as const` keeps each string a literal type, without which the names couldn't serve as keys of
 * the payload interface.
 */
export const AppEvent = {
  AUTH: {
    AUTHENTICATED: "auth.authenticated",
    REFRESHED: "auth.refreshed",
    UNAUTHORIZED: "auth.unauthorized",
    FORBIDDEN: "auth.forbidden",
    LOGGED_OUT_REMOTELY: "auth.logged-out-remotely",
  },
  NAVIGATION: {
    NAVIGATE: "navigation.navigate",
    NAVIGATE_TO_NEXT_CHAT: "navigation.navigate-to-next-chat",
    NAVIGATE_TO_NEXT_TICKET: "navigation.navigate-to-next-ticket",
    NAVIGATE_TO_NEXT_AI_AGENT: "navigation.navigate-to-next-ai-agent",
  },
  CONNECTIVITY: {
    CONNECTION_ERROR: "connectivity.connection-error",
    CONNECTION_RECOVERED: "connectivity.connection-recovered",
  },
  DESKTOP: {
    AUTO_AWAY_STATUS_CHANGED: "desktop.auto-away-status-changed",
    UPDATE_READY_TO_INSTALL: "desktop.update-ready-to-install",
    SET_ROUTING_STATUS_REQUESTED: "desktop.set-routing-status-requested",
    SET_TICKET_AUTO_ASSIGNMENT_REQUESTED: "desktop.set-ticket-auto-assignment-requested",
  },
  THREAD_SUMMARY: {
    ANIMATION_TRIGGER: "thread-summary.animation-trigger",
    ANIMATION_CLEAR: "thread-summary.animation-clear",
  },
} as const;

export interface AppEventPayloads {
  [AppEvent.AUTH.AUTHENTICATED]: { url: string };
  /**
   * With `undefined` as payload, `emit` takes the event name alone.
   */
  [AppEvent.AUTH.REFRESHED]: undefined;
  [AppEvent.AUTH.UNAUTHORIZED]: { url: string };
  [AppEvent.AUTH.FORBIDDEN]: { url: string };
  [AppEvent.AUTH.LOGGED_OUT_REMOTELY]: undefined;
  /**
   * `state` marks a path that came from outside the page; the desktop bridge sets it on paths sent
   * by the host.
   */
  [AppEvent.NAVIGATION.NAVIGATE]: { path: string; state?: typeof FROM_OUTSIDE };
  [AppEvent.NAVIGATION.NAVIGATE_TO_NEXT_CHAT]: { chatId: string };
  [AppEvent.NAVIGATION.NAVIGATE_TO_NEXT_TICKET]: { ticketID: string };
  [AppEvent.NAVIGATION.NAVIGATE_TO_NEXT_AI_AGENT]: { platformBotId: string };
  [AppEvent.CONNECTIVITY.CONNECTION_ERROR]: { error: unknown };
  /**
   * Unlike `undefined`, this type makes the emitter pass an object, an empty one.
   */
  [AppEvent.CONNECTIVITY.CONNECTION_RECOVERED]: Record<string, never>;
  [AppEvent.DESKTOP.AUTO_AWAY_STATUS_CHANGED]: { status: string };
  [AppEvent.DESKTOP.UPDATE_READY_TO_INSTALL]: undefined;
  [AppEvent.DESKTOP.SET_ROUTING_STATUS_REQUESTED]: { status: "accepting_chats" | "not_accepting_chats" };
  [AppEvent.DESKTOP.SET_TICKET_AUTO_ASSIGNMENT_REQUESTED]: { enabled: boolean };
  [AppEvent.THREAD_SUMMARY.ANIMATION_TRIGGER]: { threadId: string };
  [AppEvent.THREAD_SUMMARY.ANIMATION_CLEAR]: undefined;
}
