import type { FormFieldType } from "../agent-chat/chat.types";
import type { ChatFormFieldType } from "../configuration/forms/chat-form-field-type";
import type { ReportQuery, ReportResult } from "./reports.types";

/** Times are seconds. `duration` and `agents_chatting_duration` are averages over `count` chats. */
export interface ChatDurationRecord {
  count: number;
  duration: number;
  agents_chatting_duration: number;
  sum_duration: number;
  sum_agents_chatting_duration: number;
}
export type ChatDurationResult = ReportResult<ChatDurationRecord> & { total: number };

/** `avg` is the average wait in seconds. */
interface QueueOutcome {
  count: number;
  avg: number;
}

export interface QueuedVisitorsRecord {
  queued: number;
  entered_chat: QueueOutcome;
  left_queue: QueueOutcome;
}
export type QueuedVisitorsResult = ReportResult<QueuedVisitorsRecord> & { total: number };

export interface ChatEngagementRecord {
  started_by_customer_from_greeting: number;
  started_by_customer_without_greeting: number;
  started_by_agent: number;
}
export type ChatEngagementResult = ReportResult<ChatEngagementRecord> & { total: number };

/** The hours in which chats were accepted. */
export type ChatAvailabilityResult = ReportResult<{ hours: number }> & { total: number };

/** Average seconds over `count` replies; `total` is the average of the whole range. */
export type ResponseTimeResult = ReportResult<{ count: number; response_time: number }> & { total: number };

export type FirstResponseTimeResult = ReportResult<{ count: number; first_response_time: number }> & { total: number };

export interface TeammateRanking {
  good: number;
  bad: number;
  total: number;
  /** The lower bound of the Wilson interval of the share of good ratings, from 0 to 1. */
  score?: number;
}
/** The records are keyed by teammate id. */
export type TeammateRankingResult = ReportResult<TeammateRanking>;

/** The number of threads by tag name. */
export type TagsUsageResult = ReportResult<Record<string, number>> & { summary: Record<string, number> };

/** `total` is chats plus tickets. */
export type TotalCasesRecord = Record<"total" | "chats" | "tickets", number>;
export type TotalCasesResult = ReportResult<TotalCasesRecord> & { total: number };

export type ChatFormType = "pre_chat" | "post_chat";

export interface ChatFormsQuery extends ReportQuery {
  form_type: ChatFormType;
}

export interface ChatFormFieldResult {
  field_id: string;
  label: string;
  type: ChatFormFieldType | FormFieldType;
  required: boolean;
  answers: { label: string; count: number }[];
}

/** One form of one team. */
export interface ChatFormResult {
  form_id: string;
  group_id: number;
  created_at: string | null;
  /** How often it was sent, sent with at least one answer, and displayed. */
  count: number;
  answered: number;
  impressions: number;
  fields: ChatFormFieldResult[];
}

export interface ChatFormsResult {
  request: ReportResult<unknown>["request"] & { form_type: ChatFormType };
  forms: ChatFormResult[];
  /** False when the range is too long for the answers to text fields. */
  text_fields_available: boolean;
}
