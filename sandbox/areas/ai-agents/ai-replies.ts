import type { Backend } from "../../core/backend";
import { newId } from "../../core/ids";
import { postEvent, showTyping } from "../chats/events";
import { findAssignee, findCustomer, type StoredChat } from "../chats/stored-chat";
import type { AiReply } from "./conversation";
import { logReply } from "./log-reply";
import { planReply } from "./plan-reply";
import { planWelcome } from "./welcome-customer";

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

/** One that is switched off gets no new chats, and finishes those that it has. */
export function findAssignedAiAgent({ workspace }: Backend, chat: StoredChat) {
  const assigneeId = chat.thread.active ? findAssignee(chat)?.id : undefined;
  return workspace.aiAgents.find((agent) => agent.platform_bot_id === assigneeId);
}

/** The chat's AI agent thinks, writes its reply in chunks and then posts it, unless a teammate takes over meanwhile. */
export function writeAsAiAgent(backend: Backend, chat: StoredChat, reply: AiReply): void {
  const { workspace } = backend;
  const agent = findAssignedAiAgent(backend, chat);
  if (!agent) return;
  const { platform_bot_id: botId } = agent;
  const words = reply.text.split(" ");
  const draft: AiDraft = { id: newId(), authorId: botId, text: "" };

  function writeChunk(chunk: number): void {
    if (backend.workspace !== workspace) return;
    const isAssigned = findAssignedAiAgent(backend, chat) === agent;
    if (isAssigned && chunk < CHUNK_COUNT) {
      draft.text = words.slice(0, Math.floor((words.length * chunk) / CHUNK_COUNT)).join(" ");
      showTyping(backend, chat, botId, true);
      setTimeout(writeChunk, chunk === 0 ? THINKING_TIME : CHUNK_INTERVAL, chunk + 1).unref();
      return;
    }
    drafts.set(
      chat,
      listAiDrafts(chat).filter((other) => other !== draft),
    );
    showTyping(backend, chat, botId, false);
    if (!isAssigned) return;
    const logged = logReply(workspace, chat.thread.id, reply, draft.id);
    postEvent(backend, chat, { type: "message", text: reply.text, author_id: botId, visibility: "all", ...logged });
    reply.run?.();
  }
  drafts.set(chat, [...listAiDrafts(chat), draft]);
  writeChunk(0);
}

const findChatCustomer = ({ workspace }: Backend, chat: StoredChat) =>
  workspace.customers.get(findCustomer(chat)?.id ?? "");

/** Lets the AI agent reply that is assigned to the chat, if one is. */
export function replyAsAiAgent(backend: Backend, chat: StoredChat, message: string): void {
  const agent = findAssignedAiAgent(backend, chat);
  if (!agent) return;
  const customerId = findCustomer(chat)?.id;
  const messages = chat.thread.events.filter((event) => event.type === "message");
  const ownMessages = messages.filter(({ author_id }) => author_id === customerId).map(({ text }) => text);
  const reply = planReply(backend, {
    agent,
    chat,
    message,
    earlierMessages: ownMessages.slice(0, ownMessages.lastIndexOf(message)),
    lastReply: messages.findLast(({ author_id }) => author_id === agent.platform_bot_id)?.text ?? "",
    customer: findChatCustomer(backend, chat),
  });
  if (reply) writeAsAiAgent(backend, chat, reply);
}

/** Lets the AI agent begin that is assigned to a chat without a question. */
export function welcomeAsAiAgent(backend: Backend, chat: StoredChat): void {
  const agent = findAssignedAiAgent(backend, chat);
  const welcome = agent && planWelcome(agent, findChatCustomer(backend, chat));
  if (welcome) writeAsAiAgent(backend, chat, welcome);
}
