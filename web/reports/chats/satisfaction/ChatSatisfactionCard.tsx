/*
 * Shows chat ratings over time in a card with two modes. A single result is charted as counts of
 * good and bad ratings, with a legend of their totals. Several results are compared by their
 * satisfaction percentage instead, without the legend, and the tooltip then adds that percentage
 * above the two counts.
 */
import { formatNumber } from "@/foundation/format/numbers";
import { buildChatArchiveLink } from "@/foundation/paths/chat-archive-link";
import type { ChatRatingsResult } from "@/services/reports/reports.types";
import { FigureLink } from "../../cards/FigureLink";
import { TimeSeriesCard } from "../../cards/time-series/TimeSeriesCard";
import type { TimeSeriesPoint } from "../../cards/time-series/time-series.types";
import { RatingsLegend } from "../../charts/legend/RatingsLegend";
import { getArchiveFilters, isHourly } from "../../charts/record-dates";
import { ReportTooltipRow } from "../../charts/tooltips/ReportTooltip";
import { useHasArchiveLinks } from "../../filters/applied-filters";
import { ReportName } from "../../report-names";
import { RATING_METRICS, RATING_TYPES, SATISFACTION_METRICS, SATISFACTION_ROWS } from "./satisfaction-figures";

/**
 * The legend leaves out the last argument, as its numbers cover the whole result, while the
 * tooltip passes the point it describes.
 */
const getRatedChatsLink = ({ request }: ChatRatingsResult, rate: string, at?: string) =>
  buildChatArchiveLink({ filters: { ...getArchiveFilters(request, at), rate } });

const listRatings = (result: ChatRatingsResult, hasLinks: boolean) =>
  RATING_TYPES.map(({ type, title, rate }) => ({
    title,
    value: result.summary[type],
    linkTo: hasLinks ? getRatedChatsLink(result, rate) : undefined,
  }));

function RatingRows({ point: { record, result, at } }: { point: TimeSeriesPoint<ChatRatingsResult> }) {
  // The hook has to stay the first operand: behind the && it would be skipped for hourly data, and
  // React needs the same hooks to run on each render.
  const hasLinks = useHasArchiveLinks() && !isHourly(result.request.distribution);
  return RATING_TYPES.map(({ type, title, color, rate }) => (
    <ReportTooltipRow key={type} color={color} value={formatNumber(record[type])}>
      {hasLinks ? <FigureLink to={getRatedChatsLink(result, rate, at)}>{title}</FigureLink> : title}
    </ReportTooltipRow>
  ));
}

export function ChatSatisfactionCard({ data, isFetching }: { data: ChatRatingsResult[]; isFetching: boolean }) {
  // Empty data leaves first undefined, which the legend checks before it reads the summary. The
  // isEmpty test below is then true as well, since every() holds for an empty array.
  const [first] = data;
  // A percentage can't exceed 100, so only the comparison sets a fixed maximum for the chart;
  // counts have no such limit.
  const isCompared = data.length > 1;
  const hasLinks = useHasArchiveLinks();
  return (
    <TimeSeriesCard
      title="Chat satisfaction"
      tooltip="Percentage of good ratings out of all chat ratings."
      reportName={ReportName.ChatSatisfaction}
      results={data}
      isFetching={isFetching}
      metrics={isCompared ? SATISFACTION_METRICS : RATING_METRICS}
      isEmpty={data.every(({ summary }) => summary.good + summary.bad === 0)}
      emptyVariant="chatBased"
      stacked
      showAnomalies={false}
      linksToArchive="bars"
      legend={
        first && !isCompared ? (
          <RatingsLegend ratings={listRatings(first, hasLinks)} good={first.summary.good} />
        ) : undefined
      }
      chart={isCompared ? { customMaxValue: 100 } : undefined}
      breakdown={{ rows: SATISFACTION_ROWS }}
      renderTooltipRows={(point, satisfactionRow) => (
        <>
          {isCompared && satisfactionRow}
          <RatingRows point={point} />
        </>
      )}
    />
  );
}
