/*
 * Puts together the panel for one selected opportunity and decides whether it shows live figures,
 * past ones or none. The past ones come from the notification store's peaks.
 */
import type { ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import type { OpportunityCampaignMap } from "@/campaigns/recommended/opportunity-campaign-map";
import { useLiveCount } from "../opportunity-figures-context";
import { useOpportunityNotificationStore } from "../opportunity-notification-store";
import { CurrentOpportunityCard } from "./CurrentOpportunityCard";
import { OpportunityCta } from "./OpportunityCta";
import { OpportunityMetrics } from "./OpportunityMetrics";
import styles from "./summary.module.css";

interface NarrowedPanelProps {
  opportunityId: ShoppingOpportunityId;
  opportunityToCampaignMap: OpportunityCampaignMap;
}

/** The selected opportunity: its state, its figures and what to do about it. */
export function NarrowedOpportunityPanel({ opportunityId: id, opportunityToCampaignMap: map }: NarrowedPanelProps) {
  // An opportunity without a campaign counts as not enabled.
  const isEnabled = map.get(id)?.enabled ?? false;
  const isIdle = useLiveCount(id) === 0 && !isEnabled;
  // A peak is used only with no live customers and no enabled campaign. With a stored peak of 4,
  // the metrics then show 4; without one, the card says that nobody is there and the metrics are
  // left out.
  const snapshot = useOpportunityNotificationStore(({ peakSnapshots }) => (isIdle ? peakSnapshots[id] : undefined));
  const isEmptyInactive = isIdle && !snapshot;
  return (
    <div className={styles.summary}>
      <CurrentOpportunityCard opportunityCardId={id} {...{ isEnabled, isEmptyInactive }} showIcon={false} />
      {!isEmptyInactive && <OpportunityMetrics opportunityCardId={id} {...{ snapshot, isEnabled }} />}
      <OpportunityCta opportunityCardId={id} opportunityToCampaignMap={map} />
    </div>
  );
}
