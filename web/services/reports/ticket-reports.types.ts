import type { ReportResult } from "./reports.types";

/** Figures by the id of a team or teammate. The service may leave out a figure, or a whole record, that is zero. */
export interface AssigneeResult<Figures> {
  records: Record<string, Partial<Figures> | null>;
}

/** The key of the tickets without a teammate. */
export const UNASSIGNED_KEY = "null";

/** `sum` is the average time to assign plus the average time to respond, in seconds. */
export type TicketResponseTimeResult = ReportResult<{ sum: number; count: number }>;

export interface TicketResponseTimes {
  averageSecondsToAssignment: number;
  averageSecondsToResponse: number;
  count: number;
}

export type TicketRatings = Record<"good" | "neutral" | "bad", number>;
export type TicketSatisfactionResult = ReportResult<TicketRatings>;

/** In seconds. A ticket that was solved without a teammate is only in `count`. */
export type TicketResolutionTimeResult = ReportResult<{
  avg_time_from_creation: number;
  avg_time_from_assignment: number;
  count: number;
  count_from_assignment: number;
}>;

export interface TicketResolutionTimes {
  averageSecondsFromCreation: number;
  averageSecondsFromAssignment: number;
  count: number;
  countFromCreation: number;
  countFromAssignment: number;
}

export interface TicketCount {
  count: number;
}
export type TicketCountResult = ReportResult<TicketCount>;

/**
 * The seconds in each status: by date the median among the tickets that were in it, and for a team or teammate the
 * average of all their tickets.
 */
export type StatusTimes = Record<"open" | "pending" | "onhold", number>;
export type HandlingTimes = StatusTimes & TicketCount;
export type HandlingTimeResult = ReportResult<HandlingTimes>;

export interface HandlingTimeTotalResult {
  records: StatusTimes;
}

export interface TransferRoute {
  /** Team ids. They are equal for a transfer between two teammates of one team. */
  from: string;
  to: string;
  count: number;
  tickets?: number;
}

export interface TransferStats {
  /** A team's id, or a teammate's id or e-mail address. */
  id: string;
  received: number;
  sent_out: number;
  /** The tickets that were received or sent out. */
  tickets: number;
}

export interface TicketTransfersResult {
  summary: {
    total_transfers: number | null;
    tickets_transferred: number | null;
    /** The tickets that were assigned in the range. */
    total_tickets: number | null;
    /** From 0 to 1. */
    escalation_share: number | null;
    avg_transfers_per_ticket: number | null;
  };
  team_transfers: TransferRoute[];
  team_stats: TransferStats[];
  agent_stats: TransferStats[];
}
