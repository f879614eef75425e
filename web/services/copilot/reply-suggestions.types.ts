/** Whether a reply drew on the workspace's knowledge. */
export const ReplyKnowledgeStatus = {
  Used: "used",
  NotNeeded: "not_needed",
  NoSources: "no_sources",
  NoMatches: "no_matches",
} as const;
/**
 * Shares its name with the constant, so one import gives both the values and their union.
 */
export type ReplyKnowledgeStatus = (typeof ReplyKnowledgeStatus)[keyof typeof ReplyKnowledgeStatus];

export interface ReplySource {
  id: string;
  type: "URL" | "FILE" | "ARTICLE" | "QUESTION_ANSWER";
  name: string;
  url?: string;
  /** Of a website's page or a file. */
  document_id?: string;
}

/**
 * `Content` is a plain string for chats and a rich text document for tickets.
 */
export interface ReplySuggestionResponse<Content> {
  response: Content;
  sources: ReplySource[];
  knowledge_status: ReplyKnowledgeStatus;
  trace_id: string;
  session_id: string;
}

export interface ChatSuggestionRequest {
  /** The conversation, one message a line. */
  input: string;
  session_id: string;
  context: { chat_id: string; thread_id: string };
  agent_id: string;
}

/**
 * Unlike a chat's request, this carries no conversation, only the ticket's id.
 */
export interface TicketSuggestionRequest {
  ticket_id: string;
  session_id: string;
  agent_id: string;
}

/**
 * `project` and `type` are fixed literals, so an event with other values doesn't compile.
 */
export interface AnswerUsageEvent {
  project: "knowledge-buddy";
  type: "answer_usage";
  request_id: string;
  template_version: string;
  data: { version: string; use_button_click: boolean; agent_response: string; is_automatic_suggestion: boolean };
}
