/*
 * Delivers events from the page to the marketplace widgets. A builder wraps the data in an
 * `OutboxEvent`; sending then looks up the widget's connection in the shared pool by its id, while
 * broadcasting goes through all connections. Nothing is queued, so an event reaches only widgets
 * that are connected at that moment.
 */
import { singleton } from "@/foundation/config/singleton";
import { resolveTheme } from "@/foundation/theme/resolve-theme";
import type { Theme } from "@/foundation/theme/theme.types";

/** The events that the page sends to marketplace widgets. */
export const OutboxEventTitle = {
  Auth: "quintaro:auth",
  CustomerProfile: "quintaro:customer_profile",
  ActionButton: "quintaro:action_button",
  CustomerDetailsSectionButtonClick: "quintaro:customer_details_section_button_click",
  MessageBoxText: "quintaro:message_box_text",
  MessageSent: "quintaro:message_sent",
  SendCardsResponse: "quintaro:send_cards_response",
  PageData: "quintaro:page_data",
  ChangeTheme: "quintaro:change_theme",
  TicketInfo: "quintaro:ticket_info",
} as const;
/**
 * The union of the values above, such as "quintaro:auth", so that one name serves as both the
 * constants and their type.
 */
export type OutboxEventTitle = (typeof OutboxEventTitle)[keyof typeof OutboxEventTitle];

export interface OutboxEvent {
  title: OutboxEventTitle;
  data: unknown;
  /** The widget that it is for. */
  pluginId: string;
}

/**
 * `send` receives the event in its internal form; `toOutboxWireEvent` makes the form for the
 * widget.
 */
export interface AppWidgetConnection {
  send: (event: OutboxEvent) => void;
}

/**
 * Keeps one connection for each id. Adding another replaces the former without notice, and
 * removing takes whichever is registered by then.
 */
function createConnectionPool() {
  const connections = new Map<string, AppWidgetConnection>();
  return {
    add: (pluginId: string, connection: AppWidgetConnection) => void connections.set(pluginId, connection),
    remove: (pluginId: string) => connections.delete(pluginId),
    get: (pluginId: string) => connections.get(pluginId) ?? null,
    // Copies the values, so a connection that is added or removed during a broadcast doesn't
    // change the loop.
    getAll: () => [...connections.values()],
  };
}

/** The widgets that are mounted and listening. */
export const appWidgetConnections = singleton(createConnectionPool);

export function createOutboxEvent(title: OutboxEventTitle, pluginId: string, data: unknown): OutboxEvent {
  return { title, pluginId, data };
}

/**
 * Leaves out `pluginId`, which only serves to find the connection.
 */
export function toOutboxWireEvent({ title, data }: OutboxEvent) {
  return { event_name: title, event_data: data };
}

/**
 * Ignores the event's `pluginId`. An exception from one `send` ends the loop, and later
 * connections get nothing.
 */
export function broadcastOutboxEvent(event: OutboxEvent): void {
  for (const connection of appWidgetConnections().getAll()) connection.send(event);
}

export function sendOutboxEvent(event: OutboxEvent): void {
  appWidgetConnections().get(event.pluginId)?.send(event);
}

/**
 * Meant for a broadcast, where the id doesn't matter. The theme is resolved on creation, so the
 * widget gets "light" and not "system", for example.
 */
export function changeThemeEvent(theme: Theme): OutboxEvent {
  return createOutboxEvent(OutboxEventTitle.ChangeTheme, "", { theme: resolveTheme(theme) });
}

export function sectionButtonClickEvent(pluginId: string, buttonId: string): OutboxEvent {
  return createOutboxEvent(OutboxEventTitle.CustomerDetailsSectionButtonClick, pluginId, { buttonId });
}

/**
 * Makes a plain object, since `postMessage` can't clone `URLSearchParams`. A repeated name keeps
 * its last value: "a=1&a=2&b=3" gives a "2" and b "3".
 */
export function pageDataEvent(pluginId: string, searchParams: URLSearchParams): OutboxEvent {
  const queryParams = Object.fromEntries(searchParams);
  return createOutboxEvent(OutboxEventTitle.PageData, pluginId, { queryParams });
}

export interface SendCardsOutcome {
  message: string;
  status: "success" | "error";
}

export function sendCardsResponseEvent(pluginId: string, outcome: SendCardsOutcome): OutboxEvent {
  return createOutboxEvent(OutboxEventTitle.SendCardsResponse, pluginId, outcome);
}
