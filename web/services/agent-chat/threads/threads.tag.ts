import { agentChatRtm } from "../../realtime/agent-chat-rtm.instance";
import { addThreadTag, removeThreadTag } from "./thread-tags";

const RETRY = { enableRetry: true };

export async function tagThread(chatId: string, threadId: string, tag: string): Promise<void> {
  await agentChatRtm().send("tag_thread", { chat_id: chatId, thread_id: threadId, tag }, RETRY);
  addThreadTag(chatId, threadId, tag);
}

export async function untagThread(chatId: string, threadId: string, tag: string): Promise<void> {
  await agentChatRtm().send("untag_thread", { chat_id: chatId, thread_id: threadId, tag }, RETRY);
  removeThreadTag(chatId, threadId, tag);
}
