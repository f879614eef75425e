import { z } from "zod";
import { SystemEventSubtype as Subtype } from "@/services/agent-chat/chat.types";
import { ChatActionKey as Action } from "@/services/workflows/catalogue-keys";
import type { Workflow, WorkflowTask } from "@/services/workflows/workflows-api.types";
import type { Backend } from "../../core/backend";
import { nonBlank, parse } from "../../core/schemas";
import { conflict, invalid } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { transferChat } from "../chats/assignment";
import { postEvent } from "../chats/events";
import { findAssignee, findCustomer, type StoredChat } from "../chats/stored-chat";
import { countSharedWords } from "../knowledge/match-words";
import { runSkill } from "./run-skill";

/** Says from which version on the event's details name a skill that can be opened. */
const DETAILS_VERSION = 3;

const describeSkill = ({ name, description = "" }: Workflow) => `${name} ${description}`;

/** Returns the AI agent's active skill that the question has most in common with, if it fits as well as `knowledge`. */
export function findChatSkill(
  { workflows }: Workspace,
  aiAgentId: string,
  question: string,
  knowledge = "",
): Workflow | undefined {
  const rate = (workflow: Workflow) => countSharedWords(describeSkill(workflow), question);
  const [best] = workflows
    .filter(({ active, draft, trigger }) => active && !draft && trigger.ai_agent_id === aiAgentId)
    .toSorted((a, b) => rate(b) - rate(a));
  return best && rate(best) >= Math.max(1, countSharedWords(knowledge, question)) ? best : undefined;
}

export const repliesInChat = ({ definition }: Workflow): boolean =>
  definition.tasks.some(({ name }) => name === Action.SendMessage);

function runTask(backend: Backend, chat: StoredChat, botId: string, task: WorkflowTask, marks: object): void {
  const params = task.inputParameters?.params ?? {};
  switch (task.name) {
    case Action.SendMessage: {
      const text = parse(nonBlank, params.message);
      const properties = { workflows: { ...marks } };
      postEvent(backend, chat, { type: "message", text, author_id: botId, visibility: "all", properties });
      return;
    }
    case Action.AddTag: {
      const tag = parse(nonBlank, params.tag);
      const { thread } = chat;
      if (thread.tags.includes(tag)) return;
      thread.tags = [...thread.tags, tag];
      backend.pushes.send("thread_tagged", { chat_id: chat.id, thread_id: thread.id, tag }, { chatId: chat.id });
      return;
    }
    case Action.TransferChat: {
      const teamId = parse(z.int().optional(), params.team_id);
      transferChat(backend, chat, { teamIds: teamId === undefined ? undefined : [teamId] }, { requesterId: botId });
      return;
    }
    default:
      throw invalid(`${task.name} can't run in a chat`);
  }
}

/** Runs an AI agent's skill in its chat, and reports the progress there. */
export function runChatSkill(backend: Backend, chat: StoredChat, workflow: Workflow, botId: string): string {
  const { thread } = chat;
  const report = (subtype: string, reason?: string) =>
    postEvent(backend, chat, {
      type: "system",
      source: "ai_agents",
      subtype,
      version: DETAILS_VERSION,
      details: JSON.stringify({ skillName: workflow.name, skillId: workflow.id, reason }),
      visibility: "agents",
    });
  report(Subtype.CustomSkillStarted);
  return runSkill(backend, workflow, `Chat with ${findCustomer(chat)?.name ?? "a customer"}`, {
    runTask(task, execution_id) {
      if (chat.thread !== thread || !thread.active) throw conflict("The chat was closed");
      if (findAssignee(chat)?.id !== botId) throw conflict("A teammate has taken over the chat");
      runTask(backend, chat, botId, task, { workflow_id: workflow.id, execution_id });
    },
    onCompleted: () => void report(Subtype.CustomSkillCompleted),
    onFailed({ message }) {
      if (chat.thread === thread && thread.active) report(Subtype.CustomSkillFailed, `${message}.`);
    },
  });
}
