/*
 * Shows which shopping opportunities the current visitors match, and lets the user narrow the
 * customer list to them or reach their campaigns. Counts come from the figures context and
 * campaigns from one map that is handed down to the pills, tiles and summaries. The parent owns
 * the cohorts, while the panel keeps what is expanded, selected or asked for. The handlers change
 * these together, because they decide between them whether tiles, a loss notification or a single
 * opportunity appears below the header. The modal host wraps it all so that anything inside can
 * open the campaign dialog.
 */
import { Suspense, useEffect, useRef, useState } from "react";
import { useCanManageCampaigns } from "@/campaigns/access/use-can-manage-campaigns";
import { useGreetings } from "@/campaigns/data/use-campaigns";
import { opportunityPresentation } from "@/campaigns/opportunities/opportunity-presentation";
import { campaignOpportunityIds, type ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import { useOpportunitiesShortenedPath } from "@/campaigns/opportunities/use-opportunities-shortened-path";
import {
  isAiGreeting,
  type OpportunityCampaignMap,
  selectOpportunityGreetings,
  useOpportunityCampaignMap,
} from "@/campaigns/recommended/opportunity-campaign-map";
import { useShoppingInsightsTracking } from "@/campaigns/recommended/shopping-insights-tracking";
import { Button } from "@/design-system/button/Button";
import { LiveDot } from "@/design-system/live-dot/LiveDot";
import { Text } from "@/design-system/text/Text";
import { ChevronDown } from "@/icons/lib/ChevronDown";
import { ShoppingCart } from "@/icons/lib/ShoppingCart";
import { TargetArrow } from "@/icons/lib/TargetArrow";
import { Warning } from "@/icons/lib/Warning";
import { greetingsQuery } from "@/services/configuration/greetings/greetings.list";
import { RecommendedCampaignModalHost } from "./campaign-modal";
import styles from "./OpportunitiesPanel.module.css";
import { useOpportunityFigures } from "./opportunity-figures-context";
import { useOpportunityNotificationStore } from "./opportunity-notification-store";
import { OpportunityPanelStrings as strings } from "./opportunity-panel-strings";
import { OpportunityPills } from "./pills/OpportunityPills";
import { useSurfacedOpportunities } from "./pills/use-surfaced-opportunities";
import { NarrowedOpportunityPanel } from "./summary/NarrowedOpportunityPanel";
import { OpportunityNotificationBanner } from "./summary/OpportunityNotificationBanner";
import { OpportunitySummarySkeleton } from "./summary/OpportunitySummarySkeleton";
import { OpportunitySection } from "./tiles/OpportunitySection";
import { PersonalizeWithAiAgentBanner } from "./tiles/PersonalizeWithAiAgentBanner";
import { useIsSnoozed, useOpportunityNotification } from "./use-opportunity-notification";

/**
 * These ids have to equal the `category` values of the presentation, since tiles are assigned by
 * comparing the two. An opportunity with any other category would appear in neither section.
 */
const SECTIONS = [
  { id: "sales", icon: ShoppingCart, label: strings.sections.sales },
  { id: "leads", icon: TargetArrow, label: strings.sections.leads },
] as const;

function AllOpportunities({
  map,
  onTileClick,
}: {
  map: OpportunityCampaignMap;
  onTileClick: (id: ShoppingOpportunityId) => void;
}) {
  const greetings = useGreetings() ?? [];
  // One running greeting without AI is enough to make this true. With two AI greetings running and
  // a plain one stopped it is false.
  const hasPlainCampaigns = campaignOpportunityIds
    .flatMap((id) => selectOpportunityGreetings(greetings, id))
    .some((greeting) => greeting.active && !isAiGreeting(greeting));
  return (
    <>
      {SECTIONS.map((section) => (
        <OpportunitySection
          key={section.id}
          section={section}
          groupIds={campaignOpportunityIds.filter((id) => opportunityPresentation[id].category === section.id)}
          opportunityToCampaignMap={map}
          onTileClick={onTileClick}
        />
      ))}
      <PersonalizeWithAiAgentBanner hasActiveCampaigns={hasPlainCampaigns} />
    </>
  );
}

/**
 * False until the visitors and the campaigns have loaded, and with them the notifications that follow from both. Those are
 * queued in the effects of that render.
 */
function useIsSettled(isLoading: boolean): boolean {
  // A failed load is no longer pending either, so the panel settles then too and doesn't stay on
  // its skeleton.
  const isLoaded = !greetingsQuery.useQuery().isPending && !isLoading;
  // This only ever goes from false to true, so a later reload doesn't bring the skeleton back.
  // Being set in an effect, it turns true one render after the data is there.
  const [isSettled, setIsSettled] = useState(false);
  useEffect(() => {
    if (isLoaded) setIsSettled(true);
  }, [isLoaded]);
  return isSettled;
}

function CampaignsError() {
  const { data, isError, isFetching, refetch } = greetingsQuery.useQuery();
  // When a refetch fails, the earlier list is still in `data` and the panel goes on with it. The
  // error appears only if there is no list at all.
  if (data || !isError) return null;
  return (
    <Text as="div" size="sm" role="alert" className={styles.error}>
      {strings.loadFailed}
      <Button kind="secondary" size="xs" loading={isFetching} onClick={() => void refetch()}>
        Try again
      </Button>
    </Text>
  );
}

interface OpportunitiesPanelProps {
  /** The opportunities that the list is narrowed to, the latest last. */
  cohorts: readonly ShoppingOpportunityId[];
  onCohortsChange: (cohorts: ShoppingOpportunityId[]) => void;
}

/** The shopping opportunities that the visitors match right now, and the campaigns that serve them. */
export function OpportunitiesPanel({ cohorts, onCohortsChange }: OpportunitiesPanelProps) {
  const { opportunityCounts, opportunityCartTotals, filteredOpportunityCounts, isLoading } = useOpportunityFigures();
  const map = useOpportunityCampaignMap();
  const canManageCampaigns = useCanManageCampaigns();
  const { trackOpportunitySelected } = useShoppingInsightsTracking();
  const suggestedFiltering = useOpportunitiesShortenedPath();
  // The "View all" button is rendered in every state of the panel, so it can take over the focus
  // from controls that vanish.
  const viewAll = useRef<HTMLElement>(null);
  const [isExpanded, setIsExpanded] = useState(false);
  const [selectedId, setSelectedId] = useState<ShoppingOpportunityId>();
  const [wantsNotification, setWantsNotification] = useState(false);

  const surfaced = useSurfacedOpportunities({
    opportunityCounts,
    opportunityCartTotals,
    enabled: !isLoading,
    allowedIds: campaignOpportunityIds,
  });
  const isSettled = useIsSettled(isLoading);
  const isSnoozed = useIsSnoozed();
  const queued = useOpportunityNotification({
    hasEnabled: cohorts.length > 0,
    activeIds: cohorts,
    opportunityCounts,
  });
  // A queued notification is held back until the panel has settled, and the skeleton can stand in
  // its place.
  const notification = isSettled ? queued : undefined;
  // An explicit selection outweighs the cohorts. With none selected and the cohorts [a, b], the
  // summary is about b, the latest.
  const narrowedId = selectedId ?? cohorts.at(-1);
  // The banner gives way to an opportunity in focus unless the user asked for it, and it never
  // appears beside the tiles. When it is held back, a small button in the header stands for it.
  const isBannerShown = !isExpanded && (!narrowedId || wantsNotification);

  /** For a control that disappears when it is pressed, and would take the focus with it. */
  const keepFocus = () => viewAll.current?.focus();

  // Adds or removes one cohort, and tracks only the adding. A new id goes to the end, where it
  // becomes the one summarized: from [a, b], toggling c gives [a, b, c], and toggling b after that
  // gives [a, c].
  function toggleCohort(id: ShoppingOpportunityId): void {
    const isActive = cohorts.includes(id);
    if (!isActive) trackOpportunitySelected(id, "pill");
    setWantsNotification(false);
    onCohortsChange(isActive ? cohorts.filter((other) => other !== id) : [...cohorts, id]);
  }

  // Opens or closes the summary of one opportunity without touching the cohorts, so the customer
  // list stays as it is. Pressing the selected pill again clears the selection and isn't tracked.
  function toggleSelection(id: ShoppingOpportunityId): void {
    if (id !== selectedId) trackOpportunitySelected(id, "pill");
    setWantsNotification(false);
    setSelectedId(id === selectedId ? undefined : id);
  }

  // Narrows the list to the tile's opportunity and closes the tiles, which removes the pressed
  // one. An id that is already a cohort moves to the end without being doubled: picking a from [a,
  // b, c] gives [b, c, a]. The selection is cleared because it would otherwise outweigh the new
  // cohort in the summary.
  function selectTile(id: ShoppingOpportunityId): void {
    trackOpportunitySelected(id, "tile");
    setIsExpanded(false);
    setSelectedId(undefined);
    setWantsNotification(false);
    onCohortsChange([...cohorts.filter((other) => other !== id), id]);
    keepFocus();
  }

  function removeCohort(id: ShoppingOpportunityId): void {
    // The pills that call this stand for current cohorts, so the toggle always removes here, and
    // the pressed pill goes with it.
    toggleCohort(id);
    keepFocus();
  }

  function ignoreLoss(id: ShoppingOpportunityId): void {
    // The store is read at the moment of the click, so the panel needs no subscription to it for
    // this action.
    useOpportunityNotificationStore.getState().ignoreNotification(id);
    keepFocus();
  }

  // Collapses the tiles as well, because the banner can't show while they are open. The button
  // that calls this disappears as soon as the banner is there.
  function showNotification(): void {
    setIsExpanded(false);
    setWantsNotification(true);
    keepFocus();
  }

  // The first pills offer the surfaced opportunities with their overall counts, the second the
  // cohorts with filtered counts. With suggested filtering the first group also toggles cohorts,
  // so the second leaves out what is already there: for surfaced [a, b] and cohorts [b, c] it
  // shows only c, and without suggested filtering b and c. The banner is keyed by opportunity, so
  // that the next notification starts with fresh state.
  return (
    <RecommendedCampaignModalHost>
      <section aria-label={strings.title} className={styles.panel}>
        <div className={styles.header}>
          <Text as="h2" semiBold className={styles.title}>
            {strings.title}
            <LiveDot />
          </Text>
          <div className={styles.pills}>
            {!isExpanded && (
              <>
                <OpportunityPills
                  ids={surfaced}
                  hasEnabled={false}
                  activeCohortIds={cohorts}
                  opportunityToCampaignMap={map}
                  onPillClick={suggestedFiltering ? toggleCohort : toggleSelection}
                  {...{ suggestedFiltering, selectedId, opportunityCounts, canManageCampaigns }}
                />
                <OpportunityPills
                  ids={cohorts.filter((id) => !(suggestedFiltering && surfaced.includes(id)))}
                  hasEnabled
                  activeCohortIds={cohorts}
                  opportunityCounts={filteredOpportunityCounts}
                  onPillClick={removeCohort}
                />
                {surfaced.length + cohorts.length === 0 && (
                  <Text as="span" size="sm" className={styles.hint}>
                    {strings.watching}
                  </Text>
                )}
              </>
            )}
          </div>
          <div className={styles.controls}>
            {notification && !isBannerShown && (
              <Button
                kind="plain"
                size="xs"
                icon={Warning}
                className={styles["notification-pill"]}
                onClick={showNotification}
              >
                Missing customers
              </Button>
            )}
            <Button
              ref={viewAll}
              kind="plain"
              size="sm"
              icon={ChevronDown}
              iconPosition="right"
              aria-expanded={isExpanded}
              className={styles["view-all"]}
              onClick={() => setIsExpanded(!isExpanded)}
            >
              {strings.viewAll}
            </Button>
          </div>
        </div>
        <CampaignsError />
        <Suspense>{isExpanded && <AllOpportunities map={map} onTileClick={selectTile} />}</Suspense>
        {!isSettled && !isExpanded && (narrowedId || !isSnoozed) && <OpportunitySummarySkeleton />}
        {notification && isBannerShown ? (
          <OpportunityNotificationBanner
            key={notification.opportunityId}
            opportunityId={notification.opportunityId}
            opportunityToCampaignMap={map}
            isSnapshot={notification.isSnapshot}
            onIgnore={() => ignoreLoss(notification.opportunityId)}
          />
        ) : (
          !isExpanded &&
          isSettled &&
          narrowedId &&
          map.size > 0 && <NarrowedOpportunityPanel opportunityId={narrowedId} opportunityToCampaignMap={map} />
        )}
      </section>
    </RecommendedCampaignModalHost>
  );
}
