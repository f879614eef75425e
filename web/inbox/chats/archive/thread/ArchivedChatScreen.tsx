/*
 * Shows one closed thread, looked up by its thread id, as a header, a feed and a footer. The
 * loaded chat goes to those parts as a prop and is also copied into the chat and thread caches.
 * While it loads, or after an ordinary failure, the frame stays up and the feed offers a retry; a
 * refusal by the API is thrown to the nearest error boundary instead.
 */
import { Suspense, useLayoutEffect } from "react";
import { ChatFeedSkeleton } from "@/conversation/ChatFeedSkeleton";
import { HttpStatus } from "@/foundation/http/http-status";
import { AgentChatApiError } from "@/services/agent-chat/agent-chat-api.error";
import type { ArchivedChat } from "@/services/agent-chat/chat.types";
import { archivedChatQuery } from "@/services/agent-chat/chats/archives";
import { cacheChat, chatQuery } from "@/services/agent-chat/chats/chat-records";
import { cacheThread, readThread } from "@/services/agent-chat/threads/threads";
import styles from "../../thread/ChatThreadContent.module.css";
import { ArchivedChatFeed } from "./ArchivedChatFeed";
import { ArchivedChatFooter } from "./ArchivedChatFooter";
import { ArchivedChatHeader } from "./ArchivedChatHeader";

/**
 * An error with one of these statuses leaves the screen through a throw; other errors stay within
 * the feed.
 */
const REFUSALS: number[] = [HttpStatus.NotFound, HttpStatus.Forbidden];

/** The feed's parts and the details column read the chat's own records, which saves them a request. */
function shareWithChatCache({ thread, ...chat }: ArchivedChat): void {
  // Fills gaps only. A record that is already cached stays, so the archived copy can't overwrite a
  // newer one.
  if (!chatQuery.read(chat.id)) cacheChat(chat);
  if (!readThread(chat.id, thread.id)) cacheThread(chat.id, thread);
}

/** A closed thread, read-only. */
export function ArchivedChatScreen({ threadId }: { threadId: string }) {
  const { data: chat, error, isFetching, refetch } = archivedChatQuery.useQuery(threadId);
  // Runs after the commit but before the browser paints.
  useLayoutEffect(() => chat && shareWithChatCache(chat), [chat]);
  // A loaded chat wins over a later refusal: a 404 on a background refetch leaves the thread on
  // screen.
  if (!chat && !isFetching && error instanceof AgentChatApiError && REFUSALS.includes(error.status)) throw error;

  return (
    <>
      <ArchivedChatHeader chat={chat} />
      <div className={styles.content}>
        <div className={styles.feed}>
          <Suspense fallback={<ChatFeedSkeleton />}>
            <ArchivedChatFeed chat={chat} hasFailed={error !== null && !isFetching} onRetry={() => void refetch()} />
          </Suspense>
        </div>
        <Suspense>{chat && <ArchivedChatFooter chat={chat} />}</Suspense>
      </div>
    </>
  );
}
