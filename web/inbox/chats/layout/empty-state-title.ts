/*
 * Finds an empty state's title in two steps: the view and the presence of the widget form a
 * variant's name, and that name is a key of the title table. A new key that fits the pattern is
 * therefore enough to give a view its own title.
 */
import { upperFirst } from "es-toolkit";
import { ChatViewType } from "@/services/agent-chat/chat.types";

const WAITING = "Waiting for chats?";

const TITLES = {
  installedMessenger: "You're all caught up!",
  installedTwilio: "You're all caught up!",
  installedSms: "You're all caught up!",
  installedWhatsApp: "You're all caught up!",
  installedInstagram: "No chats to handle",
  installedTelegram: "No chats to handle",
  installedAll: "No chats to handle",
  installedQueued: "No queued chats",
  installedUnassigned: "No unassigned chats",
  installedArchived: "No archived chats",
  installedSupervised: "No supervised chats",
  installedActive: "No chats to preview",
  installedSolved: "No solved chats yet",
  installedSold: "No AI Agent chats led to a sale yet",
  noWidgetAll: WAITING,
  noWidgetArchived: WAITING,
  noWidgetQueued: WAITING,
  noWidgetUnassigned: WAITING,
  noWidgetSupervised: WAITING,
  noWidgetActive: WAITING,
  noWidgetSolved: WAITING,
  noWidgetSold: WAITING,
} as const;

export type ChatFeedEmptyStateVariant = keyof typeof TITLES;
export type EmptyStateView = ChatViewType | "archived" | "solved" | "sold";

const isVariant = (name: string): name is ChatFeedEmptyStateVariant => Object.hasOwn(TITLES, name);

/** Views without their own empty state use that of "All chats". */
export function getEmptyStateVariant(view: EmptyStateView, hasWidget = true): ChatFeedEmptyStateVariant {
  const prefix = hasWidget ? "installed" : "noWidget";
  // "queued" becomes "installedQueued", but "whatsapp" would become "installedWhatsapp", which
  // differs from the key by one capital. "my" gives "installedMy", which isn't a key, and so ends
  // up as "installedAll".
  const name = prefix + (view === ChatViewType.WhatsApp ? "WhatsApp" : upperFirst(view));
  return isVariant(name) ? name : `${prefix}All`;
}

export const getEmptyStateTitle = (variant: ChatFeedEmptyStateVariant): string => TITLES[variant];
