/*
 * Shows how often tags are used, as a stacked chart with a breakdown and as a ranked list with a
 * CSV export. A single query brings the counts, and rankTags reduces them to the selected tags,
 * sorted by use. The breakdown rows, the charted metrics and the ranked list all derive from that
 * one sorted array, so they agree on which tags count and in what order.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { useMemo } from "react";
import { csvFromMatrix } from "@/foundation/files/csv";
import { buildChatArchiveLink } from "@/foundation/paths/chat-archive-link";
import type { TagsUsageResult } from "@/services/reports/chat-reports.types";
import { tagsUsageReportQuery } from "@/services/reports/tag-usage.get";
import { getExportFilename } from "../../cards/breakdown/breakdown-rows";
import { ChartCard } from "../../cards/ChartCard";
import { ExportCsvButton } from "../../cards/ExportCsvButton";
import { FigureLink } from "../../cards/FigureLink";
import { ReportBody } from "../../cards/ReportBody";
import { TimeSeriesCard } from "../../cards/time-series/TimeSeriesCard";
import { getArchiveFilters } from "../../charts/record-dates";
import { BarListRow } from "../../charts/small/BarListRow";
import { useHasArchiveLinks } from "../../filters/applied-filters";
import { useTagsUsageFilters } from "../../filters/report-filters-hooks";
import { useReportTimezone } from "../../filters/report-preferences";
import { ReportName } from "../../report-names";
import styles from "./TagsUsageReport.module.css";
import { buildTagsUsageQuery, rankTags, type TagCount, toTagMetric } from "./tag-figures";

/** More series than this can't be told apart. */
const CHARTED_TAGS = 5;

/**
 * Expects tags sorted by count, highest first, because the first count is the maximum for each
 * bar: with counts of 40, 20 and 10, the bar for 20 is measured against 40.
 */
function TagRanking({ tags, result }: { tags: TagCount[]; result: TagsUsageResult }) {
  // No point in time is passed, so that the links match counts that cover the whole result.
  const filters = getArchiveFilters(result.request);
  const hasLinks = useHasArchiveLinks();
  // A function, so the file is put together when it is asked for and not on each render. It holds
  // the listed tags in the order of the list, below a header row.
  const getCsv = () => csvFromMatrix([["tag", "chats"], ...tags.map(({ tag, count }) => [tag, String(count)])]);
  return (
    <ChartCard
      title="Chats by tag"
      tooltip="The number of chats with each tag. A chat with several tags counts for each of them."
      headerRight={
        <ExportCsvButton
          source="table"
          reportName={ReportName.TagsUsage}
          filename={getExportFilename("chats_by_tag", result)}
          getCsv={getCsv}
        />
      }
      chart={
        <ol className={styles.ranking}>
          {tags.map(({ tag, count }) => (
            <li key={tag}>
              <BarListRow
                label={
                  hasLinks ? (
                    <FigureLink to={buildChatArchiveLink({ filters: { ...filters, tags: { values: [tag] } } })}>
                      {tag}
                    </FigureLink>
                  ) : (
                    tag
                  )
                }
                value={count}
                maxValue={tags[0]?.count ?? 0}
              />
            </li>
          ))}
        </ol>
      }
    />
  );
}

export function TagsUsageReport() {
  const [filters] = useTagsUsageFilters();
  const [timezone] = useReportTimezone();
  const usage = tagsUsageReportQuery.useQuery([buildTagsUsageQuery(filters, timezone)], {
    placeholderData: keepPreviousData,
  });
  // The query array has one entry, so the first result is the one to show. It is undefined until
  // data has arrived.
  const result = usage.data?.[0];
  const selection = filters.tag?.value;
  // With 8 ranked tags, rows gets 8 metrics and metrics the first 5 of the same objects; without a
  // result all three arrays are empty. The memo keeps them stable until the result or the
  // selection changes.
  const { tags, rows, metrics } = useMemo(() => {
    const ranked = rankTags(result?.summary ?? {}, selection);
    const all = ranked.map(toTagMetric);
    return { tags: ranked, rows: all, metrics: all.slice(0, CHARTED_TAGS) };
  }, [result, selection]);

  // When no tag is left, because none was used or the selection excludes them, the breakdown is
  // false and the ranking is left out, so neither appears as an empty list.
  return (
    <ReportBody queries={[usage]}>
      <TimeSeriesCard
        title="Most used tags"
        tooltip={`The chart shows the ${CHARTED_TAGS} most used tags, and the breakdown all of them. Use the tag filter to chart others.`}
        reportName={ReportName.TagsUsage}
        results={usage.data}
        isFetching={usage.isFetching}
        metrics={metrics}
        emptyVariant="chatBased"
        stacked
        linksToArchive
        breakdown={rows.length > 0 && { rows }}
      />
      {result && tags.length > 0 && <TagRanking {...{ tags, result }} />}
    </ReportBody>
  );
}
