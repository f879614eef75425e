/** What the widgets of marketplace applications ask of the page. */
export const AppWidgetMessageTitle = {
  /** The widget has loaded and listens. */
  PluginInited: "quintaro:plugin_inited",
  Redirect: "quintaro:redirect",
  NavigateFromFullScreenWidget: "quintaro:navigate_from_full_screen_widget",
  SetToast: "quintaro:set_toast",
  UpdateProperties: "quintaro:update_properties",
  OpenChatWidget: "quintaro:open_chat_widget",
  PutMessage: "quintaro:put_message",
  SendCards: "quintaro:send_cards",
  CustomerDetailsSection: "quintaro:customer_details_section",
} as const;
export type AppWidgetMessageTitle = (typeof AppWidgetMessageTitle)[keyof typeof AppWidgetMessageTitle];

type OtherTitle = Exclude<AppWidgetMessageTitle, typeof AppWidgetMessageTitle.SetToast>;

export interface AppWidgetToast {
  kind: "success" | "error" | "info";
  content: string;
}

/** The page sets `pluginId` itself, so that no widget can impersonate another. */
export type AppWidgetMessage =
  | { title: typeof AppWidgetMessageTitle.SetToast; data: AppWidgetToast; pluginId: string }
  | { title: OtherTitle; data: unknown; pluginId: string };

const TITLES = Object.values(AppWidgetMessageTitle);
const TOAST_KINDS = ["success", "error", "info"] as const;

const isRecord = (value: unknown): value is Record<string, unknown> => typeof value === "object" && value !== null;

/** Applications may only set a toast's text and kind. */
function readToast(data: unknown): AppWidgetToast | null {
  const { kind, content } = isRecord(data) ? data : {};
  if (typeof content !== "string" || content.trim() === "") return null;
  return { kind: TOAST_KINDS.find((known) => known === kind) ?? "info", content };
}

/** A message of a widget, or null for anything that isn't one. */
export function readAppWidgetMessage(wire: unknown, pluginId: string): AppWidgetMessage | null {
  if (!isRecord(wire)) return null;
  const title = TITLES.find((known) => known === wire.event_name);
  if (!title) return null;
  const data = wire.event_data;
  if (title !== AppWidgetMessageTitle.SetToast) return { title, data, pluginId };
  const toast = readToast(data);
  return toast && { title, data: toast, pluginId };
}
