/*
 * Builds the query for tag usage and turns the returned counts into ranked tags and chart metrics.
 * The tag selection is taken out of the query and applied to the counts afterwards, so a different
 * selection needs no different query.
 */
import type { TagsUsageResult } from "@/services/reports/chat-reports.types";
import type { ReportQuery, TagFilterValue } from "@/services/reports/reports.types";
import { sumTotal } from "../../cards/breakdown/breakdown-rows";
import type { ChartMetric } from "../../cards/time-series/time-series.types";
import { buildChatReportQueries } from "../../query/chat-report-queries";
import type { QueryFiltersState } from "../../query/report-filters-state";

/** The tag filter chooses which tags are shown, not which chats are counted. */
export const buildTagsUsageQuery = (state: QueryFiltersState, timezone: string): ReportQuery =>
  buildChatReportQueries({ ...state, tag: undefined }, timezone, {
    baseFilters: { properties: { routing: { offline_message: { exists: false } } } },
  })[0];

export interface TagCount {
  tag: string;
  count: number;
}

function isChosen(tag: string, selection: TagFilterValue | undefined): boolean {
  // A filter with "exists" names no tags, so it restricts nothing here, whatever its value.
  if (!selection || "exists" in selection) return true;
  // The filter either lists the tags to keep or those to drop: values ["a"] lets only "a" through,
  // exclude_values ["a"] everything but "a".
  return "values" in selection ? selection.values.includes(tag) : !selection.exclude_values.includes(tag);
}

/** The chosen tags that were used, the most frequent first. */
export const rankTags = (summary: TagsUsageResult["summary"], selection: TagFilterValue | undefined): TagCount[] =>
  Object.entries(summary)
    .flatMap(([tag, count]) => (count > 0 && isChosen(tag, selection) ? { tag, count } : []))
    .sort((a, b) => b.count - a.count || a.tag.localeCompare(b.tag));

/**
 * The tag's name is the label and also the key into each record. A record without that key gives
 * 0, so the series has a number at that point.
 */
export const toTagMetric = ({ tag }: TagCount): ChartMetric<TagsUsageResult> => ({
  label: tag,
  exportLabel: tag,
  archiveFilters: { tags: { values: [tag] } },
  archiveLinkLabel: `View chats tagged ${tag}`,
  // A tag may be named "constructor".
  getValue: (record) => (Object.hasOwn(record, tag) ? record[tag] : 0),
  total: sumTotal,
});
