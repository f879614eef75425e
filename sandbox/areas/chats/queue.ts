/*
 * Keeps the order of chats that wait for an agent. Nothing stores the queue as such: it is derived
 * from the active threads that have a `queue`, sorted by when they entered. After a thread leaves,
 * `refreshQueue` renumbers the rest and pushes those that moved.
 */
import type { ChatPushes } from "@/services/agent-chat/socket.types";
import type { Backend } from "../../core/backend";
import type { Workspace } from "../../core/workspace";
import type { StoredChat, StoredThread } from "./stored-chat";

const SECONDS_PER_CHAT = 90;

interface Waiting {
  chat: StoredChat;
  thread: StoredThread;
  queuedAt: string;
}

export function listWaiting(workspace: Workspace): Waiting[] {
  return [...workspace.chats.values()]
    .flatMap((chat) => {
      const thread = chat.thread;
      return thread.active && thread.queue ? [{ chat, thread, queuedAt: thread.queue.queued_at }] : [];
    })
    .sort((a, b) => a.queuedAt.localeCompare(b.queuedAt));
}

/** Numbers the queue by the time of waiting and returns whose place has changed. */
export const countQueue = (workspace: Workspace): ChatPushes["queue_positions_updated"] =>
  listWaiting(workspace).flatMap(({ chat, thread, queuedAt }, index) => {
    const position = index + 1;
    // The waiting time follows from the position, so an equal position means nothing to update. If
    // the first of three leaves, the others become 1 and 2, with 90 and 180 seconds.
    if (thread.queue?.position === position) return [];
    const queue = { position, wait_time: position * SECONDS_PER_CHAT, queued_at: queuedAt };
    thread.queue = queue;
    return [{ chat_id: chat.id, thread_id: thread.id, queue: { position, wait_time: queue.wait_time } }];
  });

export function refreshQueue({ workspace, pushes }: Backend): void {
  const moved = countQueue(workspace);
  if (moved.length) pushes.send("queue_positions_updated", moved);
}

/** Puts the thread at the end of the queue, where it moves nobody else. */
export function enterQueue({ workspace }: Backend, thread: StoredThread): void {
  // Expects a thread that isn't waiting yet, or it would count itself.
  const position = listWaiting(workspace).length + 1;
  thread.queue = { position, wait_time: position * SECONDS_PER_CHAT, queued_at: new Date().toISOString() };
}
