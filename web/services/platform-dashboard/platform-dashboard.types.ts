export const UsageGroup = {
  SERVICE: "service",
  ACTION: "action",
  SOURCE: "source",
  RESPONSE_STATUS: "response_status",
} as const;
export type UsageGroup = (typeof UsageGroup)[keyof typeof UsageGroup];

export const UsageStatus = { SUCCESSFUL: "successful", FAILED: "failed", UNKNOWN: "Unknown" } as const;
export type UsageStatus = (typeof UsageStatus)[keyof typeof UsageStatus];

/** Requests that are alike in the dimensions of the report, which are the only ones set. */
export interface UsageRecord {
  /** The API. */
  service?: string;
  /** The method. */
  action?: string;
  /** The token or client that sent them, by its id. */
  source?: string;
  responseStatus?: UsageStatus;
  usage: number;
}

/** By the start of each day or hour, as text that sorts by time. */
export type UsageReport = Record<string, UsageRecord[]>;

export interface ResponseSummary {
  total_requests: number;
  successful_requests: number;
}

export interface UsageSummaryParams {
  /** ISO times with the viewer's offset, both included. */
  from: string;
  to: string;
  service: string[];
  source: string[];
}

export interface UsageReportParams extends UsageSummaryParams {
  time_distribution: "day" | "hour";
  group_by: UsageGroup[];
  response_status?: UsageStatus;
}
