/*
 * Renders the chat response times report as two time series cards, one for the average over
 * replies and one for the first reply. The figures of both are built at module load by
 * describeResponseTime and spread into a shared card component, which adds the query state, the
 * tooltip and the target. The report component turns the filters and the time zone into two
 * separate queries and hands them to ReportBody as well as to the cards.
 */
import { keepPreviousData, type UseQueryResult } from "@tanstack/react-query";
import type { FirstResponseTimeResult, ResponseTimeResult } from "@/services/reports/chat-reports.types";
import { firstResponseTimeQuery, responseTimeQuery } from "@/services/reports/chat-times.get";
import { StatsMetric, TargetMetric } from "@/services/reports/report-metrics";
import { ReportBody } from "../../cards/ReportBody";
import { TimeSeriesCard } from "../../cards/time-series/TimeSeriesCard";
import { useChatResponseTimesFilters } from "../../filters/report-filters-hooks";
import { useReportTimezone } from "../../filters/report-preferences";
import { ReportName } from "../../report-names";
import {
  buildFirstResponseTimeQueries,
  buildResponseTimeQueries,
  describeResponseTime,
  type ResponseTimeFigures,
  type TimesResult,
} from "./response-time-figures";

const AVERAGE = describeResponseTime<ResponseTimeResult>(
  "Average response time",
  "average_response_time",
  StatsMetric.AvgResponseTime,
  ({ response_time }) => response_time,
);

const FIRST = describeResponseTime<FirstResponseTimeResult>(
  "First response time",
  "first_response_time",
  StatsMetric.FirstResponseTime,
  ({ first_response_time }) => first_response_time,
);

/**
 * Kept outside the component so that each render passes the same object on to the card.
 */
const CHART = { defaultMargin: { left: 65 } };

interface ResponseTimeCardProps<Result extends TimesResult> extends ResponseTimeFigures<Result> {
  query: UseQueryResult<Result[]>;
  tooltip: string;
  targetMetric: TargetMetric;
  seriesColumnSize: number;
}

function ResponseTimeCard<Result extends TimesResult>(props: ResponseTimeCardProps<Result>) {
  // What is left over, breakdown, holds rows, exportFilenamePrefix and seriesColumnSize. A
  // property added to the props ends up there too, unless it is picked out here.
  const { title, tooltip, metrics, query, targetMetric, ...breakdown } = props;
  return (
    <TimeSeriesCard
      {...{ title, tooltip, metrics }}
      reportName={ReportName.ChatResponseTimes}
      results={query.data}
      isFetching={query.isFetching}
      target={{ metric: targetMetric, kind: "chat", unit: "seconds" }}
      emptyVariant="chatBased"
      chart={CHART}
      breakdown={breakdown}
    />
  );
}

export function ChatResponseTimesReport() {
  const [filters] = useChatResponseTimesFilters();
  const [timezone] = useReportTimezone();
  // When the filters change, the cards keep the former results until the new ones arrive, so
  // query.data can belong to the previous filters while isFetching is true.
  const options = { placeholderData: keepPreviousData };
  const average = responseTimeQuery.useQuery(buildResponseTimeQueries(filters, timezone), options);
  const first = firstResponseTimeQuery.useQuery(buildFirstResponseTimeQueries(filters, timezone), options);

  return (
    <ReportBody queries={[average, first]}>
      <ResponseTimeCard
        {...AVERAGE}
        query={average}
        tooltip="How long customers waited for a reply, over all the messages of their chats."
        targetMetric={TargetMetric.AvgResponseTime}
        seriesColumnSize={200}
      />
      <ResponseTimeCard
        {...FIRST}
        query={first}
        tooltip="How long customers waited for the first reply in a chat."
        targetMetric={TargetMetric.FirstResponseTime}
        seriesColumnSize={190}
      />
    </ReportBody>
  );
}
