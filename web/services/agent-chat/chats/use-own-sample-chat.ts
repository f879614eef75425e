/*
 * Finds the first listed chat that is still open and whose sample owner is the signed-in agent, by
 * reading each listed id's summary from the cache.
 */
import { useMemo } from "react";
import { isCurrentAgent } from "../../accounts/is-current-agent";
import { ACTIVE_CHATS_REQUEST, getListedChatIds, useChatList } from "./chat-lists";
import { chatSummaryQuery } from "./chat-summaries";
import { getSampleChatOwner } from "./sample-chat";

/** The signed-in agent's example chat among the open chats. */
export function useOwnSampleChat({ enabled = true } = {}) {
  const { data, isLoading } = useChatList(ACTIVE_CHATS_REQUEST, { enabled });
  // Data may still be there while disabled, so it is dropped to give no sample chat.
  const list = enabled ? data : undefined;
  const sampleChat = useMemo(
    () =>
      getListedChatIds(list)
        .map((id) => chatSummaryQuery.read(id))
        .find((chat) => chat?.last_thread_summary.active && isCurrentAgent(getSampleChatOwner(chat))),
    [list],
  );
  return { sampleChat, isLoading };
}
