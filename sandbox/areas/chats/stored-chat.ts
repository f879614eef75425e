import type {
  Chat,
  ChatAccess,
  ChatEvent,
  ChatSummary,
  ChatUser,
  NamespacedProperties,
  Thread,
  ThreadProperties,
} from "@/services/agent-chat/chat.types";
import type { Workspace } from "../../core/workspace";

export interface StoredThread extends Thread {
  events: ChatEvent[];
  tags: string[];
  access: ChatAccess;
  properties: ThreadProperties;
}

export interface StoredChat {
  id: string;
  users: ChatUser[];
  access: ChatAccess;
  properties: NamespacedProperties;
  /** The newest one, open or closed. */
  thread: StoredThread;
  /** Those before it, oldest first. */
  earlierThreads: StoredThread[];
  lastEvents: ChatSummary["last_event_per_type"];
  /** When an agent last typed in it, which keeps it from timing out. */
  typedAt?: string;
}

/** Oldest first. */
export const getThreads = ({ earlierThreads, thread }: StoredChat): StoredThread[] => [...earlierThreads, thread];

export const findCustomer = (chat: StoredChat): ChatUser | undefined =>
  chat.users.find(({ type }) => type === "customer");

export const findChatOfCustomer = ({ chats }: Workspace, customerId: string): StoredChat | undefined =>
  [...chats.values()].find((chat) => findCustomer(chat)?.id === customerId);

/** Returns the assigned agent; other agents who are present only supervise. */
export const findAssignee = (chat: StoredChat): ChatUser | undefined =>
  chat.users.find(({ type, present, visibility }) => type === "agent" && present && visibility === "all");

const getChatFields = ({ id, users, access, properties }: StoredChat) => ({ id, users, access, properties });

export function toChatSummary(chat: StoredChat): ChatSummary {
  const { events: _, ...summary } = chat.thread;
  return { ...getChatFields(chat), last_thread_summary: summary, last_event_per_type: chat.lastEvents };
}

export const toChat = (chat: StoredChat, thread = chat.thread): Chat => ({ ...getChatFields(chat), thread });
