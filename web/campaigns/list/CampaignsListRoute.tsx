/*
 * Puts the campaigns screen together: it loads the campaigns of the current view, tracks the
 * opening, scrolls to a linked campaign and chooses between skeleton, empty state and list. The
 * route component wraps the screen in the providers of three modals, which the actions open
 * through context. The modals for creating and renaming are driven by local state of the screen
 * instead. Filter options come from a shared hook and pass through one adjustment before the
 * filters and the list use them.
 */
import { useEffect, useEffectEvent, useMemo, useState } from "react";
import { useLocation } from "react-router";
import { TableSkeleton } from "@/design-system/list/TableSkeleton";
import { track } from "@/services/analytics/analytics.instance";
import { AiAgentOffModal, AiAgentOffModalProvider } from "../ai-agent/AiAgentOffModal";
import { campaignPayloads } from "../campaign-analytics";
import { useGetCampaignsData } from "../data/use-campaigns";
import { type Campaign, CampaignListLayout, CampaignListView } from "../model/campaign.types";
import { CreateCampaignModal } from "../templates/CreateCampaignModal";
import { ChangeCampaignNameModal } from "./actions/ChangeCampaignNameModal";
import { DeleteCampaignModal, DeleteCampaignModalProvider } from "./actions/DeleteCampaignModal";
import { DuplicateCampaignInfoModal, DuplicateCampaignModalProvider } from "./actions/DuplicateCampaignInfoModal";
import { useCampaignActions } from "./actions/use-campaign-actions";
import { CampaignsList } from "./CampaignsList";
import { CampaignsGridSkeleton } from "./card/CampaignsGrid";
import { CampaignsEmptyState } from "./empty/CampaignsEmptyState";
import { CampaignsFilters } from "./filters/CampaignsFilters";
import { useCampaignsFilterOptions } from "./filters/filter-options";
import { useApplyFilters } from "./filters/use-apply-filters";
import { GENERAL_GROUP_ID, useCanAddCampaign } from "./header/AddCampaignButton";
import { CampaignsPage, useListView } from "./header/CampaignsPage";
import { SuggestedCampaignBanner } from "./suggestion/SuggestedCampaignBanner";

function useTrackOpened(view: string, layout: CampaignListLayout) {
  const { pathname, state } = useLocation();
  // An effect event reads the latest layout and location without making them dependencies, so
  // switching between grid and table doesn't count as opening the list again.
  const trackOpened = useEffectEvent((opened: string) =>
    track().campaignsOpened(campaignPayloads.campaignsOpened(layout, opened, pathname, state?.referring_location)),
  );
  useEffect(() => {
    trackOpened(view);
  }, [view]);
}

/** `campaigns` are undefined until they are shown. */
function useScrollToFragment(campaigns: readonly Campaign[] | undefined) {
  const { hash } = useLocation();
  // Runs again when the campaigns arrive, since the target element can't exist before. The hash
  // "#42" looks for the element with the id "42"; an id that isn't found does nothing.
  useEffect(() => {
    if (campaigns && hash)
      document.getElementById(hash.slice(1))?.scrollIntoView({ behavior: "smooth", block: "center" });
  }, [campaigns, hash]);
}

function CampaignsScreen() {
  const { view, customOnly } = useListView();
  const { data: campaigns, isLoading, isConversionError, error } = useGetCampaignsData(view, { customOnly });
  const stored = useCampaignsFilterOptions().filterOptions;
  // Only the custom list has a status filter; elsewhere the view decides the status.
  const filterOptions = useMemo(
    () => (customOnly ? stored : { ...stored, status: CampaignListView.All }),
    [stored, customOnly],
  );
  // Changes go through this function and come back as `stored`; `filterOptions` is derived on
  // render and isn't written back.
  const applyFilters = useApplyFilters();
  const canAdd = useCanAddCampaign();
  // The group that the new campaign will belong to. It is also the open state of the create modal:
  // undefined means closed.
  const [newCampaignGroupId, setNewCampaignGroupId] = useState<string>();
  // The campaign whose name is being changed, or undefined while that modal is closed.
  const [renamed, setRenamed] = useState<Campaign>();
  const actions = useCampaignActions({ onChangeName: setRenamed });
  useTrackOpened(customOnly ? "custom" : view, filterOptions.view);
  useScrollToFragment(isLoading ? undefined : campaigns);
  // Thrown while rendering, so that the nearest error boundary shows it. It comes after all the
  // hooks, whose order must stay the same on each render.
  if (error) throw error;

  function renderList() {
    // Loading is checked first, because an empty list says nothing about the view until the data
    // is there.
    if (isLoading)
      return filterOptions.view === CampaignListLayout.Grid ? <CampaignsGridSkeleton /> : <TableSkeleton />;
    // These are the campaigns before filtering, so this state means that the view itself has none.
    // Filters that match nothing are handled in `CampaignsList`.
    if (campaigns.length === 0) {
      return <CampaignsEmptyState disabled={!canAdd} onTemplateClick={() => setNewCampaignGroupId(GENERAL_GROUP_ID)} />;
    }
    // `actions` spreads `getActions` and `isDuplicating` into the list.
    return (
      <CampaignsList {...{ view, campaigns, filterOptions }} {...actions} isReportUnavailable={isConversionError} />
    );
  }

  // The filters stay visible during loading and disappear for an empty view, where there is
  // nothing to filter.
  return (
    <>
      <CampaignsPage onAdd={setNewCampaignGroupId}>
        {view === CampaignListView.All && !customOnly && !isLoading && canAdd && <SuggestedCampaignBanner />}
        {(isLoading || campaigns.length > 0) && (
          <CampaignsFilters
            filterOptions={filterOptions}
            setFilterOptions={applyFilters}
            showStatusFilter={customOnly}
          />
        )}
        {renderList()}
      </CampaignsPage>
      {newCampaignGroupId !== undefined && (
        <CreateCampaignModal groupId={newCampaignGroupId} onClose={() => setNewCampaignGroupId(undefined)} />
      )}
      {renamed && <ChangeCampaignNameModal campaign={renamed} onClose={() => setRenamed(undefined)} />}
    </>
  );
}

/** The modals are outside the list, because their actions may empty it. */
export function CampaignsListRoute() {
  // `CampaignsScreen` must be inside all three providers, because `useCampaignActions` reads their
  // contexts.
  return (
    <AiAgentOffModalProvider>
      <DuplicateCampaignModalProvider>
        <DeleteCampaignModalProvider>
          <CampaignsScreen />
          <DuplicateCampaignInfoModal />
          <DeleteCampaignModal />
          <AiAgentOffModal />
        </DeleteCampaignModalProvider>
      </DuplicateCampaignModalProvider>
    </AiAgentOffModalProvider>
  );
}
