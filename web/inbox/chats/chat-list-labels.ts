/*
 * Holds the names of the chat list's views and groups, and tells which single chat type a view
 * stands for, if it has just one.
 */
import { ChatType, ChatViewType } from "@/services/agent-chat/chat.types";

/**
 * A full `Record`, so a new view type doesn't compile until it has a label here.
 */
const VIEW_LABELS: Record<ChatViewType, string> = {
  [ChatViewType.My]: "My chats",
  [ChatViewType.All]: "All chats",
  [ChatViewType.Queued]: "Queued",
  [ChatViewType.Unassigned]: "Unassigned",
  [ChatViewType.Supervised]: "Supervised",
  [ChatViewType.Messenger]: "Messenger",
  [ChatViewType.Twilio]: "Twilio",
  [ChatViewType.Sms]: "SMS",
  [ChatViewType.WhatsApp]: "WhatsApp",
  [ChatViewType.Instagram]: "Instagram",
  [ChatViewType.Telegram]: "Telegram",
  [ChatViewType.AiAgentActive]: "Active chats",
};

const GROUP_LABELS: Record<ChatType, string> = {
  [ChatType.My]: "My chats",
  [ChatType.Queued]: "Queued",
  [ChatType.Unassigned]: "Unassigned",
  [ChatType.Supervised]: "Supervised",
  [ChatType.Other]: "Team",
  [ChatType.AiAgent]: "AI Agents",
};

/**
 * Partial, because a view such as "All chats" has no single type and must give undefined. The AI
 * agents' view is absent too: only `getSingleListType` knows its type, so `getGroupOfView` gives
 * undefined for it.
 */
const VIEW_GROUPS: Partial<Record<ChatViewType, ChatType>> = {
  [ChatViewType.My]: ChatType.My,
  [ChatViewType.Queued]: ChatType.Queued,
  [ChatViewType.Unassigned]: ChatType.Unassigned,
  [ChatViewType.Supervised]: ChatType.Supervised,
};

export const chatListLabels = {
  title: "Chats",
  views: VIEW_LABELS,
  groups: GROUP_LABELS,
};

/** The single chat type that a view shows; undefined for views with several. */
export const getGroupOfView = (view: ChatViewType): ChatType | undefined => VIEW_GROUPS[view];

/** The type of a view's only list, the AI agents' included; undefined for views with groups. */
export const getSingleListType = (view: ChatViewType): ChatType | undefined =>
  view === ChatViewType.AiAgentActive ? ChatType.AiAgent : getGroupOfView(view);
