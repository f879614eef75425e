/*
 * Builds chat records that fit together: the default customer is the author of messages, a member
 * of threads and the user of summaries. Each function spreads `change` last, so a given field
 * replaces the default whole, nested lists included.
 */
import type { ChatSummary, ChatUser, MessageEvent, Thread } from "@/services/agent-chat/chat.types";

/** Test records with realistic defaults. */

export const ME = "me@shop.example";

export const sampleUser = (change: Partial<ChatUser> = {}): ChatUser => ({
  id: "customer-1",
  type: "customer",
  name: "Ann",
  present: true,
  visibility: "all",
  ...change,
});

/**
 * The id doubles as the name, unless `change` gives another.
 */
export const sampleAgent = (id: string, change: Partial<ChatUser> = {}): ChatUser =>
  sampleUser({ id, type: "agent", name: id, ...change });

export const sampleMessage = (id: string, change: Partial<MessageEvent> = {}): MessageEvent => ({
  id,
  type: "message",
  text: `Text of ${id}`,
  author_id: "customer-1",
  created_at: "2026-03-01T10:00:00.000000Z",
  visibility: "all",
  ...change,
});

export const sampleThread = (id: string, change: Partial<Thread> = {}): Thread => ({
  id,
  active: true,
  created_at: "2026-03-01T10:00:00.000000Z",
  user_ids: ["customer-1"],
  ...change,
});

/**
 * The thread's id derives from the chat's: "a" gets the thread "a-t1".
 */
export const sampleSummary = (id: string, change: Partial<ChatSummary> = {}): ChatSummary => ({
  id,
  users: [sampleUser()],
  last_thread_summary: sampleThread(`${id}-t1`),
  last_event_per_type: {},
  ...change,
});
