/*
 * Sets up the route of the campaign conversion report: its filter bar, its prefetch and its body.
 * The bar, the prefetch and the body share the same filters hook, and prefetch and body build
 * their requests with the same function, so that the body can find what the loader fetched. Sales
 * tracking decides whether the currency can be chosen.
 */
import { GroupFilter } from "@/design-system/group-filter/GroupFilter";
import { campaignConversionQuery } from "@/services/reports/campaign-conversion.get";
import { ecommerceStatusQuery, useHasSalesTracking } from "@/services/store-orders/use-sales-tracking";
import { ReportCurrencySelect } from "../../cards/sales/ReportCurrencySelect";
import { CountryFilter } from "../../filters/definitions/CountryFilter";
import { useCampaignConversionFilters } from "../../filters/report-filters-hooks";
import { createReportRoute } from "../../frame/create-report-route";
import { ReportFilterBar } from "../../frame/ReportFilterBar";
import { ReportName } from "../../report-names";
import { CampaignConversionReport } from "./CampaignConversionReport";
import { CampaignFilter } from "./CampaignFilter";
import { buildCampaignConversionQueries, getChosenTypes } from "./campaign-figures";
import { InteractionTypeFilter } from "./InteractionTypeFilter";

const name = ReportName.CampaignsConversion;
const FILTERS = [GroupFilter, CountryFilter, CampaignFilter];

/**
 * The interaction type sits beside the bar's standard filters, so the bar has to be told
 * separately whether it is active and how to clear it.
 */
function CampaignFilterBar() {
  const [{ interactionType }, setFilters] = useCampaignConversionFilters();
  const hasSalesTracking = useHasSalesTracking();
  // Unknown types in the URL are dropped here, so a filter with only such types doesn't count as
  // active.
  const types = getChosenTypes(interactionType?.value);
  return (
    <ReportFilterBar
      name={name}
      useFilters={useCampaignConversionFilters}
      availableFilters={FILTERS}
      distributionSwitch="daily-hourly-switched"
      dateCompareEnabled
      hasActiveCustomFilters={types.length > 0}
      onClearAll={() => ({ interactionType: undefined })}
      staticFiltersRight={
        <>
          <InteractionTypeFilter
            value={types}
            onChange={(value) => setFilters({ interactionType: value.length > 0 ? { value } : undefined })}
          />
          {hasSalesTracking && <ReportCurrencySelect reportName={name} />}
        </>
      }
    />
  );
}

const route = createReportRoute({
  name,
  title: "Campaign conversion",
  description: "See how often visitors respond to your campaigns.",
  useFilters: useCampaignConversionFilters,
  filterBar: <CampaignFilterBar />,
  // The arguments must give the same requests as in the report's body, or the figures would be
  // fetched twice.
  prefetch: ({ filters, timezone, currency }) =>
    campaignConversionQuery.prefetch(buildCampaignConversionQueries(filters, timezone, currency)),
  Body: CampaignConversionReport,
});

export const handle = route.handle;

export async function loader(args: { request: Request }) {
  // Not awaited, so the status request below starts without waiting for it.
  route.loader(args);
  // It decides on the currency in the filter bar, and on the figures of sales.
  await ecommerceStatusQuery.prefetch();
  // The components read from the queries, so the route has no data of its own to pass on.
  return null;
}

export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
