/*
 * Turns the raw figures of a range, and of a comparison range if there is one, into the cells that
 * tiles, table and CSV print. The `metrics` object drives it all: its keys give the `MetricKey`
 * type and the column order, and its `getValue` functions read the figures.
 * `buildTeammatePerformance` applies them to the summary and to each teammate's record, and
 * `toCell` adds the change. A value that can't be worked out stays undefined, which keeps it apart
 * from zero.
 */
import { mapValues, pick, round, sumBy } from "es-toolkit";
import { escapeCsvCell } from "@/foundation/files/csv";
import { formatWorkingTime } from "@/foundation/format/format-duration";
import { formatNumber } from "@/foundation/format/numbers";
import type { TeammateFigures, TeammatePerformanceResult } from "@/services/reports/teammate-reports.get";

const SECONDS_PER_HOUR = 3600;

export type PerformanceUnit = "numbers" | "percentage" | "duration";

interface PerformanceMetric {
  label: string;
  unit: PerformanceUnit;
  explanation?: string;
  /** Lower is better. */
  invertedTrend?: boolean;
  /** Replaces the unit's format, for the value and its change. */
  format?: (value: number) => string;
  /**
   * The second argument is the whole result's summary, for shares of a total. For the summary's
   * own cells, both arguments are the same object.
   */
  getValue: (figures: TeammateFigures, summary: TeammateFigures) => number | undefined;
}

/**
 * Undefined instead of NaN when there is nothing to divide by; 3 of 4 gives 0.75.
 */
const divide = (part = 0, whole = 0) => (whole > 0 ? part / whole : undefined);
/**
 * 6 chats in 9,000 seconds give 6 * 3600 / 9000 = 2.4. Without any time there is no rate, so the
 * answer is undefined.
 */
const perHour = (count = 0, seconds = 0) => (seconds > 0 ? round((count * SECONDS_PER_HOUR) / seconds, 2) : undefined);

const metrics = {
  allChats: {
    label: "Total Chats",
    unit: "numbers",
    explanation: "The chats that the teammate took part in.",
    // A missing count is taken as zero, so this metric has a value even for somebody without a
    // record.
    getValue: ({ chats_count = 0 }) => chats_count,
  },
  percentageOfAllChats: {
    label: "% of all chats",
    unit: "percentage",
    explanation: "A chat that was transferred counts for everybody who took part in it.",
    getValue: ({ chats_count }, summary) => divide(chats_count, summary.chats_count),
  },
  chatSatisfaction: {
    label: "Chat satisfaction",
    unit: "percentage",
    explanation: "The share of rated chats that were rated good.",
    // Chats without a rating don't matter: 8 good and 2 bad give 0.8, however many chats there
    // were.
    getValue: ({ chats_rated_good: good = 0, chats_rated_bad: bad = 0 }) => divide(good, good + bad),
  },
  firstResponseTime: {
    label: "First response time",
    unit: "duration",
    explanation: "How long customers waited for the first reply, on average.",
    invertedTrend: true,
    getValue: ({ first_response_time }) => first_response_time,
  },
  avgResponseTime: {
    label: "Average response time",
    unit: "duration",
    explanation: "How long customers waited for any reply, on average.",
    invertedTrend: true,
    getValue: ({ response_time }) => response_time,
  },
  totalChatDuration: {
    label: "Total chat duration",
    unit: "duration",
    explanation: "The length of all the teammate's chats, added up.",
    format: formatWorkingTime,
    getValue: ({ chatting_time }) => chatting_time,
  },
  chatsPerHour: {
    label: "Chats per hour",
    unit: "numbers",
    explanation: "Chats for each hour that the teammate was logged in.",
    format: (count) => formatNumber(count, { maximumFractionDigits: 2 }),
    getValue: ({ chats_count, logged_in_time }) => perHour(chats_count, logged_in_time),
  },
  acceptingChatsTime: {
    label: "Accepting",
    unit: "duration",
    explanation: "The time logged in and accepting chats.",
    format: formatWorkingTime,
    getValue: ({ accepting_chats_time }) => accepting_chats_time,
  },
  notAcceptingChatsTime: {
    label: "Not accepting",
    unit: "duration",
    explanation: "The time logged in, but not accepting chats.",
    format: formatWorkingTime,
    getValue: ({ not_accepting_chats_time }) => not_accepting_chats_time,
  },
  loggedInTime: {
    label: "Logged in",
    unit: "duration",
    format: formatWorkingTime,
    getValue: ({ logged_in_time }) => logged_in_time,
  },
} satisfies Record<string, PerformanceMetric>;

/**
 * `satisfies` checks the entries without widening the keys, so this is a union of the exact names.
 */
export type MetricKey = keyof typeof metrics;
/**
 * The same object under a wider type, which lets optional fields such as `format` be read from any
 * metric.
 */
export const METRICS: Record<MetricKey, PerformanceMetric> = metrics;
/** In column order. */
export const METRIC_KEYS = Object.keys(METRICS) as MetricKey[];

