import { noop } from "@/foundation/async/noop";
import { retryUntilDone } from "@/foundation/http/retry-until-done";
import { findQuery } from "@/foundation/query/single-query";
import { ACTIVE_CHATS_REQUEST } from "../agent-chat/chats/chat-lists";
import { chatSummaryQuery } from "../agent-chat/chats/chat-summaries";
import { chatsKeys } from "../agent-chat/chats/chats.keys";
import { ensureChatListed } from "./listed-chats";

const running = new Map<string, Promise<boolean>>();

async function fetchAndList(chatId: string): Promise<void> {
  // A list that is loading brings most unknown chats in one request. If it fails, the chat is fetched by itself.
  await findQuery(chatsKeys.listChats(ACTIVE_CHATS_REQUEST))?.promise?.catch(noop);
  const summary = await chatSummaryQuery.ensure(chatId);
  if (summary.last_thread_summary.active) ensureChatListed(summary);
}

/** Fetches and lists a chat whose own push was missed. Resolves with false if the agent may not see it. */
export function fetchUnknownChat(chatId: string): Promise<boolean> {
  const fetching =
    running.get(chatId) ?? retryUntilDone(() => fetchAndList(chatId)).finally(() => running.delete(chatId));
  running.set(chatId, fetching);
  return fetching;
}
