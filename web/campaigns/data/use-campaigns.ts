import { keepPreviousData } from "@tanstack/react-query";
import { useMemo } from "react";
import { useMappedEntities, useStableArray } from "@/foundation/query/hooks";
import { greetingsKeys } from "@/services/configuration/greetings/greetings.keys";
import { greetingsQuery } from "@/services/configuration/greetings/greetings.list";
import type { Greeting } from "@/services/configuration/greetings/greetings.types";
import { campaignConversionQuery } from "@/services/reports/campaign-conversion.get";
import type { CampaignConversionCounts } from "@/services/reports/reports.types";
import type { Campaign } from "../model/campaign.types";
import { type CampaignStatusView, getCampaignType, isCampaignReadOnly } from "../model/campaign-status";
import { toCampaign } from "../model/greeting-serialization";
import { campaignConversionQueries, sumCampaignInteractions } from "./campaign-conversion";
import { useLastSevenDays } from "./use-last-seven-days";

interface ConversionFigures {
  displayedCount: number;
  acceptedCount: number;
  /** Interactions per display. */
  conversionValue: number;
}

/** A campaign with its figures of the last seven days, which are absent when the report is. */
export type CampaignListRow = Campaign & Partial<ConversionFigures>;

const STATUS_ORDER: CampaignStatusView[] = ["ongoing", "scheduled", "inactive"];
const NO_IDS: number[] = [];
const asIs = (greeting: Greeting | undefined) => greeting;

function useGreetingsList() {
  const { data: ids, isLoading, error } = greetingsQuery.useQuery();
  const cached = useMappedEntities(ids ?? NO_IDS, greetingsKeys.get, asIs);
  const greetings = useStableArray(cached.filter((greeting) => greeting !== undefined));
  // A failed refetch leaves the last list in place.
  return { greetings, isLoaded: ids !== undefined, isLoading, error: ids ? null : error };
}

/** Every greeting, in list order. Undefined until the list has arrived, and so also after it has failed. */
export function useGreetings(): readonly Greeting[] | undefined {
  const { greetings, isLoaded } = useGreetingsList();
  return isLoaded ? greetings : undefined;
}

/** The campaigns of a view without their figures: ongoing ones first, then scheduled, then inactive. */
export function useCampaigns(view: string | undefined = "all") {
  const { greetings, isLoading, error } = useGreetingsList();
  const data = useMemo(
    () =>
      STATUS_ORDER.filter((status) => view === "all" || view === status).flatMap((status) =>
        greetings.filter((greeting) => getCampaignType(greeting) === status).map(toCampaign),
      ),
    [greetings, view],
  );
  return { data, isLoading, error };
}

function toFigures(counts: CampaignConversionCounts | undefined): ConversionFigures {
  const displayedCount = counts?.displayed ?? 0;
  const acceptedCount = counts ? sumCampaignInteractions(counts) : 0;
  return { displayedCount, acceptedCount, conversionValue: displayedCount > 0 ? acceptedCount / displayedCount : 0 };
}

/** The rows of a campaigns list. `error` is the list's own failure, which a route throws to its boundary. */
export function useGetCampaignsData(view: string | undefined, { customOnly = false } = {}) {
  const { data: campaigns, isLoading, error } = useCampaigns(view);
  const report = campaignConversionQuery.useQuery(campaignConversionQueries(useLastSevenDays()), {
    retryOnMount: false,
    placeholderData: keepPreviousData,
  });
  const result = report.data?.[0];
  const data = useMemo((): CampaignListRow[] => {
    const listed = customOnly ? campaigns.filter((campaign) => !isCampaignReadOnly(campaign)) : campaigns;
    if (!result) return listed;
    return listed.map((campaign) => ({ ...campaign, ...toFigures(result.total_by_campaign_id?.[campaign.id]) }));
  }, [campaigns, customOnly, result]);
  return { data, isLoading: isLoading || report.isPending, isConversionError: report.isError, error };
}
