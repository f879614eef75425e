import type { Backend } from "../../core/backend";
import { newId } from "../../core/ids";
import { postEvent, showTyping } from "../chats/events";
import { findAssignee, type StoredChat } from "../chats/stored-chat";
import { type KnowledgeAnswer, searchKnowledge } from "../knowledge/answer-from-knowledge";
import { findChatSkill, repliesInChat, runChatSkill } from "../workflows/run-chat-skill";
import { UNKNOWN } from "./ai-answers";
import { answerAsAiAgent } from "./answer-as-ai-agent";
import { logReply } from "./log-reply";
import { planHandover, wantsTeammate } from "./transfer-to-teammate";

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

/**
 * If an AI agent is assigned to the chat, it hands over to a teammate whom the customer wants, or runs the skill that
 * fits the question. Unless that replies itself, the agent thinks, writes its reply in chunks and then posts it.
 */
export function replyAsAiAgent(backend: Backend, chat: StoredChat, question: string): void {
  const { workspace } = backend;
  const findAiAgent = () => {
    const assigneeId = chat.thread.active ? findAssignee(chat)?.id : undefined;
    // One that is switched off gets no new chats, and finishes those that it has.
    return workspace.aiAgents.find((agent) => agent.platform_bot_id === assigneeId);
  };
  const agent = findAiAgent();
  if (!agent) return;
  const { id: agentId, platform_bot_id: botId } = agent;
  const lastReply = chat.thread.events.findLast((event) => event.type === "message" && event.author_id === botId);
  const wasOffered = lastReply?.type === "message" && lastReply.text === UNKNOWN;
  const handover = wantsTeammate(agent, question, wasOffered) ? planHandover(backend, chat, agent) : undefined;
  if (!handover) {
    const known = searchKnowledge(workspace, agentId, question);
    const skill = findChatSkill(workspace, agentId, question, known && `${known.heading} ${known.text}`);
    if (skill) runChatSkill(backend, chat, skill, botId);
    if (skill && repliesInChat(skill)) return;
  }
  const about = { message: question, chat: { id: chat.id, threadId: chat.thread.id } };
  const { text = UNKNOWN, passage }: Partial<KnowledgeAnswer> = handover ?? answerAsAiAgent(workspace, agent, about);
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
    const logged = logReply(workspace, chat.thread.id, passage, draft.id);
    postEvent(backend, chat, { type: "message", text, author_id: botId, visibility: "all", ...logged });
    handover?.run();
  }
  drafts.set(chat, [...listAiDrafts(chat), draft]);
  write(0);
}
