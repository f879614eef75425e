import { z } from "zod";
import {
  KnowledgeGapStatus,
  type QuestionRecord,
  type QuestionsResponse,
} from "@/services/knowledge/questions/questions.types";
import { wire } from "../../core/endpoint";
import { found } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { ruxoApi } from "../../services/ruxo";
import type { KnowledgeGap } from "./knowledge.state";
import { requireAiAgentsManager } from "./sources";

const PATH = "/nlp-gateway/v3/questions";

const byId = z.object({ id: z.string() });
const status = z.enum(KnowledgeGapStatus);

const toQuestion = ({ aiAgentId: _, ...question }: KnowledgeGap): QuestionRecord => question;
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
    handle({ workspace, body: { filters, pagination, sort_order } }) {
      const { page, page_size } = pagination;
      const direction = sort_order === "asc" ? 1 : -1;
      const gaps = workspace.knowledgeGaps
        .filter((gap) => gap.aiAgentId === filters.ai_agent_id && gap.status === filters.status)
        .sort((a, b) => (a.frequency - b.frequency) * direction);
      return {
        items: gaps.slice((page - 1) * page_size, page * page_size).map(toQuestion),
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
    handle: ({ workspace, body }) => toQuestion(findGap(workspace, body.id)),
  }),

  ruxoApi.post(`${PATH}/update-status`, {
    authorize: requireAiAgentsManager,
    body: byId.extend({ status }),
    response: wire<QuestionRecord>(),
    handle: ({ workspace, body }) => toQuestion(Object.assign(findGap(workspace, body.id), { status: body.status })),
  }),
];
