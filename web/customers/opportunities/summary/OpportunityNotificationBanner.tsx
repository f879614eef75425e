/*
 * Shows one opportunity as a summary with two ways out: ignore the loss, or follow the call to
 * action built from the campaign map. The card and the metrics both get `isEnabled={false}`, since
 * the banner is meant for an opportunity without a running campaign. Figures come from the live
 * count, or from the peak kept in the notification store when the parent sets `isSnapshot`.
 */
import type { ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import type { OpportunityCampaignMap } from "@/campaigns/recommended/opportunity-campaign-map";
import { Button } from "@/design-system/button/Button";
import { useLiveCount } from "../opportunity-figures-context";
import { useOpportunityNotificationStore } from "../opportunity-notification-store";
import { CurrentOpportunityCard } from "./CurrentOpportunityCard";
import { OpportunityCta } from "./OpportunityCta";
import { OpportunityMetrics } from "./OpportunityMetrics";
import styles from "./summary.module.css";

interface BannerProps {
  opportunityId: ShoppingOpportunityId;
  opportunityToCampaignMap: OpportunityCampaignMap;
  isSnapshot: boolean;
  onIgnore: () => void;
}

/** Points at an opportunity whose customers no campaign reaches. */
export function OpportunityNotificationBanner({
  opportunityId: id,
  opportunityToCampaignMap,
  isSnapshot,
  onIgnore,
}: BannerProps) {
  // Undefined for a live notification, even if a peak is stored, so an old peak can't replace
  // current figures.
  const snapshot = useOpportunityNotificationStore(({ peakSnapshots }) => (isSnapshot ? peakSnapshots[id] : undefined));
  // Hides the metrics when nobody is there. A count of 0 with `isSnapshot` set gives false, so the
  // stored peak still shows.
  const isEmptyInactive = useLiveCount(id) === 0 && !isSnapshot;
  return (
    <div className={styles.summary}>
      <CurrentOpportunityCard opportunityCardId={id} isEnabled={false} isEmptyInactive={isEmptyInactive} />
      {!isEmptyInactive && <OpportunityMetrics opportunityCardId={id} snapshot={snapshot} isEnabled={false} />}
      <div className={styles.actions}>
        <Button kind="secondary" size="sm" onClick={onIgnore}>
          Ignore loss
        </Button>
        <OpportunityCta opportunityCardId={id} opportunityToCampaignMap={opportunityToCampaignMap} />
      </div>
    </div>
  );
}
