/*
 * Suggests replies for chats and tickets from an agent's knowledge. Both endpoints pick the
 * customer's latest message and pass it to suggest, which chooses the knowledge and decides
 * between an answer, a request for details and an error. The ticket endpoint then adds a greeting
 * and turns the text into paragraphs.
 */
import { pick } from "es-toolkit";
import { z } from "zod";
import { config } from "@/foundation/config/sandbox.json";
import { ReplyKnowledgeStatus, type ReplySuggestionResponse } from "@/services/copilot/reply-suggestions.types";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import { KnowledgeErrorCode } from "@/services/knowledge/knowledge-error-codes";
import { wire } from "../../core/endpoint";
import { newId } from "../../core/ids";
import { notFound, ServiceError } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { ruxoApi } from "../../services/ruxo";
import { findTicket, isMessage } from "../help-desk/tickets/tickets";
import { answerFromKnowledge } from "../knowledge/answer-from-knowledge";
import { createLearnedSources, INTERNAL_SOURCES } from "../knowledge/sample/sources";

const PATH = "/nlp-gateway/v3";
/**
 * Shared by both suggestion requests. suggest finds the agent by agent_id and sends session_id
 * back unchanged.
 */
const ids = { session_id: z.string(), agent_id: z.string() };

const ASK_FOR_DETAILS = "Thanks for letting us know. Could you send me a few more details, so that I can look into it?";

/** The example chat's agent knows what the sample shop's website says, because a new workspace has no knowledge. */
const answerInSampleChat = (message: string) =>
  answerFromKnowledge({ learnedSources: createLearnedSources(), hubSources: [] }, INTERNAL_SOURCES, message);

/** A question needs an answer from the knowledge; anything else gets a polite reply. */
function suggest(workspace: Workspace, message: string, request: { session_id: string; agent_id: string }) {
  const { agent_id: agentId, session_id } = request;
  // The sample chat's agent needn't exist in the workspace, so the check for an unknown agent
  // leaves it out.
  const isSample = agentId === config.aiAgent.sampleChatSuggestionsAgentId;
  const agent = workspace.internalAgents.find(({ id }) => id === agentId);
  if (!isSample && !agent) throw notFound("Agent");
  const { text, status, passage } = isSample
    ? answerInSampleChat(message)
    : answerFromKnowledge(workspace, agent?.sources ?? [], message);
  const source = passage?.source;
  // All three conditions count. When nothing matches, "Is this plant toxic?" fails with 422, while
  // "My plant arrived broken." has no question mark and gets ASK_FOR_DETAILS.
  if (!text && status === ReplyKnowledgeStatus.NoMatches && message.includes("?")) {
    const detail = "The knowledge has too little on this question";
    throw new ServiceError("no_knowledge", detail, {
      status: 422,
      data: { reason_code: KnowledgeErrorCode.NoKnowledge, detail },
    });
  }
  // The thanks go in front of text that has a passage behind it. Text without a passage is sent as
  // it is, with no sources.
  return {
    response: text ? (passage ? `Thanks for asking! ${text}` : text) : ASK_FOR_DETAILS,
    knowledge_status: status,
    sources: source
      ? [{ ...pick(source, ["type", "name", "url"]), id: source.sourceId, document_id: source.documentId }]
      : [],
    trace_id: newId(),
    session_id,
  } satisfies ReplySuggestionResponse<string>;
}

export const endpoints = [
  ruxoApi.post(`${PATH}/reply-suggestions/chats`, {
    body: z.object({ ...ids, input: z.string(), context: z.object({ chat_id: z.string(), thread_id: z.string() }) }),
    response: wire<ReplySuggestionResponse<string>>(),
    handle({ workspace, body }) {
      // The input is the conversation as plain text. The m flag tries the pattern on each line,
      // and the last match is the latest message: for "Customer: Hi", "Agent: Hello" and
      // "Customer: Where is it?" on three lines, it is "Where is it?".
      const message = [...body.input.matchAll(/^Customer: (.*)$/gm)].at(-1)?.[1] ?? "";
      return suggest(workspace, message, body);
    },
  }),

  ruxoApi.post(`${PATH}/reply-suggestions/tickets`, {
    body: z.object({ ...ids, ticket_id: z.string() }),
    response: wire<ReplySuggestionResponse<RichTextDocument>>(),
    handle({ backend, workspace, body }) {
      const { events, requester } = findTicket(backend, body.ticket_id);
      // Filtering comes first, because just messages have the author and text that are read here.
      const last = events.filter(isMessage).findLast(({ author }) => author.type === "client");
      const result = suggest(workspace, last?.message.text ?? "", body);
      // Greets by first name, so "Ada King" gives "Hi Ada,". The || also catches an empty name,
      // which gives "Hi there,".
      const lines = [`Hi ${requester.name?.split(" ")[0] || "there"},`, "", result.response];
      // Each array item becomes a paragraph, so the empty one separates the greeting from the
      // reply.
      return { ...result, response: lines.map((text) => ({ type: "paragraph" as const, children: [{ text }] })) };
    },
  }),

  // No screen shows these events; tests read them from the traffic log.
  ruxoApi.post(`${PATH}/knowledge-events`, {
    body: z.object({
      project: z.string(),
      type: z.literal("answer_usage"),
      request_id: z.string(),
      template_version: z.string(),
      data: z.looseObject({ agent_response: z.string() }),
    }),
    response: wire<object>(),
    // The body has to pass the schema, but the handler makes no use of it.
    handle: () => ({}),
  }),
];
