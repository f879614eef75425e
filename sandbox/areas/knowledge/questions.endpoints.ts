/*
 * Lists the questions that an AI agent couldn't settle, page by page, and lets managers change
 * their status. Every reply passes through one conversion, which removes the internal agent id and
 * hides chats that the asking account may not see. The conversion copies, while a status change
 * edits the stored gap itself.
 */
import { z } from "zod";
import type { Account } from "@/services/accounts/accounts.types";
import {
  KnowledgeGapStatus,
  type QuestionRecord,
  type QuestionsResponse,
} from "@/services/knowledge/questions/questions.types";
import { wire } from "../../core/endpoint";
import { found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { ruxoApi } from "../../services/ruxo";
import { canSeeChat } from "../team/teammates";
import type { KnowledgeGap } from "./knowledge.state";
import { requireAiAgentsManager } from "./sources";

const PATH = "/nlp-gateway/v3/questions";

const byId = z.object({ id: z.string() });
const status = z.enum(KnowledgeGapStatus);

/** Who can't see a chat gets the question from it without the chat. */
function toQuestion(
  { workspace, account }: { workspace: Workspace; account: Account },
  { aiAgentId: _, ...question }: KnowledgeGap,
): QuestionRecord {
  // An account without an agent in this workspace sees no chats, so its questions come with blank
  // chat and thread ids. The wording of the question stays in either case.
  const agent = workspace.agents.find(({ account_id }) => account_id === account.account_id);
  const isVisible = (chatId: string) => {
    const chat = workspace.chats.get(chatId);
    return agent !== undefined && chat !== undefined && canSeeChat(workspace, agent.id, chat);
  };
  // The ids are blanked in a copy. Writing to the stored sub-questions would hide the chat from
  // everyone.
  return {
    ...question,
    sub_questions: question.sub_questions.map((asked) =>
      isVisible(asked.chat_id) ? asked : { ...asked, chat_id: "", thread_id: "" },
    ),
  };
}
const findGap = ({ knowledgeGaps }: Workspace, id: string) =>
  found(
    knowledgeGaps.find((gap) => gap.id === id),
    "Question",
  );

export const endpoints = [
  ruxoApi.post(`${PATH}/list`, {
    body: z.object({
      filters: z.object({ ai_agent_id: z.string(), status, include_total: z.boolean().optional() }),
      pagination: z.object({ page: z.int().positive(), page_size: z.int().positive().max(100) }),
      sort_order: z.enum(["asc", "desc"]),
    }),
    response: wire<QuestionsResponse>(),
    handle({ workspace, account, body: { filters, pagination, sort_order } }) {
      const { page, page_size } = pagination;
      const direction = sort_order === "asc" ? 1 : -1;
      // filter returns a new array, so sorting it leaves the stored order alone.
      const gaps = workspace.knowledgeGaps
        .filter((gap) => gap.aiAgentId === filters.ai_agent_id && gap.status === filters.status)
        .sort((a, b) => (a.frequency - b.frequency) * direction);
      // Pages count from 1. With 5 gaps and a page size of 2, page 2 takes indexes 2 and 3, and
      // has_next is true because 5 > 4; on page 3 it is false, as 5 > 6 fails.
      return {
        items: gaps
          .slice((page - 1) * page_size, page * page_size)
          .map((gap) => toQuestion({ workspace, account }, gap)),
        pagination: {
          page,
          has_next: gaps.length > page * page_size,
          has_previous: page > 1,
          ...(filters.include_total && { total: gaps.length }),
        },
        sort: { order: sort_order },
      };
    },
  }),

  ruxoApi.post(`${PATH}/get`, {
    body: byId,
    response: wire<QuestionRecord>(),
    handle: ({ workspace, account, body }) => toQuestion({ workspace, account }, findGap(workspace, body.id)),
  }),

  ruxoApi.post(`${PATH}/update-status`, {
    authorize: requireAiAgentsManager,
    body: byId.extend({ status }),
    response: wire<QuestionRecord>(),
    // Object.assign returns the stored gap it has just changed, so the reply already shows the new
    // status.
    handle: ({ workspace, account, body }) =>
      toQuestion({ workspace, account }, Object.assign(findGap(workspace, body.id), { status: body.status })),
  }),
];
