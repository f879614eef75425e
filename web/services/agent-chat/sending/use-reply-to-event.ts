import { skipToken, useQuery } from "@tanstack/react-query";
import { FRESHNESS } from "@/foundation/query/freshness";
import type { ChatEvent } from "../chat.types";
import { chatsKeys } from "../chats/chats.keys";
import { readThreadEvents } from "../threads/thread-events";
import { readThread, threadQuery } from "../threads/threads";

const MAX_THREADS = 10;

type EventMatcher = (event: ChatEvent, replyToId: string) => boolean;

async function findInEarlierThreads(
  chatId: string,
  threadId: string,
  replyToId: string,
  matches: EventMatcher,
): Promise<ChatEvent | null> {
  let previousId = readThread(chatId, threadId)?.previous_thread_id;
  try {
    for (let searched = 0; previousId && searched < MAX_THREADS; searched++) {
      const thread = await threadQuery.ensure({ chatId, threadId: previousId });
      const event = readThreadEvents(chatId, previousId).find((event) => matches(event, replyToId));
      if (event) return event;
      previousId = thread.previous_thread_id;
    }
  } catch {
    // If an earlier thread can't be loaded, stop searching and show the reply without its original.
  }
  return null;
}

interface ReplyToLookup {
  chatId: string;
  threadId: string;
  /** The query is disabled without it. */
  replyToId?: string;
  eventMatcher: EventMatcher;
}

/** The event that a reply points to, looked for in the threads before its own. */
export function useReplyToEvent({ chatId, threadId, replyToId, eventMatcher }: ReplyToLookup) {
  const { data, isLoading } = useQuery({
    queryKey: chatsKeys.getReplyToLookup(chatId, threadId, replyToId ?? null),
    ...FRESHNESS.fixed,
    queryFn: replyToId ? () => findInEarlierThreads(chatId, threadId, replyToId, eventMatcher) : skipToken,
  });
  return { event: data ?? undefined, isLoading };
}
