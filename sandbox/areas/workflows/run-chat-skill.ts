import { maxBy } from "es-toolkit";
import { z } from "zod";
import { SystemEventSubtype as Subtype } from "@/services/agent-chat/chat.types";
import { ChatActionKey as Action } from "@/services/workflows/catalogue-keys";
import { FernholtActionKey } from "@/services/workflows/fernholt-action-key";
import type { Workflow, WorkflowTask } from "@/services/workflows/workflows-api.types";
import type { Backend } from "../../core/backend";
import { nonBlank, parse } from "../../core/schemas";
import { conflict, invalid } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { transferChat } from "../chats/assignment";
import { postEvent } from "../chats/events";
import { findAssignee, findCustomer, type StoredChat } from "../chats/stored-chat";
import { closeChat } from "../chats/threads";
import { createTicketFromChat } from "../help-desk/tickets/ticket-from-chat";
import { countSharedWords } from "../knowledge/match-words";
import { rateCondition, splitCondition } from "./condition";
import { runSkill } from "./run-skill";

/** Says from which version on the event's details name a skill that can be opened. */
const DETAILS_VERSION = 3;

/**
 * Returns the AI agent's active skill that fits the question best, if it fits as well as `knowledge`. A skill that says
 * when to use it is used only then. Of two that fit alike, the newer one is meant.
 */
export function findChatSkill(
  { workflows }: Workspace,
  aiAgentId: string,
  question: string,
  knowledge = "",
): Workflow | undefined {
  function rate({ name, description = "" }: Workflow): number {
    const { condition } = splitCondition(description);
    if (!condition) return countSharedWords(`${name} ${description}`, question);
    const share = rateCondition(condition, question);
    return share > 0.5 ? Math.max(1, countSharedWords(condition, question)) + share : 0;
  }
  const best = maxBy(
    workflows
      .filter(({ active, draft, trigger }) => active && !draft && trigger.ai_agent_id === aiAgentId)
      .toReversed(),
    rate,
  );
  return best && rate(best) >= Math.max(1, countSharedWords(knowledge, question)) ? best : undefined;
}

const transferTarget = z.object({ team_id: z.int(), agent_id: z.string() }).partial();

function runTask(backend: Backend, chat: StoredChat, authorId: string, task: WorkflowTask, marks: object): void {
  const params = task.inputParameters?.params ?? {};
  switch (task.name) {
    case Action.SendMessage: {
      const text = parse(nonBlank, params.message);
      const properties = { workflows: { ...marks } };
      postEvent(backend, chat, { type: "message", text, author_id: authorId, visibility: "all", properties });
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
      const { team_id, agent_id = "" } = parse(transferTarget, params.target);
      // Instead of a teammate who is away, it is whoever is free.
      const agentId = backend.workspace.routingStatuses.get(agent_id) === "accepting_chats" ? agent_id : undefined;
      const teamIds = team_id === undefined ? undefined : [team_id];
      transferChat(backend, chat, { teamIds, agentId }, { requesterId: authorId });
      return;
    }
    case Action.CloseChat:
      closeChat(backend, chat, authorId);
      return;
    case FernholtActionKey.CreateTicket: {
      const { email, name } = findCustomer(chat) ?? {};
      if (!email) throw conflict("The customer has no email address");
      createTicketFromChat(backend, chat, { email, name, detailedSource: "workflows" });
      return;
    }
    default:
      throw invalid(`${task.name} can't run in a chat`);
  }
}

/** Who runs a skill in a chat: its AI agent, or the workspace on behalf of the skill's owner. */
type Runner = { botId: string } | { ownerId: string | undefined };

/** Runs a skill in a chat. That of an AI agent reports its progress there. */
export function runChatSkill(backend: Backend, chat: StoredChat, workflow: Workflow, runner: Runner): string {
  const { thread } = chat;
  const isOfBot = "botId" in runner;
  const report = (subtype: string, reason?: string) =>
    isOfBot &&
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
      const assigneeId = findAssignee(chat)?.id;
      if (isOfBot && assigneeId !== runner.botId) throw conflict("A teammate has taken over the chat");
      const authorId = isOfBot ? runner.botId : (assigneeId ?? runner.ownerId ?? "");
      runTask(backend, chat, authorId, task, { workflow_id: workflow.id, execution_id });
    },
    onCompleted() {
      if (thread.active) report(Subtype.CustomSkillCompleted);
    },
    onFailed({ message }) {
      if (chat.thread === thread && thread.active) report(Subtype.CustomSkillFailed, `${message}.`);
    },
  });
}
