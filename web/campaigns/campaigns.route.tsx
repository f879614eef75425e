/*
 * Renders the campaign screens for users who may manage campaigns and sends others to the
 * customers base page. The status filter runs in a loop: the URL parameter is normalized and
 * handed down as the preset, and a change in the provider is written back to the URL.
 */
import { useCallback } from "react";
import { Outlet, useSearchParams } from "react-router";
import { AppPaths } from "@/foundation/paths/location-paths";
import { Redirect } from "@/routing/Redirect";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";
import type { RouteHandle } from "@/routing/titles/page-titles";
import { useCanManageCampaignsSuspense } from "./access/use-can-manage-campaigns";
import { CampaignsFilterOptionsProvider } from "./list/filters/filter-options";
import { CampaignListView } from "./model/campaign.types";
import { normalizeCampaignListView } from "./model/campaign-status";

export { RouteErrorBoundary as ErrorBoundary } from "@/routing/errors/RouteErrorBoundary";

export const handle: RouteHandle = {
  pageTitle: { title: "Campaigns | Customers", description: "Greet your visitors at the right moment." },
};

/** Guards every campaign screen. Holds the filters of their lists, and keeps the status in the URL. */
export default function CampaignsRoute() {
  const canManageCampaigns = useCanManageCampaignsSuspense();
  const [parameters] = useSearchParams();
  const write = useSearchParamsWriter();
  // The default view, All, is passed as null instead of by its name.
  const writeStatus = useCallback(
    (status: CampaignListView) => write({ status: status === CampaignListView.All ? null : status }),
    [write],
  );
  // The permission hook suspends until its answer is certain, so nobody is redirected just because
  // the feature flag is still loading.
  if (!canManageCampaigns) return <Redirect to={AppPaths.customers.base} />;
  return (
    <CampaignsFilterOptionsProvider
      statusPreset={normalizeCampaignListView(parameters.get("status"))}
      onStatusChange={writeStatus}
    >
      <Outlet />
    </CampaignsFilterOptionsProvider>
  );
}
