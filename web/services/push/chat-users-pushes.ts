/*
 * Applies a user joining or leaving a chat to the cached records and summaries and to the inbox
 * store. Changes that concern any user come first, and the last steps of both handlers run for the
 * current agent alone. A join also settles a seen mark that was waiting for the agent to be in the
 * chat: the mark is shown at once and taken back if the request fails.
 */
import { logError } from "@/foundation/observability/log-error";
import { readOnPickService } from "@/stores/inbox-chats/read-on-pick-service";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { isCurrentAgent } from "../accounts/is-current-agent";
import { ChatType, type ChatUser } from "../agent-chat/chat.types";
import { patchChatUser, putChatUser } from "../agent-chat/chats/chat-records";
import { chatSummaryQuery, updateChatSummary } from "../agent-chat/chats/chat-summaries";
import { getChatType } from "../agent-chat/chats/chat-type";
import { addThreadUserId } from "../agent-chat/threads/threads";
import { agentChatRtm } from "../realtime/agent-chat-rtm.instance";
import { dropChatOutOfReach } from "./chat-access";
import { forgetServedChats } from "./forget-served-chats";
import { dropChat, isDisplayed } from "./listed-chats";
import type { RtmPushMessage } from "./push.types";
import { refreshCustomerListsSoon } from "./refresh-customer-lists";
import { endTyping } from "./typing-pushes";

/** For what the agent had read before they were in the chat. */
export async function markAsSeen(chatId: string, user: ChatUser, seenUpTo: string): Promise<void> {
  // A user without a mark gives NaN here, which compares as false, so the request goes out. With
  // 10:00 stored, a call for 09:59 or 10:00 stops, so a late call can't move the mark back.
  if (Date.parse(user.events_seen_up_to ?? "") >= Date.parse(seenUpTo)) return;
  patchChatUser(chatId, user.id, { events_seen_up_to: seenUpTo });
  try {
    await agentChatRtm().send("mark_events_as_seen", { chat_id: chatId, seen_up_to: seenUpTo }, { enableRetry: true });
  } catch (error) {
    logError("Failed to mark events as seen:", error);
    // Returns to the mark that the caller's user object carries, so events the server wasn't told
    // about don't stay marked as seen.
    patchChatUser(chatId, user.id, { events_seen_up_to: user.events_seen_up_to });
  }
}

/** If the agent read the chat before picking it, send the seen mark now that they have joined. */
function applyPendingSeenMark(chatId: string, user: ChatUser): void {
  // Checked before the mark is taken, so a teammate joining the same chat doesn't touch what waits
  // for the agent.
  if (!isCurrentAgent(user.id)) return;
  const mark = readOnPickService().takePending(chatId);
  if (mark) void markAsSeen(chatId, user, mark);
}

export function handleUserAddedToChat({ payload }: RtmPushMessage<"user_added_to_chat">): void {
  const { chat_id, thread_id, user } = payload;
  putChatUser(chat_id, user);
  // Comes after the user is stored, because the mark is patched onto that record and storing the
  // pushed user later could bring back an older value.
  applyPendingSeenMark(chat_id, user);
  addThreadUserId(chat_id, thread_id, user.id);
  updateChatSummary(chat_id, (summary) => {
    const { last_thread_summary: thread } = summary;
    // Returning the same summary means no change. A push about an earlier thread is left out, and
    // a repeated one doesn't list the user twice.
    if (thread.id !== thread_id || thread.user_ids.includes(user.id)) return summary;
    return { ...summary, last_thread_summary: { ...thread, user_ids: [...thread.user_ids, user.id] } };
  });
  forgetServedChats();

  // Read after the update above, so the chat type is worked out with the new user already in the
  // thread.
  const summary = chatSummaryQuery.read(chat_id);
  if (!summary || !isCurrentAgent(user.id)) return;
  refreshCustomerListsSoon();
  const store = useInboxChatsStore.getState();
  const type = getChatType(summary);
  if (type === ChatType.Supervised) store.addRecentlyVisitedChat(ChatType.Supervised, thread_id);
  if (store.latelyDisplayedOtherAgentChatId === chat_id) store.removeLatelyDisplayedOtherAgentChatId();
  // Joining can change the type of the open chat, so it is set again with the type it has now.
  if (isDisplayed(chat_id)) store.setCurrentlyDisplayedChat(chat_id, type);
}

/** A teammate's closed chat leaves the lists, unless it is unassigned or recorded in one of the agent's lists. */
function dropChatAfterDeactivation({ chat_id, user_id, reason }: RtmPushMessage<"user_removed_from_chat">["payload"]) {
  const summary = chatSummaryQuery.read(chat_id);
  if (reason !== "chat_deactivated" || isCurrentAgent(user_id) || !summary) return;
  const { id: threadId, properties } = summary.last_thread_summary;
  const { recentlyVisitedChats } = useInboxChatsStore.getState();
  const isKept = [ChatType.My, ChatType.AiAgent].some((type) => recentlyVisitedChats[type]?.includes(threadId));
  const type = getChatType(summary);
  // The type reflects the summary as it is now: a chat that counts as the agent's own or as
  // supervised stays even if its thread isn't in the recorded lists, and so does a pinned one.
  if (isKept || type === ChatType.My || type === ChatType.Supervised || properties?.routing?.pinned) return;
  dropChat(chat_id);
}

export function handleUserRemovedFromChat({ payload }: RtmPushMessage<"user_removed_from_chat">): void {
  const { chat_id, thread_id, user_id, reason } = payload;
  // The record is kept and only marked as absent, so the user can still be looked up in the chat.
  patchChatUser(chat_id, user_id, { present: false });
  endTyping(chat_id, thread_id, user_id);
  // A closed chat stays in its list until the agent clears it.
  if (reason !== "chat_deactivated") {
    useInboxChatsStore.getState().removeRecentlyVisitedChat(ChatType.Supervised, thread_id);
  }
  // Runs before the check for the current agent because it deals with teammates; for the agent's
  // own removal it returns without dropping anything.
  dropChatAfterDeactivation(payload);
  if (!isCurrentAgent(user_id)) return;
  useInboxChatsStore.getState().leaveNoteMode(chat_id, thread_id);
  dropChatOutOfReach(chat_id);
}
