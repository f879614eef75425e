/*
 * Wraps the child route in a Suspense boundary, with the page frame, the filters and a skeleton
 * grid as its fallback.
 */
import { Suspense } from "react";
import { Outlet } from "react-router";
import { noop } from "@/foundation/async/noop";
import { CampaignsGridSkeleton } from "./card/CampaignsGrid";
import { CampaignsFilters } from "./filters/CampaignsFilters";
import { NO_FILTERS } from "./filters/filter-options";
import { CampaignsPage } from "./header/CampaignsPage";

/**
 * Nothing has loaded that the controls could act on, so they get empty options and handlers that
 * do nothing.
 */
function SuspenseLoader() {
  return (
    <CampaignsPage onAdd={noop}>
      <CampaignsFilters filterOptions={NO_FILTERS} setFilterOptions={noop} />
      <CampaignsGridSkeleton />
    </CampaignsPage>
  );
}

/** Shows the campaign lists. */
export default function CampaignsLayout() {
  return (
    <Suspense fallback={<SuspenseLoader />}>
      <Outlet />
    </Suspense>
  );
}
