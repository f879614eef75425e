import { sum } from "es-toolkit";
import { UsageGroup, type UsageRecord, type UsageReport } from "@/services/platform-dashboard/platform-dashboard.types";
import { STATUS_OPTIONS } from "./usage-options";

export interface UsageRow {
  /** The value of the group. */
  name: string;
  byDate: Record<string, number>;
  total: number;
}

export interface UsagePivot {
  /** Every day or hour of the range, also those without requests. */
  dates: readonly string[];
  rows: UsageRow[];
}

const VALUES: Record<UsageGroup, (record: UsageRecord) => string | undefined> = {
  service: ({ service }) => service,
  action: ({ action }) => action,
  source: ({ source }) => source,
  response_status: ({ responseStatus }) => responseStatus,
};

const getStatusRank = ({ name }: UsageRow) => STATUS_OPTIONS.findIndex(({ key }) => key === name);

/** One row for each value of the group: the busiest first, or statuses in their own order. */
export function pivotUsage(report: UsageReport, group: UsageGroup, dates: readonly string[]): UsagePivot {
  const rows = new Map<string, UsageRow>();
  for (const [date, records] of Object.entries(report)) {
    for (const record of records) {
      const name = VALUES[group](record) ?? "Unknown";
      const row = rows.get(name) ?? { name, byDate: {}, total: 0 };
      row.byDate[date] = (row.byDate[date] ?? 0) + record.usage;
      row.total += record.usage;
      rows.set(name, row);
    }
  }
  const compare =
    group === UsageGroup.RESPONSE_STATUS
      ? (a: UsageRow, b: UsageRow) => getStatusRank(a) - getStatusRank(b)
      : (a: UsageRow, b: UsageRow) => b.total - a.total;
  return { dates, rows: [...rows.values()].sort(compare) };
}

export const getDateTotal = ({ rows }: UsagePivot, date: string): number =>
  sum(rows.map(({ byDate }) => byDate[date] ?? 0));
