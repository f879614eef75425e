import { isRefusal } from "@/foundation/http/api-error";
import { orFind } from "@/foundation/http/or-find";
import { useInboxChatsStore } from "@/stores/inbox-chats/use-inbox-chats-store";
import { agentChatRtm } from "../../realtime/agent-chat-rtm.instance";
import type { ChatSummary } from "../chat.types";
import { isAssignee } from "../chats/chat-users";
import { runInChatOrder } from "../sending/run-in-chat-order";
import type { TransferTarget } from "./chat-action";
import { findEffect, waitForChat } from "./wait-for-chat";

export const getAssigneeId = (chat: ChatSummary) => chat.users.find(isAssignee)?.id;

function hasMoved(before: ChatSummary, now: ChatSummary, target: TransferTarget | undefined): boolean {
  const assigneeId = getAssigneeId(now);
  if (target?.type === "agent") return assigneeId === target.ids[0];
  if (assigneeId !== undefined) return assigneeId !== getAssigneeId(before);
  return now.last_thread_summary.queue?.queued_at !== before.last_thread_summary.queue?.queued_at;
}

/** Hands a chat to a teammate or a team. Without a target, the service picks an agent of the chat's team. */
export async function transferChat(chat: ChatSummary, target?: TransferTarget): Promise<void> {
  const { setChatInPotentialTransfer } = useInboxChatsStore.getState();
  // Between losing one assignee and getting the next, the chat would flash up as unassigned.
  if (getAssigneeId(chat)) setChatInPotentialTransfer(chat.id, true);
  const isDone = (now: ChatSummary) => hasMoved(chat, now, target);
  const request = { id: chat.id, target, ignore_agents_availability: true, ignore_requester_presence: true };
  try {
    await runInChatOrder(chat.id, () =>
      agentChatRtm()
        .send("transfer_chat", request)
        .catch((failure) => {
          // After a refusal, somebody else may have moved the chat.
          if (isRefusal(failure)) throw failure;
          return orFind(() => findEffect(chat.id, isDone))(failure);
        }),
    );
    await waitForChat(chat.id, isDone);
  } finally {
    setChatInPotentialTransfer(chat.id, false);
  }
}
