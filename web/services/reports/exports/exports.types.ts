/**
 * Describes one-time and scheduled exports, with type and period as the identity of a schedule and
 * the lists above the unions as the source of their allowed values.
 */
export const EXPORT_TYPES = ["chats", "chat_ratings", "teammates", "tickets"] as const;
export type ExportType = (typeof EXPORT_TYPES)[number];

export const EXPORT_PERIODS = ["daily", "weekly", "monthly"] as const;
export type ExportPeriod = (typeof EXPORT_PERIODS)[number];

export const isTicketExport = (type: ExportType): boolean => type === "tickets";

/** The longest range of a one-time export. */
export const getMaxExportMonths = (type: ExportType): number => (isTicketExport(type) ? 6 : 24);

export interface ExportFileFormat {
  format: string;
  encoding: string;
  delimiter: string;
}

/** Identifies a schedule: there is at most one for each pair. */
export interface ScheduleKey {
  type: ExportType;
  period: ExportPeriod;
}

/**
 * Recipients and file format don't count: two weekly `chats` schedules are the same one, whoever
 * receives them.
 */
export const isSameSchedule = (a: ScheduleKey, b: ScheduleKey): boolean => a.type === b.type && a.period === b.period;

export interface ScheduledExport extends ScheduleKey, ExportFileFormat {
  /** The recipients, who are teammates. */
  email: string[];
}

export interface ScheduledExportList {
  schedules: ScheduledExport[];
}

/**
 * A weekly schedule that becomes monthly has "monthly" as `period` and "weekly" as
 * `period_current`.
 */
export interface ScheduledExportUpdate extends ScheduledExport {
  type_current: ExportType;
  period_current: ExportPeriod;
}

/**
 * Has no period, since `from` and `to` give the range.
 */
export interface SendExportRequest extends Omit<ScheduledExport, "period"> {
  from: string;
  to: string;
  timezone: string;
}
