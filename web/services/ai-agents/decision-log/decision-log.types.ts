import type { AnswerSource } from "../../knowledge/knowledge.types";

export const DecisionLogStatus = { NoData: "no_data", Incomplete: "incomplete", Ready: "ready" } as const;
export type DecisionLogStatus = (typeof DecisionLogStatus)[keyof typeof DecisionLogStatus];

/** What to explain: one reply or the whole conversation. */
export const DecisionLogScope = { Message: "message", Conversation: "conversation" } as const;
export type DecisionLogScope = (typeof DecisionLogScope)[keyof typeof DecisionLogScope];

export interface DecisionLogRequest {
  agent_id: string;
  thread_id: string;
  mode: DecisionLogScope;
  /** The reply to explain; not needed for a whole conversation. */
  response_id?: string;
}

/** A source that a reply was based on. */
export interface DecisionLogSource extends AnswerSource {
  id: string;
  name: string;
  fileType?: string;
}

export interface DecisionLogExplanation {
  status: DecisionLogStatus;
  summary?: string;
  core_findings?: { text: string; tooltip?: string }[];
  sources?: DecisionLogSource[];
  /** The steps that led to the reply, grouped by what they did. */
  reasoning?: { title: string; items: string[] }[];
}
