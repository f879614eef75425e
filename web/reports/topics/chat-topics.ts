import { sumBy, upperFirst } from "es-toolkit";
import { formatAverageDuration } from "@/foundation/format/format-duration";
import { formatPercentage } from "@/foundation/format/format-percentage";
import { formatNumber } from "@/foundation/format/numbers";
import type { ChatTopicRecord } from "@/services/reports/chat-topics.get";
import type { ReportQuery } from "@/services/reports/reports.types";
import type { ReportFiltersState } from "../filters/report-filters.types";
import { toTotalChatsApiFilters } from "../query/chat-report-queries";

export type TopicMeasure = "chats" | "csat" | "duration";

export interface ChatTopic extends ChatTopicRecord {
  /** The background of the topic's tile. */
  color: string;
  textColor: string;
  /** The background is strong enough to call for light text. */
  isInverted: boolean;
  coloredBy: TopicMeasure;
}

export function buildChatTopicsQueries(state: ReportFiltersState, timezone: string): ReportQuery[] {
  // A link may bring along filters that this report can't show.
  const { from, to, agent, team, tag, country, keyword, automationLevel } = state;
  const filters = toTotalChatsApiFilters({ from, to, agent, team, tag, country, keyword, automationLevel }, timezone);
  return [{ distribution: "day", timezone, filters }];
}

export const countRated = ({ metrics: { ratings } }: ChatTopicRecord): number => ratings.good + ratings.bad;

interface Measure {
  label: string;
  hue: string;
  getValue: (topic: ChatTopicRecord) => number | undefined;
  format: (value: number | undefined) => string;
}

export const MEASURES: Record<TopicMeasure, Measure> = {
  chats: {
    label: "Chats",
    hue: "blue",
    getValue: ({ metrics }) => metrics.count,
    format: (count = 0) => formatNumber(count),
  },
  csat: {
    label: "Avg. CSAT",
    hue: "green",
    getValue: (topic) => (countRated(topic) > 0 ? topic.metrics.ratings.csat / 100 : undefined),
    format: (share) => formatPercentage(share),
  },
  duration: {
    label: "Avg. chat duration",
    hue: "purple",
    getValue: ({ metrics }) => metrics.average_chat_duration,
    format: formatAverageDuration,
  },
};
export const MEASURE_KEYS = Object.keys(MEASURES) as TopicMeasure[];

export const formatMeasure = (topic: ChatTopicRecord, measure: TopicMeasure): string =>
  MEASURES[measure].format(MEASURES[measure].getValue(topic));

/** The middle of a scale is left out, since neither light nor dark text reads well on it. */
const SHADES = [100, 200, 300, 600, 700];
const FIRST_INVERTED_SHADE = 600;

/** The largest topic comes first. The higher a topic's value among the others, the stronger its color. */
export function toChatTopics(records: ChatTopicRecord[], coloredBy: TopicMeasure): ChatTopic[] {
  const { hue, getValue } = MEASURES[coloredBy];
  const values = records.flatMap((record) => getValue(record) ?? []);
  const [min, max] = [Math.min(...values), Math.max(...values)];

  function getColors(value: number | undefined) {
    if (value === undefined) {
      return { color: "var(--surface-secondary-hover)", textColor: "var(--content-basic-primary)", isInverted: false };
    }
    const strength = max > min ? (value - min) / (max - min) : 1;
    const shade = SHADES[Math.round(strength * (SHADES.length - 1))] ?? FIRST_INVERTED_SHADE;
    const isInverted = shade >= FIRST_INVERTED_SHADE;
    // The scales are the same in both themes, so the text on them mustn't follow the theme.
    const textColor = isInverted ? "var(--content-locked-white)" : `var(--sequential-${hue}-950)`;
    return { color: `var(--sequential-${hue}-${shade})`, textColor, isInverted };
  }

  return records
    .map((record) => ({ ...record, name: upperFirst(record.name), coloredBy, ...getColors(getValue(record)) }))
    .sort((a, b) => b.metrics.count - a.metrics.count);
}

export const countChats = (topics: readonly ChatTopicRecord[]): number => sumBy(topics, ({ metrics }) => metrics.count);
