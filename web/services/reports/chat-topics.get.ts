/*
 * Declares the shape of the chat topics report and its cached query. The query takes a list of
 * requests, so a current range and one comparison give an array of two results in that order.
 */
import { createReportCall } from "./create-report-call";
import { createReportQuery } from "./create-report-query";
import type { ReportQuery, ReportResult } from "./reports.types";

export interface RelatedChat {
  thread_id: string;
  chat_details: {
    visitor: { country_code?: string; name?: string; email?: string };
    creation_date: string;
    summary: string[];
  };
}

export interface ChatTopicRecord {
  id: string;
  name: string;
  description: string;
  metrics: {
    count: number;
    /** `csat` is from 0 to 100. */
    ratings: { good: number; bad: number; csat: number };
    /** In seconds. */
    average_chat_duration: number;
    /** The number of chats by tag. */
    tags: Record<string, number>;
    /** The number of chats by date. */
    chats_count_per_period: Record<string, number>;
  };
  example_thread_ids: RelatedChat[];
}

/**
 * Borrows only `request` from the shared result shape, because the rows come as a list under
 * `topics`.
 */
export interface ChatTopicsResult extends Pick<ReportResult<unknown>, "request"> {
  topics: ChatTopicRecord[];
}

export const chatTopicsQuery = createReportQuery(
  "chat-topics",
  createReportCall<ReportQuery, ChatTopicsResult>("chats/chat_topics"),
);
