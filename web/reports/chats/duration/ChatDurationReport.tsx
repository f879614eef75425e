/*
 * Shows how long chats last, as a chart with a breakdown. The filters and the time zone become
 * queries through the same builder that the route uses to prefetch, and the results go to one card
 * together with the metrics and rows. The card does the drawing; this component adds only the
 * number of chats to the tooltip.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { formatNumber, plural } from "@/foundation/format/numbers";
import { chatDurationQuery } from "@/services/reports/chat-times.get";
import { ReportBody } from "../../cards/ReportBody";
import { TimeSeriesCard } from "../../cards/time-series/TimeSeriesCard";
import { ReportTooltipRow } from "../../charts/tooltips/ReportTooltip";
import { useChatDurationFilters } from "../../filters/report-filters-hooks";
import { useReportTimezone } from "../../filters/report-preferences";
import { ReportName } from "../../report-names";
import { buildDurationQueries, DURATION_METRICS, DURATION_ROWS } from "./duration-figures";

export function ChatDurationReport() {
  const [filters] = useChatDurationFilters();
  const [timezone] = useReportTimezone();
  // While new filters load, the previous results stay on screen, so the data can briefly belong to
  // the old filters; isFetching tells the card about it.
  const durations = chatDurationQuery.useQuery(buildDurationQueries(filters, timezone), {
    placeholderData: keepPreviousData,
  });

  // The card counts as empty only when every result, a compared one included, has a total of 0;
  // before any data arrives the value is undefined, not true. The extra tooltip row tells how many
  // chats an average rests on.
  return (
    <ReportBody queries={[durations]}>
      <TimeSeriesCard
        title="Chat duration"
        tooltip="How long an average chat lasted, and how much of that time your teammates spent chatting."
        reportName={ReportName.ChatDuration}
        results={durations.data}
        isFetching={durations.isFetching}
        metrics={DURATION_METRICS}
        isEmpty={durations.data?.every(({ total }) => total === 0)}
        emptyVariant="chatBased"
        linksToArchive
        breakdown={{ rows: DURATION_ROWS, seriesColumnSize: 250 }}
        renderTooltipRows={({ record: { count } }, durationRows) => (
          <>
            {durationRows}
            <ReportTooltipRow value={formatNumber(count)}>{plural(count, "Chat", "Chats")}</ReportTooltipRow>
          </>
        )}
      />
    </ReportBody>
  );
}
