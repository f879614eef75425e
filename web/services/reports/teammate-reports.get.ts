import { createReportCall } from "./create-report-call";
import { createReportQuery } from "./create-report-query";
import type { ReportQuery, ReportResult } from "./reports.types";

/** Times are in seconds. A figure that was never measured is left out. */
export interface TeammateFigures {
  chats_count?: number;
  chats_rated_good?: number;
  chats_rated_bad?: number;
  first_response_time?: number;
  response_time?: number;
  chatting_time?: number;
  logged_in_time?: number;
  accepting_chats_time?: number;
  not_accepting_chats_time?: number;
}

/** The records are keyed by teammate id. */
export interface TeammatePerformanceResult extends ReportResult<TeammateFigures> {
  summary: TeammateFigures;
}

/** A time during which a teammate was logged in with one status. It may reach beyond the requested range. */
export interface ActivitySegment {
  /** `online` means accepting chats, anything else not accepting them. */
  type: string;
  /** With the offset of the report's time zone. */
  start_time: string;
  end_time: string;
  /** The same moments in UTC. */
  start_instant: string;
  end_instant: string;
  duration_seconds: number;
}

export interface TeammateActivityResult extends Pick<ReportResult<unknown>, "request"> {
  /** By teammate id; teammates without activity are left out. */
  agent_activity: Record<string, ActivitySegment[]>;
}

export const teammatePerformanceQuery = createReportQuery(
  "teammate-performance",
  createReportCall<ReportQuery, TeammatePerformanceResult>("teammates/teammate_performance"),
);

export const teammateActivityQuery = createReportQuery(
  "teammate-activity",
  createReportCall<ReportQuery, TeammateActivityResult>("teammates/teammate_activity"),
);
