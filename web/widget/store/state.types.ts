/*
 * Describes the single state object that the reducer replaces and the selectors read; `session.id`
 * is also a key of `users`.
 */
import type { ApplicationState } from "./application.types";
import type { StoredChat, WidgetUser } from "./records.types";
import type { WidgetTexts } from "./texts";
import type { ViewName, WidgetViews } from "./views.types";

export type ConnectionState = "connected" | "reconnecting" | "disconnected";

export interface WidgetState {
  application: ApplicationState;
  chats: { byIds: Record<string, StoredChat> };
  users: Record<string, WidgetUser>;
  views: { current?: ViewName; byNames: Partial<WidgetViews> };
  session: { id: string; connectionState: ConnectionState };
  /**
   * May lack texts: localize then falls back to an empty string.
   */
  localization: Partial<WidgetTexts>;
}