/**
 * Measured against itself, the summary's share of all chats would be 1 whenever there are chats.
 */
const SUMMARY_KEYS = METRIC_KEYS.filter((key) => key !== "percentageOfAllChats" && key !== "notAcceptingChatsTime");

export interface MetricCell extends Omit<PerformanceMetric, "getValue"> {
  /** A percentage is a share of 1. */
  value: number | undefined;
  /** The change since the comparison range, in points for a percentage. Undefined unless both have a value. */
  differenceValue: number | undefined;
}

export interface ListedTeammate {
  id: string;
  name: string;
  email?: string;
  teammateType: "person" | "bot";
}

/**
 * The metrics sit directly beside `teammate` on the row, so none of them may take that name.
 */
export type TeammatePerformanceRow = { teammate: ListedTeammate } & Record<MetricKey, MetricCell>;

export type SummaryMetrics = Partial<Record<MetricKey, MetricCell>>;

function toCell({ getValue: _, ...metric }: PerformanceMetric, value?: number, compared?: number): MetricCell {
  // A change needs both sides: a missing comparison value isn't treated as a rise from zero.
  if (value === undefined || compared === undefined) return { ...metric, value, differenceValue: undefined };
  // Percentages are shares of 1, so their change is scaled to points: 0.85 after 0.8 gives 5.
  // Plain numbers keep two decimals, as chats per hour has them, and the other units keep one.
  const differenceValue = round(
    (value - compared) * (metric.unit === "percentage" ? 100 : 1),
    metric.unit === "numbers" ? 2 : 1,
  );
  return { ...metric, value, differenceValue };
}

/** Takes the result of the range and, if there is one, that of the comparison range. */
export function buildTeammatePerformance(
  [base, compared]: readonly TeammatePerformanceResult[],
  teammates: readonly ListedTeammate[],
) {
  if (!base) return undefined;
  const toCells = (select: (result: TeammatePerformanceResult) => TeammateFigures) =>
    mapValues(METRICS, (metric) => {
      // Each result is read against its own summary, so a share in the comparison range refers to
      // that range's total.
      const read = (result: TeammatePerformanceResult) => metric.getValue(select(result), result.summary);
      return toCell(metric, read(base), compared && read(compared));
    });
  // Counts the listed teammates only, each rounded to whole seconds before adding; somebody
  // without a record adds 0.
  const sumAccepting = ({ records }: TeammatePerformanceResult) =>
    sumBy(teammates, ({ id }) => Math.round(records[id]?.accepting_chats_time ?? 0));

  const totalAcceptingChatsTime = { base: sumAccepting(base), compared: compared && sumAccepting(compared) };
  // The order matters: `pick` also brings an `acceptingChatsTime` from the result's summary, and
  // the later key replaces it with the sum over the listed teammates.
  const summary: SummaryMetrics = {
    ...pick(
      toCells((result) => result.summary),
      SUMMARY_KEYS,
    ),
    acceptingChatsTime: toCell(
      METRICS.acceptingChatsTime,
      totalAcceptingChatsTime.base,
      totalAcceptingChatsTime.compared,
    ),
  };
  // Somebody without a record gets empty figures: 0 chats, a share of 0 if the summary has chats,
  // and undefined for the other metrics.
  const teammatesBreakdown = teammates.map(
    (teammate): TeammatePerformanceRow => ({ teammate, ...toCells(({ records }) => records[teammate.id] ?? {}) }),
  );
  return { teammatesBreakdown, totalAcceptingChatsTime, summary };
}

/** Zero means "nothing measured", except for a satisfaction that has ratings behind it. */
export const hasValue = (key: MetricKey, { value }: MetricCell): boolean =>
  value !== undefined && (value !== 0 || key === "chatSatisfaction");

const CSV_UNITS: Record<PerformanceUnit, string> = { numbers: "", percentage: " (%)", duration: " (seconds)" };

/** Plain numbers with the unit in the header, so that a spreadsheet can calculate with them. Lines end in LF. */
export function buildPerformanceCsv(rows: readonly TeammatePerformanceRow[]): string {
  // Unlike the table, this prints a zero as 0 and leaves only missing values empty. A share of
  // 0.756 becomes 75.6.
  const print = ({ value, unit }: MetricCell) =>
    value === undefined ? "" : String(unit === "percentage" ? round(value * 100, 1) : value);
  // The header follows `METRICS` and the lines follow `METRIC_KEYS`. Both have the object's key
  // order, which keeps labels above their values.
  const header = [
    "Teammate",
    "Teammate ID",
    ...Object.values(METRICS).map(({ label, unit }) => label + CSV_UNITS[unit]),
  ];
  const lines = rows.map((row) => [row.teammate.name, row.teammate.id, ...METRIC_KEYS.map((key) => print(row[key]))]);
  return [header, ...lines].map((cells) => cells.map(escapeCsvCell).join(",")).join("\n");
}
