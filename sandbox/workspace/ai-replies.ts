import { findKnowledge, UNKNOWN } from "./ai-answers";
import { postEvent, showTyping } from "./chats/events";
import { findAssignee, type StoredChat } from "./chats/stored-chat";
import type { State } from "./state";

const THINKING_TIME = 1200;

/** Where an AI agent looks after the chat, it answers the customer after a moment. */
export function replyAsAiAgent(state: State, chat: StoredChat, question: string): void {
  const findAiAgent = () => {
    const assigneeId = chat.thread.active ? findAssignee(chat)?.id : undefined;
    return state.workspace.aiAgents.find((agent) => agent.enabled && agent.platform_bot_id === assigneeId);
  };
  const agent = findAiAgent();
  if (!agent) return;
  const { platform_bot_id: botId, sources } = agent;
  showTyping(state, chat, botId, true);
  setTimeout(() => {
    // Meanwhile a teammate may have taken over.
    if (findAiAgent() !== agent) return;
    const text = (sources.length && findKnowledge(question)?.answer) || UNKNOWN;
    showTyping(state, chat, botId, false);
    postEvent(state, chat, { type: "message", text, author_id: botId, visibility: "all" });
  }, THINKING_TIME).unref();
}
