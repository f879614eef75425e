/*
 * Reopens a closed chat and returns the id of its new thread. The request carries a system
 * message, visible to agents only, that names who reopened it. If the request fails, findResumed
 * looks at the chat itself, so a resume whose response got lost can still deliver the thread id.
 */
import { unwrap } from "@/foundation/http/api-client";
import { orFind } from "@/foundation/http/or-find";
import { accountQuery } from "../../accounts/accounts.get";
import { ME } from "../../accounts/accounts.instance";
import { getCurrentAgentEmail } from "../../accounts/get-current-agent-email";
import { SystemMessageType } from "../chat.types";
import { isLive } from "../chats/chat-state";
import { chatSummaryQuery } from "../chats/chat-summaries";
import { chatsClient } from "../chats/chats.instance";
import type { ResumableChat } from "./chat-action";
import { getAssigneeId } from "./transfer-chat";

/** Resumes a closed chat in a new thread assigned to the signed-in agent. */
export async function resumeChat({ id, access }: ResumableChat): Promise<{ thread_id: string }> {
  // Read from the cache without fetching; if the account isn't there, the text is just "Reopened".
  const name = accountQuery.read(ME)?.name;
  const event = {
    type: "system_message",
    system_message_type: SystemMessageType.NewConversationOldChat,
    visibility: "agents",
    text: name ? `Reopened by ${name}` : "Reopened",
  } as const;
  async function findResumed(): Promise<{ thread_id: string } | undefined> {
    const chat = await chatSummaryQuery.fetch(id);
    // Being open isn't enough: the customer or a colleague may have reopened the chat, and then it
    // has another assignee or none.
    const isResumed = isLive(chat) && getAssigneeId(chat) === getCurrentAgentEmail();
    return isResumed ? { thread_id: chat.last_thread_summary.id } : undefined;
  }
  return unwrap(
    chatsClient().resumeChat({
      chat: { id, access: { group_ids: access?.group_ids ?? [] }, properties: {}, thread: { events: [event] } },
      continuous: true,
    }),
  ).catch(orFind(findResumed));
}
