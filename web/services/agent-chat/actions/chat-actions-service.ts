/*
 * Decides which actions a chat allows and runs them. The chat's type selects a row of the action
 * table, and each entry in it joins a check with the function that performs the action. getState
 * takes a snapshot of the chat, which both isActionAllowed and performAction then use, so a caller
 * needs a new state after the chat has changed. performAction checks again before it runs
 * anything, and settle turns the outcome into a result object. Actions whose effect arrives by
 * push wait for it in the cache.
 */
import { singleton } from "@/foundation/config/singleton";
import { orFind } from "@/foundation/http/or-find";
import { getCurrentAgentEmail } from "../../accounts/get-current-agent-email";
import { agentChatRtm } from "../../realtime/agent-chat-rtm.instance";
import { type ChatSummary, ChatType } from "../chat.types";
import { getLastWrittenEvent, hasUnseenChatEvents, isLive } from "../chats/chat-state";
import { chatSummaryQuery } from "../chats/chat-summaries";
import { getChatType } from "../chats/chat-type";
import { archiveChat, closeChat } from "./archive-chat";
import type { ChatActionInput, ChatActionName, ChatActionResult } from "./chat-action";
import { resumeChat } from "./resume-chat";
import { getAssigneeId, transferChat } from "./transfer-chat";
import { waitForChat } from "./wait-for-chat";

// biome-ignore lint/suspicious/noConfusingVoidType: most actions have no result.
type Outcome = Promise<{ thread_id: string } | void>;

interface ActionEntry {
  /**
   * Checked only once the chat's type has an entry for the action; an action missing from the row
   * is refused without it.
   */
  isAllowed: (chat: ChatSummary) => boolean;
  perform: (chat: ChatSummary, input: ChatActionInput) => Outcome;
}

const RETRY = { enableRetry: true };
const getAgentId = () => getCurrentAgentEmail() ?? "";
const isClosed = (chat: ChatSummary) => !isLive(chat);
const always = (perform: ActionEntry["perform"]): ActionEntry => ({ isAllowed: () => true, perform });
const whileOpen = (perform: ActionEntry["perform"]): ActionEntry => ({ isAllowed: isLive, perform });

/** Closing a chat also marks its unseen events as seen. */
const close = whileOpen(async (chat) => {
  const { id } = chat;
  const seenUpTo = getLastWrittenEvent(chat)?.created_at;
  // Skipped when there is no written event or nothing unseen. It comes before the close, so if
  // marking fails, the chat stays open and the action reports the failure.
  if (seenUpTo && hasUnseenChatEvents(chat, getAgentId())) {
    await agentChatRtm().send("mark_events_as_seen", { chat_id: id, seen_up_to: seenUpTo }, RETRY);
  }
  await closeChat(chat);
});

/**
 * Makes the agent the assignee, for picking from the queue and for an open unassigned chat. After
 * a failed request the chat is fetched, and the join still counts if the agent turns out to be its
 * assignee.
 */
async function join({ id }: ChatSummary): Promise<void> {
  await agentChatRtm()
    .send("add_user_to_chat", {
      chat_id: id,
      user_id: getAgentId(),
      user_type: "agent",
      visibility: "all",
      ignore_requester_presence: true,
    })
    .catch(orFind(async () => getAssigneeId(await chatSummaryQuery.fetch(id)) === getAgentId()));
}

const supervise = whileOpen(async ({ id }) => {
  await agentChatRtm().send("follow_chat", { id }, RETRY);
  // Resolves after two seconds at the latest, even if the cached chat never becomes supervised.
  await waitForChat(id, (chat) => getChatType(chat) === ChatType.Supervised);
});

const stopSupervising = whileOpen(async ({ id }) => {
  await agentChatRtm().send("unfollow_chat", { id }, RETRY);
  await waitForChat(id, (chat) => getChatType(chat) !== ChatType.Supervised);
});

const transfer = whileOpen((chat, { target }) => transferChat(chat, target));
/**
 * Wrapped because `perform` also gets the action's input, which transferChat would otherwise take
 * for its target.
 */
const autoAssign = whileOpen((chat) => transferChat(chat));
const takeOver = whileOpen((chat) => transferChat(chat, { type: "agent", ids: [getAgentId()] }));
/**
 * Only a closed chat gets a new thread, so the result has a thread_id in that case and none after
 * joining an open one.
 */
const assignToMe = always((chat) => (isLive(chat) ? join(chat) : resumeChat(chat)));
const resume: ActionEntry = { isAllowed: isClosed, perform: resumeChat };
const archiveAndRemove = always(archiveChat);

/** The actions for each relation between agent and chat. */
const ChatActionTable: Record<ChatType, Partial<Record<ChatActionName, ActionEntry>>> = {
  // The agent's own chat is closed before it is archived, so they can still review it.
  [ChatType.My]: { transfer, close, resume, archiveAndRemove: { ...archiveAndRemove, isAllowed: isClosed } },
  [ChatType.Queued]: { pickFromQueue: whileOpen(join), autoAssign, transfer },
  [ChatType.Unassigned]: { close, archiveAndRemove, transfer, autoAssign, assignToMe, resume },
  [ChatType.Supervised]: { stopSupervising, takeOver },
  [ChatType.AiAgent]: { transfer, takeOver },
  [ChatType.Other]: { transfer, supervise, archiveAndRemove, takeOver },
};

/**
 * Awaiting inside the `try` is what turns a rejection into a returned error.
 */
async function settle(outcome: Outcome): Promise<ChatActionResult> {
  try {
    // Most actions resolve to undefined, which spreads to nothing and leaves `{ error: null }`; a
    // resumed chat adds its thread_id.
    return { error: null, ...(await outcome) };
  } catch (error) {
    return { error: error instanceof Error ? error : new Error(String(error)) };
  }
}

/** The one place that knows which actions a chat allows, and runs them. */
export const chatActionsService = singleton(() => ({
  /** Without a chat only `resume` is allowed, for the chat given in its input. */
  getState(target: ChatSummary | string | null) {
    // An id is only looked up in the cache, never fetched, so `chat` is undefined for an uncached
    // id as well as for null.
    const chat = typeof target === "string" ? chatSummaryQuery.read(target) : (target ?? undefined);
    const chatId = typeof target === "string" ? target : (target?.id ?? null);
    const chatType = chat && getChatType(chat);
    const getEntry = (name: ChatActionName) => chatType && ChatActionTable[chatType][name];
    // Three cases: a known chat follows its row in the table, null allows just "resume", and an id
    // that isn't cached allows nothing.
    const isActionAllowed = (name: ChatActionName): boolean =>
      chat ? (getEntry(name)?.isAllowed(chat) ?? false) : target === null && name === "resume";

    return {
      isActionAllowed,
      async performAction(name: ChatActionName, input: ChatActionInput = {}): Promise<ChatActionResult> {
        // Separates an uncached id from a real refusal, which would otherwise both end as
        // "not-allowed".
        if (chatId !== null && !chat) return { error: { reason: "chat-not-found", action: name, chatId } };
        const entry = getEntry(name);
        if (isActionAllowed(name)) {
          if (chat && entry) return settle(entry.perform(chat, input));
          // Reached only for a null target with "resume", as a known chat with an allowed action
          // has an entry. Without a chat in the input it falls through to "not-allowed".
          if (input.chat) return settle(resumeChat(input.chat));
        }
        return { error: { reason: "not-allowed", action: name, chatId, chatType } };
      },
    };
  },
}));
