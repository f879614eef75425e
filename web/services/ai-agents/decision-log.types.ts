export const DecisionLogStatus = { NoData: "no_data", Incomplete: "incomplete", Ready: "ready" } as const;
export type DecisionLogStatus = (typeof DecisionLogStatus)[keyof typeof DecisionLogStatus];

/** What is to be explained: one answer, or all of them. */
export const DecisionLogScope = { Message: "message", Conversation: "conversation" } as const;
export type DecisionLogScope = (typeof DecisionLogScope)[keyof typeof DecisionLogScope];

export interface DecisionLogRequest {
  agent_id: string;
  thread_id: string;
  mode: DecisionLogScope;
  /** The answer that is meant; a conversation needs none. */
  response_id?: string;
}

/** What an answer was drawn from. */
export interface DecisionLogSource {
  id: string;
  type: string;
  name: string;
  url?: string;
  /** The knowledge source, and its page or file, for a preview. */
  sourceId?: string;
  documentId?: string;
  fileType?: string;
}

export interface DecisionLogExplanation {
  status: DecisionLogStatus;
  summary?: string;
  core_findings?: { text: string; tooltip?: string }[];
  sources?: DecisionLogSource[];
}
