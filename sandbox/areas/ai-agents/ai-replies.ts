import type { Backend } from "../../core/backend";
import { postEvent, showTyping } from "../chats/events";
import { findAssignee, type StoredChat } from "../chats/stored-chat";
import { findKnowledge, UNKNOWN } from "./ai-answers";
import { logReply } from "./log-reply";

const THINKING_TIME = 1200;

/** If an AI agent is assigned to the chat, it replies to the customer after a delay. */
export function replyAsAiAgent(backend: Backend, chat: StoredChat, question: string): void {
  const findAiAgent = () => {
    const assigneeId = chat.thread.active ? findAssignee(chat)?.id : undefined;
    return backend.workspace.aiAgents.find((agent) => agent.enabled && agent.platform_bot_id === assigneeId);
  };
  const agent = findAiAgent();
  if (!agent) return;
  const { platform_bot_id: botId, sources } = agent;
  showTyping(backend, chat, botId, true);
  setTimeout(() => {
    // Meanwhile a teammate may have taken over.
    if (findAiAgent() !== agent) return;
    const source = sources.length > 0 ? findKnowledge(question) : undefined;
    const logged = logReply(backend.workspace, chat.thread.id, source);
    showTyping(backend, chat, botId, false);
    postEvent(backend, chat, {
      type: "message",
      text: source?.answer ?? UNKNOWN,
      author_id: botId,
      visibility: "all",
      ...logged,
    });
  }, THINKING_TIME).unref();
}
