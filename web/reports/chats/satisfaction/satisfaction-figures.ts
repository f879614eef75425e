/*
 * Defines what the satisfaction report asks for and shows. The two rating types are the base:
 * RATING_METRICS is mapped from them, and the card's legend and tooltip go through the same list.
 * The satisfaction percentage is worked out from the counts, and the teammate records are reshaped
 * into rows for the ranking table.
 */
import { round } from "es-toolkit";
import type { TeammateRankingResult } from "@/services/reports/chat-reports.types";
import type { ChatRatingsResult } from "@/services/reports/reports.types";
import { sumTotal } from "../../cards/breakdown/breakdown-rows";
import type { ChartMetric } from "../../cards/time-series/time-series.types";
import { getRoleColor } from "../../charts/chart-colors";
import { buildChatReportQueries } from "../../query/chat-report-queries";
import type { QueryFiltersState } from "../../query/report-filters-state";

type Metric = ChartMetric<ChatRatingsResult>;

export const buildRatingsQueries = (state: QueryFiltersState, timezone: string) =>
  buildChatReportQueries(state, timezone, { includeStats: true });

/**
 * The type parameter keeps the literal "good" or "bad", so that type can index a record. The title
 * is also the key for the colour, so new wording has to suit getRoleColor too.
 */
const rating = <Type extends "good" | "bad">(type: Type, title: string) => ({
  type,
  title,
  rate: `rated_${type}`,
  color: getRoleColor(title),
});

export const GOOD = rating("good", "Rated good");
export const BAD = rating("bad", "Rated bad");
export const RATING_TYPES = [GOOD, BAD];

/** The percentage of good ratings; there is none without ratings. */
export const getSatisfaction = ({ good, bad }: { good: number; bad: number }): number | undefined =>
  good + bad > 0 ? round((100 * good) / (good + bad), 1) : undefined;

export const RATING_METRICS = RATING_TYPES.map(
  ({ type, title, rate, color }): Metric => ({
    label: title,
    exportLabel: rate,
    color,
    statsKey: type,
    archiveFilters: { rate },
    invertedTrend: type === "bad",
    getValue: (record) => record[type],
    total: sumTotal,
  }),
);

/** Comparisons show this one figure, which has no statistics. */
export const SATISFACTION_METRICS: Metric[] = [
  {
    label: "Chat satisfaction",
    exportLabel: "chat_satisfaction_percent",
    units: "percent",
    getValue: getSatisfaction,
    // Taken from the summed counts, not averaged over the records: 1 good of 1 and 1 good of 3
    // make 2 of 4, so 50, where the mean of 100 and 33.3 would be 66.7.
    total: (_records, _row, { summary }) => getSatisfaction(summary),
  },
];

export const SATISFACTION_ROWS = [...RATING_METRICS, ...SATISFACTION_METRICS];

export interface RankingRow {
  teammateId: string;
  /** Ratios, absent for a teammate without ratings. */
  wilson?: number;
  /**
   * A fraction such as 0.75, whereas getSatisfaction gives 75 for the same ratings.
   */
  csat?: number;
  good: number;
  bad: number;
}

/**
 * Spreading false adds nothing, so with a total of 0 both ratios are left out and the division by
 * zero is avoided.
 */
export const toRankingRows = (records: TeammateRankingResult["records"]): RankingRow[] =>
  Object.entries(records).map(([teammateId, { good, bad, total, score }]) => ({
    teammateId,
    good,
    bad,
    ...(total > 0 && { wilson: score, csat: good / total }),
  }));
