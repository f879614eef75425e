import { upperFirst } from "es-toolkit";
import { ChatViewType } from "@/services/agent-chat/chat.types";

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
  installedSupervised: "No supervised chats",
  installedActive: "No chats to preview",
} as const;

export type ChatFeedEmptyStateVariant = keyof typeof TITLES;

const VIEW_NAMES: Partial<Record<ChatViewType, string>> = { [ChatViewType.WhatsApp]: "WhatsApp" };

const isVariant = (name: string): name is ChatFeedEmptyStateVariant => Object.hasOwn(TITLES, name);

/** Views without their own empty state use that of "All chats". */
export function getEmptyStateVariant(view: ChatViewType): ChatFeedEmptyStateVariant {
  const name = `installed${VIEW_NAMES[view] ?? upperFirst(view)}`;
  return isVariant(name) ? name : "installedAll";
}

export const getEmptyStateTitle = (variant: ChatFeedEmptyStateVariant): string => TITLES[variant];
