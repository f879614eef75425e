import type { ReportResult } from "./reports.types";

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
  score: number;
}
/** The records are keyed by teammate id. */
export type TeammateRankingResult = ReportResult<TeammateRanking>;

/** The number of threads by tag name. */
export type TagsUsageResult = ReportResult<Record<string, number>> & { summary: Record<string, number> };
