/*
 * Renders the chat availability report: a card with the hours in which the team accepted chats, a
 * card with chats by status, and a promotional banner. One set of filters and the report time zone
 * go into both queries. Their results go to the cards, and both queries also go to `ReportBody`.
 * Changing the distribution in the second card updates the filters, from which the queries are
 * built again.
 */
import { keepPreviousData } from "@tanstack/react-query";
import { BannerRenderer } from "@/design-system/banner/BannerRenderer";
import { DistributionFilter } from "@/design-system/distribution-filter/DistributionFilter";
import { formatNumber } from "@/foundation/format/numbers";
import { chatAvailabilityQuery } from "@/services/reports/chat-times.get";
import { useTotalChatsQuery } from "@/services/reports/total-chats.get";
import { MISSED_CHATS_PROMO_ID, useAiAgentPromoBanner } from "../../banners/use-ai-agent-promo-banner";
import { ReportBody } from "../../cards/ReportBody";
import { ReportRangeLimitNote } from "../../cards/ReportRangeLimitNote";
import { TimeSeriesCard } from "../../cards/time-series/TimeSeriesCard";
import { ReportTooltipRow } from "../../charts/tooltips/ReportTooltip";
import { useChatAvailabilityFilters } from "../../filters/report-filters-hooks";
import { useReportTimezone } from "../../filters/report-preferences";
import { buildChatReportQueries } from "../../query/chat-report-queries";
import { ReportName } from "../../report-names";
import {
  AVAILABILITY_METRICS,
  AVAILABILITY_ROWS,
  AVAILABILITY_TARGET,
  buildAvailabilityQueries,
  formatHours,
  HOURS_PER_DAY,
  STATUS_METRICS,
} from "./availability-figures";

/**
 * What both cards have in common.
 */
const CARD = { reportName: ReportName.ChatAvailability, emptyVariant: "chatBased" } as const;

export function ChatAvailabilityReport() {
  // Both query builders read the same filters, so a change made in either place can reach both
  // cards.
  const [filters, setFilters] = useChatAvailabilityFilters();
  const [timezone] = useReportTimezone();
  // Keeps the last results on screen while those for new filters load. The data may therefore
  // belong to the previous filters, and the cards are given `isFetching` as well.
  const options = { placeholderData: keepPreviousData };
  const hours = chatAvailabilityQuery.useQuery(buildAvailabilityQueries(filters, timezone), options);
  const chats = useTotalChatsQuery(buildChatReportQueries(filters, timezone), options);
  // `hasData` is constant, so the banner's condition doesn't depend on what the two queries
  // return.
  const banner = useAiAgentPromoBanner({ id: MISSED_CHATS_PROMO_ID, hasData: true });

  // The first chart is given the hours of a day as its maximum, with an axis format to match. The
  // second is forced to lines, and its tooltip puts the record's total above the status rows that
  // the card supplies. Its filter shows "daily" as long as no distribution has been chosen.
  // `dateConfig` is a plain property of the filter hook, so reading it here calls no hook.
  return (
    <ReportBody queries={[hours, chats]}>
      <TimeSeriesCard
        {...CARD}
        title="Chat availability"
        tooltip="Measures the total time your team was accepting chats."
        subtitle={
          <ReportRangeLimitNote reportName="Chat availability" constraint={useChatAvailabilityFilters.dateConfig} />
        }
        results={hours.data}
        isFetching={hours.isFetching}
        metrics={AVAILABILITY_METRICS}
        target={AVAILABILITY_TARGET}
        linksToArchive="bars"
        chart={{ customMaxValue: HOURS_PER_DAY, customLeftAxisFormat: formatHours }}
        breakdown={{ rows: AVAILABILITY_ROWS }}
      />
      <TimeSeriesCard
        {...CARD}
        title="Chats by status"
        tooltip="See how many chats were started when your team was online or offline."
        headerRight={
          <DistributionFilter
            value={filters.distribution ?? "daily"}
            onChange={(distribution) => setFilters({ distribution })}
          />
        }
        results={chats.data}
        isFetching={chats.isFetching}
        metrics={STATUS_METRICS}
        chart={{ forceLine: true }}
        breakdown={{ exportFilenamePrefix: "chats_by_status", seriesColumnSize: 260 }}
        renderTooltipRows={({ record }, statusRows) => (
          <>
            <ReportTooltipRow value={formatNumber(record.total)}>Total</ReportTooltipRow>
            {statusRows}
          </>
        )}
      />
      <BannerRenderer banners={[banner]} />
    </ReportBody>
  );
}
