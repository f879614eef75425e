/*
 * Wraps the endpoints that suggest replies, refine text, load the Copilot's history and report the
 * use of answers. Requests that generate text share `generate`, which limits how long they may
 * take; the other two go straight to the client. A refinement's type is both the end of the path
 * and the name of the field for its value: "sentiment" with "formal" posts `sentiment: "formal"`
 * beside the input, whereas "enhance" sends the input alone.
 */
import { getConfig } from "@/foundation/config/config.instance";
import { singleton } from "@/foundation/config/singleton";
import { AgentsApiError } from "../ai-agents/agents/agents-api.error";
import { createServiceClient } from "../auth/create-service-client";
import type { RichTextDocument } from "../fernholt/tickets/rich-text.types";
import type { CopilotHistoryEvent } from "./copilot-chat.types";
import type {
  AnswerUsageEvent,
  ChatSuggestionRequest,
  ReplySuggestionResponse,
  TicketSuggestionRequest,
} from "./reply-suggestions.types";
import { type RefinementRequest, RefinementType, WRITING_TIMEOUT } from "./text-refinements.types";

/** The AI tools that help an agent to write. */
export const copilotClient = singleton(() => {
  const client = createServiceClient({
    baseURL: getConfig().api.ruxo,
    prefix: "nlp-gateway/v3/",
    ErrorClass: AgentsApiError,
  });
  // The signal is made anew for each request, as its 30 seconds start to run when it is created.
  const generate = <Result>(path: string, json: object) =>
    client.post<Result>(path, { json, signal: AbortSignal.timeout(WRITING_TIMEOUT) });
  return {
    suggestChatReply: (json: ChatSuggestionRequest) =>
      generate<ReplySuggestionResponse<string>>("reply-suggestions/chats", json),
    suggestTicketReply: (json: TicketSuggestionRequest) =>
      generate<ReplySuggestionResponse<RichTextDocument>>("reply-suggestions/tickets", json),
    getHistory: (context_id: string) =>
      client.post<{ events: CopilotHistoryEvent[] }>("agents/copilot/history", { json: { context_id } }),
    sendKnowledgeEvent: (json: AnswerUsageEvent) => client.post("knowledge-events", { json }),
    /** The first text of the response is the refined one. */
    refineText: ({ type, value }: RefinementRequest, input: string) =>
      generate<string[]>(
        `text-refinements/${type}`,
        type === RefinementType.Enhance ? { input } : { input, [type]: value },
      ),
  };
});
