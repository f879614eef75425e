/*
 * Creates the filters hook of each report once, when the module loads, by passing
 * createReportFiltersHook the report's defaults and date limits. Reports with equal options still
 * get hooks of their own. Defaults are given as functions, and two of them take today's date to
 * work out a starting range. Date limits count both the first and the last day of a range.
 */
import { getReportPath, ReportName } from "../report-names";
import { createReportFiltersHook } from "./create-report-filters-hook";
import { toRangePatch } from "./date-ranges";
import { getDefaultRange } from "./default-range";

/**
 * The const assertion keeps "daily" as a literal type, since a plain string wouldn't fit a filter
 * that takes "daily" or "hourly".
 */
const daily = () => ({ distribution: "daily" }) as const;
const createDailyFiltersHook = () => createReportFiltersHook({ defaults: daily });

/** Also used by the missed chats report. */
export const useTotalChatsFilters = createDailyFiltersHook();
export const useChatEngagementFilters = createDailyFiltersHook();
export const useChatDurationFilters = createDailyFiltersHook();
export const useChatResponseTimesFilters = createDailyFiltersHook();
export const useChatSatisfactionFilters = createDailyFiltersHook();
export const useTagsUsageFilters = createDailyFiltersHook();

/** Its axis ends at 24 hours, so the range must stay short enough for daily buckets. */
export const useChatAvailabilityFilters = createReportFiltersHook({
  defaults: daily,
  dateConfig: { maximumSelectableDays: 62 },
});

/**
 * A filter's value sits inside an object, unlike distribution, which is a bare string. No
 * distribution is set here.
 */
export const useChatFormsFilters = createReportFiltersHook({ defaults: () => ({ formType: { value: "pre_chat" } }) });

export const useQueuedVisitorsFilters = createDailyFiltersHook();
export const useLeadsConversionFilters = createDailyFiltersHook();
export const useCampaignConversionFilters = createDailyFiltersHook();
export const useTotalCasesFilters = createDailyFiltersHook();
export const useAiAgentReportFilters = createDailyFiltersHook();
export const useAiAgentSalesFilters = createDailyFiltersHook();
export const useTotalSalesFilters = createDailyFiltersHook();

/** Neither report has any figures from before this day. */
const VISIT_TRACKING_START = "2026-09-10";

export const useVisitorFunnelFilters = createReportFiltersHook({
  dateConfig: { minimumSelectableDate: VISIT_TRACKING_START },
});

export const useSalesConversionFilters = createReportFiltersHook({
  // The report's path selects its default range, which becomes a patch of filters. With both ends
  // counted, 366 days fit a whole leap year, 1 January to 31 December.
  defaults: (today) => toRangePatch(getDefaultRange(getReportPath(ReportName.SalesConversion), today)),
  dateConfig: { minimumSelectableDate: VISIT_TRACKING_START, maximumSelectableDays: 366 },
});

export const useChatTopicsFilters = createReportFiltersHook();
export const useTeammatePerformanceFilters = createReportFiltersHook();

/**
 * The starting range is found as for sales conversion, but 31 days is the limit: 1 to 31 January
 * just fits, and 1 January to 1 February is 32 days.
 */
export const useTeammateActivityFilters = createReportFiltersHook({
  defaults: (today) => toRangePatch(getDefaultRange(getReportPath(ReportName.TeammateActivity), today)),
  dateConfig: { maximumSelectableDays: 31 },
});

export const useNewTicketsFilters = createReportFiltersHook();
export const useTicketsFirstResponseTimeFilters = createReportFiltersHook();
export const useTicketsSatisfactionFilters = createReportFiltersHook();
export const useTicketTransfersFilters = createReportFiltersHook();
export const useTicketsResolutionTimeFilters = createReportFiltersHook();
export const useSolvedAndClosedFilters = createReportFiltersHook();
export const useHandlingTimeByStatusFilters = createReportFiltersHook();
