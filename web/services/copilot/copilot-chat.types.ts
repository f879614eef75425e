/** What a Copilot thread is about. There is one thread per `contextId`. */
export interface CopilotEntity {
  contextId: string;
  entityMode: "chat" | "ticket" | "customer";
  customerId: string | null;
}

export interface CopilotChatRequest {
  message: string;
  context: { entity_mode: CopilotEntity["entityMode"]; context_id: string; customer_id: string; page: string };
}

export const CopilotStreamAction = {
  /** The whole answer so far, not a delta. */
  PartialTextMessage: "partial_text_message",
  TextMessage: "text_message",
  /** Comes before or after the final text. */
  Sources: "sources",
  SkillExecution: "skill_execution",
  Error: "error",
} as const;
type Action = typeof CopilotStreamAction;

export interface CopilotStreamSource {
  type: "url" | "file" | "article" | "web";
  name?: string;
  url?: string;
  file_name?: string;
  file_type?: string;
  skill_id?: string;
  document_id?: string;
}

export type CopilotStreamMessage =
  | { action: Action["PartialTextMessage" | "TextMessage"]; text: string }
  | { action: Action["Sources"]; sources: CopilotStreamSource[] }
  | { action: Action["SkillExecution"]; displayContext: { title: string | null; type: string } }
  | { action: Action["Error"] };

export interface CopilotHistoryEvent {
  id: string;
  author: "agent" | "copilot";
  text: string;
  sources: CopilotStreamSource[];
  is_cancelled: boolean;
}

interface KnowledgeDocument {
  name: string;
  skillId?: string;
  documentId?: string;
}

export type CopilotSource =
  | ({ type: "url"; url: string } & KnowledgeDocument)
  | ({ type: "file"; fileName?: string; fileType?: string } & KnowledgeDocument)
  | ({ type: "article" } & KnowledgeDocument)
  | { type: "web_search_annotation"; name: string; url: string };

/** One entry of a thread: the agent's question, or an answer in markdown. */
export interface CopilotEvent {
  eventId: string;
  text: string;
  authorId: string;
  authorType: "agent" | "copilot";
  properties?: { sources?: CopilotSource[]; isCancelled?: boolean };
}
