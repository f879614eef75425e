import { z } from "zod";
import deployment from "@/foundation/config/deployment.json";
import { ReplyKnowledgeStatus, type ReplySuggestionResponse } from "@/services/copilot/reply-suggestions.types";
import type { RichTextDocument } from "@/services/fernholt/tickets/rich-text.types";
import { KnowledgeErrorCode } from "@/services/knowledge/knowledge-error-codes";
import { wire } from "../../core/endpoint";
import { idFrom, newId } from "../../core/ids";
import { notFound, ServiceError } from "../../core/service-error";
import type { Workspace } from "../../core/workspace";
import { ruxoApi } from "../../services/ruxo";
import { findKnowledge } from "../ai-agents/ai-answers";
import { findTicket, isMessage } from "../help-desk/tickets/tickets";

const PATH = "/nlp-gateway/v3";
const ids = { session_id: z.string(), agent_id: z.string() };

const SMALL_TALK = [
  { pattern: /^\W*(?:hi|hello|hey|good \w+)?(?: there)?\W*$/i, reply: "Thanks for getting in touch! How can I help?" },
  {
    pattern: /^[^?]{0,30}\b(?:thanks|thank you)\b[^?]{0,30}$/i,
    reply: "You're welcome! Is there anything else I can do?",
  },
];
const ASK_FOR_DETAILS = "Thanks for letting us know. Could you send me a few more details, so that I can look into it?";

/** A question needs an answer from the knowledge; anything else gets a polite reply. */
function suggest(workspace: Workspace, message: string, request: { session_id: string; agent_id: string }) {
  // The example chat's agent brings its own knowledge, because a new workspace has none.
  const isSample = request.agent_id === deployment.config.aiAgent.sampleChatSuggestionsAgentId;
  if (!isSample && !workspace.internalAgents.some(({ id }) => id === request.agent_id)) throw notFound("Agent");
  const reply = (response: string, knowledge_status: ReplyKnowledgeStatus): ReplySuggestionResponse<string> => ({
    response,
    knowledge_status,
    sources: [],
    trace_id: newId(),
    session_id: request.session_id,
  });

  const smallTalk = SMALL_TALK.find(({ pattern }) => pattern.test(message));
  if (smallTalk) return reply(smallTalk.reply, ReplyKnowledgeStatus.NotNeeded);
  if (!isSample && workspace.learnedSources.length === 0) return reply(ASK_FOR_DETAILS, ReplyKnowledgeStatus.NoSources);
  const entry = findKnowledge(message);
  if (entry) {
    const result = reply(`Thanks for asking! ${entry.answer}`, ReplyKnowledgeStatus.Used);
    result.sources.push({ id: idFrom(entry.question), type: "QUESTION_ANSWER", name: entry.question });
    const website = workspace.learnedSources.find(({ url }) => url);
    if (website && !isSample)
      result.sources.push({ id: website.id, type: "URL", name: website.name, url: website.url });
    return result;
  }
  if (!message.includes("?")) return reply(ASK_FOR_DETAILS, ReplyKnowledgeStatus.NoMatches);
  const detail = "The knowledge has too little on this question";
  throw new ServiceError("no_knowledge", detail, {
    status: 422,
    data: { reason_code: KnowledgeErrorCode.NoKnowledge, detail },
  });
}

export const endpoints = [
  ruxoApi.post(`${PATH}/reply-suggestions/chats`, {
    body: z.object({ ...ids, input: z.string(), context: z.object({ chat_id: z.string(), thread_id: z.string() }) }),
    response: wire<ReplySuggestionResponse<string>>(),
    handle({ workspace, body }) {
      const message = [...body.input.matchAll(/^Customer: (.*)$/gm)].at(-1)?.[1] ?? "";
      return suggest(workspace, message, body);
    },
  }),

  ruxoApi.post(`${PATH}/reply-suggestions/tickets`, {
    body: z.object({ ...ids, ticket_id: z.string() }),
    response: wire<ReplySuggestionResponse<RichTextDocument>>(),
    handle({ backend, workspace, body }) {
      const { events, requester } = findTicket(backend, body.ticket_id);
      const last = events.filter(isMessage).findLast(({ author }) => author.type === "client");
      const result = suggest(workspace, last?.message.text ?? "", body);
      const lines = [`Hi ${requester.name?.split(" ")[0] || "there"},`, "", result.response];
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
    handle: () => ({}),
  }),
];
