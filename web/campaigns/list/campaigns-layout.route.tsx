import { Suspense, useCallback } from "react";
import { Outlet, useSearchParams } from "react-router";
import { noop } from "@/foundation/async/noop";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import { CampaignListView } from "../model/campaign.types";
import { normalizeCampaignListView } from "../model/campaign-status";
import { CampaignsGridSkeleton } from "./card/CampaignsGrid";
import { CampaignsFilters } from "./filters/CampaignsFilters";
import { CampaignsFilterOptionsProvider, NO_FILTERS } from "./filters/filter-options";
import { CampaignsPage } from "./header/CampaignsPage";

function SuspenseLoader() {
  return (
    <CampaignsPage onAdd={noop}>
      <CampaignsFilters filterOptions={NO_FILTERS} setFilterOptions={noop} />
      <CampaignsGridSkeleton />
    </CampaignsPage>
  );
}

/** Holds the filters for all campaign lists, and keeps the status in the URL. */
export default function CampaignsLayout() {
  const [parameters] = useSearchParams();
  const write = useSearchParamsWriter();
  const writeStatus = useCallback(
    (status: CampaignListView) => write({ status: status === CampaignListView.All ? null : status }),
    [write],
  );
  return (
    <CampaignsFilterOptionsProvider
      statusPreset={normalizeCampaignListView(parameters.get("status"))}
      onStatusChange={writeStatus}
    >
      <Suspense fallback={<SuspenseLoader />}>
        <Outlet />
      </Suspense>
    </CampaignsFilterOptionsProvider>
  );
}
