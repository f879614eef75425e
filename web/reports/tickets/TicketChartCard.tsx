/*
 * Wraps the time series card for the ticket reports, fixing its empty state and hiding empty
 * breakdowns.
 */
import type { ReportResult } from "@/services/reports/reports.types";
import { TimeSeriesCard } from "../cards/time-series/TimeSeriesCard";
import type { TimeSeriesCardProps } from "../cards/time-series/time-series.types";

export function TicketChartCard<Result extends ReportResult<unknown>>(
  card: Omit<TimeSeriesCardProps<Result>, "emptyVariant">,
) {
  // The fixed props follow the spread, so a caller's props can't override them.
  return <TimeSeriesCard {...card} emptyVariant="ticketBased" hidesEmptyBreakdown />;
}
