/*
 * Sends tag changes over the realtime connection and touches the caches only after the send has
 * resolved, so a rejected send leaves them as they were.
 */
import { runInOrder } from "@/foundation/async/run-in-order";
import { agentChatRtm } from "../../realtime/agent-chat-rtm.instance";
import { addThreadTag, removeThreadTag } from "./thread-tags";

/** A tag may be removed again while it is still being added. */
const send = (action: "tag_thread" | "untag_thread", chatId: string, threadId: string, tag: string) =>
  runInOrder([`${threadId} ${tag}`], () =>
    agentChatRtm().send(action, { chat_id: chatId, thread_id: threadId, tag }, { enableRetry: true }),
  );

/**
 * Shares its queue key with untagThread for the same thread and tag, such as "t1 vip"; another tag
 * has a key of its own.
 */
export async function tagThread(chatId: string, threadId: string, tag: string): Promise<void> {
  await send("tag_thread", chatId, threadId, tag);
  addThreadTag(chatId, threadId, tag);
}

export async function untagThread(chatId: string, threadId: string, tag: string): Promise<void> {
  await send("untag_thread", chatId, threadId, tag);
  removeThreadTag(chatId, threadId, tag);
}
