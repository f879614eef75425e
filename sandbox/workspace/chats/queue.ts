import type { State } from "../state";
import { getLastThread, type StoredChat, type StoredThread } from "./stored-chat";

const SECONDS_PER_CHAT = 90;

interface Waiting {
  chat: StoredChat;
  thread: StoredThread;
  queuedAt: string;
}

function listWaiting({ workspace }: State): Waiting[] {
  return [...workspace.chats.values()]
    .flatMap((chat) => {
      const thread = getLastThread(chat);
      return thread.active && thread.queue ? [{ chat, thread, queuedAt: thread.queue.queued_at }] : [];
    })
    .sort((a, b) => a.queuedAt.localeCompare(b.queuedAt));
}

/** Counts the queue anew after somebody came or went, and tells whose place has changed. */
export function refreshQueue(state: State): void {
  const moved = listWaiting(state).flatMap(({ chat, thread, queuedAt }, index) => {
    const position = index + 1;
    if (thread.queue?.position === position) return [];
    const queue = { position, wait_time: position * SECONDS_PER_CHAT, queued_at: queuedAt };
    thread.queue = queue;
    return [{ chat_id: chat.id, thread_id: thread.id, queue: { position, wait_time: queue.wait_time } }];
  });
  if (moved.length) state.pushes.send("queue_positions_updated", moved);
}

/** Puts the thread at the end of the queue, where it moves nobody else. */
export function enterQueue(state: State, thread: StoredThread): void {
  const position = listWaiting(state).length + 1;
  thread.queue = { position, wait_time: position * SECONDS_PER_CHAT, queued_at: new Date().toISOString() };
}
