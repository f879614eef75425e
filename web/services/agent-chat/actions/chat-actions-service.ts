import { singleton } from "@/foundation/config/singleton";
import { getCurrentAgentEmail } from "../../accounts/get-current-agent-email";
import { agentChatRtm } from "../../realtime/agent-chat-rtm.instance";
import { type ChatSummary, ChatType } from "../chat.types";
import { getLastWrittenEvent, hasUnseenChatEvents, isLive } from "../chats/chat-state";
import { chatSummaryQuery } from "../chats/chat-summaries";
import { getChatType } from "../chats/chat-type";
import { archiveChat } from "./archive-chat";
import type { ChatActionName, ChatActionResult } from "./chat-action";
import { resumeChat } from "./resume-chat";

type Perform = (chat: ChatSummary) => Promise<unknown>;

/** Closing a chat also marks its unseen events as seen. */
async function close(chat: ChatSummary): Promise<void> {
  const { id } = chat;
  const seenUpTo = getLastWrittenEvent(chat)?.created_at;
  if (seenUpTo && hasUnseenChatEvents(chat, getCurrentAgentEmail() ?? "")) {
    await agentChatRtm().send("mark_events_as_seen", { chat_id: id, seen_up_to: seenUpTo }, { enableRetry: true });
  }
  await agentChatRtm().send("deactivate_chat", { id, ignore_requester_presence: true }, { enableRetry: true });
}

const join: Perform = ({ id }) =>
  agentChatRtm().send("add_user_to_chat", {
    chat_id: id,
    user_id: getCurrentAgentEmail() ?? "",
    user_type: "agent",
    visibility: "all",
    ignore_requester_presence: true,
  });

const assignToMe: Perform = (chat) => (isLive(chat) ? join(chat) : resumeChat(chat));

const stopSupervising: Perform = ({ id }) => agentChatRtm().send("unfollow_chat", { id }, { enableRetry: true });

/** The allowed actions for each relation between agent and chat. */
const ACTIONS: Record<ChatType, Partial<Record<ChatActionName, Perform>>> = {
  [ChatType.My]: { archiveAndRemove: archiveChat, close },
  [ChatType.Queued]: { pickFromQueue: join },
  [ChatType.Unassigned]: { archiveAndRemove: archiveChat, close, assignToMe },
  [ChatType.Supervised]: { stopSupervising },
  [ChatType.Other]: { archiveAndRemove: archiveChat },
  [ChatType.AiAgent]: {},
};

const NEEDS_OPEN_CHAT: ChatActionName[] = ["close", "pickFromQueue", "stopSupervising"];

function findAction(chat: ChatSummary, type: ChatType, name: ChatActionName): Perform | undefined {
  if (!isLive(chat) && NEEDS_OPEN_CHAT.includes(name)) return undefined;
  // The agent's own chat is closed before it is archived, so they can still review it.
  if (type === ChatType.My && isLive(chat) && name === "archiveAndRemove") return undefined;
  return ACTIONS[type][name];
}

/** The one place that knows which actions a chat allows, and runs them. */
export const chatActionsService = singleton(() => ({
  getState(target: ChatSummary | string) {
    const chat = typeof target === "string" ? chatSummaryQuery.read(target) : target;
    const chatId = typeof target === "string" ? target : target.id;
    const chatType = chat && getChatType(chat);
    const find = (name: ChatActionName) => chat && chatType && findAction(chat, chatType, name);
    return {
      isActionAllowed: (name: ChatActionName): boolean => find(name) !== undefined,
      async performAction(name: ChatActionName): Promise<ChatActionResult> {
        if (!chat) return { error: { reason: "chat-not-found", action: name, chatId } };
        const perform = find(name);
        if (!perform) return { error: { reason: "not-allowed", action: name, chatId, chatType } };
        try {
          await perform(chat);
          return { error: null };
        } catch (error) {
          return { error: error instanceof Error ? error : new Error(String(error)) };
        }
      },
    };
  },
}));
