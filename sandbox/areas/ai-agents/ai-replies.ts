import type { Backend } from "../../core/backend";
import { newId } from "../../core/ids";
import { postEvent, showTyping } from "../chats/events";
import { findAssignee, type StoredChat } from "../chats/stored-chat";
import { findKnowledge, UNKNOWN } from "./ai-answers";
import { logReply } from "./log-reply";

const THINKING_TIME = 900;
const CHUNK_INTERVAL = 100;
const CHUNK_COUNT = 4;

/** A reply that an AI agent is still writing. Its `id` becomes the `custom_id` of the message. */
export interface AiDraft {
  id: string;
  authorId: string;
  /** Empty while the AI agent is thinking. */
  text: string;
}

const drafts = new WeakMap<StoredChat, AiDraft[]>();

export const listAiDrafts = (chat: StoredChat): AiDraft[] => drafts.get(chat) ?? [];

/** If an AI agent is assigned to the chat, it thinks, writes its reply in chunks and then posts it. */
export function replyAsAiAgent(backend: Backend, chat: StoredChat, question: string): void {
  const { workspace } = backend;
  const findAiAgent = () => {
    const assigneeId = chat.thread.active ? findAssignee(chat)?.id : undefined;
    return workspace.aiAgents.find((agent) => agent.enabled && agent.platform_bot_id === assigneeId);
  };
  const agent = findAiAgent();
  if (!agent) return;
  const { platform_bot_id: botId, sources } = agent;
  const source = sources.length > 0 ? findKnowledge(question) : undefined;
  const text = source?.answer ?? UNKNOWN;
  const words = text.split(" ");
  const draft: AiDraft = { id: newId(), authorId: botId, text: "" };

  function write(chunk: number): void {
    if (backend.workspace !== workspace) return;
    // Meanwhile a teammate may have taken over.
    const isAssigned = findAiAgent() === agent;
    if (isAssigned && chunk < CHUNK_COUNT) {
      draft.text = words.slice(0, Math.floor((words.length * chunk) / CHUNK_COUNT)).join(" ");
      showTyping(backend, chat, botId, true);
      setTimeout(write, chunk === 0 ? THINKING_TIME : CHUNK_INTERVAL, chunk + 1).unref();
      return;
    }
    drafts.set(
      chat,
      listAiDrafts(chat).filter((other) => other !== draft),
    );
    showTyping(backend, chat, botId, false);
    if (!isAssigned) return;
    const logged = logReply(workspace, chat.thread.id, source, draft.id);
    postEvent(backend, chat, { type: "message", text, author_id: botId, visibility: "all", ...logged });
  }
  drafts.set(chat, [...listAiDrafts(chat), draft]);
  write(0);
}
