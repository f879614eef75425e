import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { useItemsAtRest } from "@/design-system/table/use-items-at-rest";
import type { CampaignListRow } from "../../data/use-campaigns";
import { type ColumnBreakpoints, MasonryGrid } from "../../grid/MasonryGrid";
import type { GetCampaignActions } from "../actions/use-campaign-actions";
import { CAMPAIGN_CARD_SELECTOR, CampaignCard } from "./CampaignCard";
import styles from "./CampaignCard.module.css";

const BREAKPOINTS: ColumnBreakpoints = [720, 1260, 1640];

/**
 * Six items with the ids "0" to "5", created once so that each render passes the same array.
 */
const PLACEHOLDERS = Array.from({ length: 6 }, (_, index) => ({ id: String(index) }));

function PlaceholderCard() {
  return (
    <div className={styles.placeholder} data-testid="campaign-placeholder">
      <SkeletonWrapper variant="vertical" animated>
        <SkeletonText width="30%" />
        <SkeletonText width="70%" height={18} />
        <SkeletonText width="100%" height={200} />
        <SkeletonText width="50%" />
        <SkeletonText width="90%" />
      </SkeletonWrapper>
    </div>
  );
}

export function CampaignsGridSkeleton() {
  return (
    <div role="status" aria-label="Loading campaigns">
      <MasonryGrid
        items={PLACEHOLDERS}
        breakpoints={BREAKPOINTS}
        cardSelector={CAMPAIGN_CARD_SELECTOR}
        renderCard={() => <PlaceholderCard />}
      />
    </div>
  );
}

/**
 * Defined outside the component, so the hook gets the same function on each render.
 */
const getCampaignId = ({ id }: CampaignListRow) => id;

interface CampaignsGridProps {
  campaigns: readonly CampaignListRow[];
  getActions: GetCampaignActions;
  isReportUnavailable: boolean;
  /**
   * While true, one placeholder card is shown along with the campaigns.
   */
  isDuplicating: boolean;
}

export function CampaignsGrid({ campaigns, getActions, isReportUnavailable, isDuplicating }: CampaignsGridProps) {
  const { items } = useItemsAtRest(campaigns, getCampaignId);
  return (
    <MasonryGrid
      items={items}
      breakpoints={BREAKPOINTS}
      cardSelector={CAMPAIGN_CARD_SELECTOR}
      placeholder={isDuplicating && <PlaceholderCard />}
      renderCard={(campaign) => (
        <CampaignCard campaign={campaign} actions={getActions(campaign)} isReportUnavailable={isReportUnavailable} />
      )}
    />
  );
}
