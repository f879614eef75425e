/*
 * Shows the number of customers for an opportunity and, for sales opportunities, the money in
 * their carts. A snapshot replaces the live figures in both places, and the labels change with it,
 * so that past numbers aren't taken for current ones. The live values are read from the figures
 * context even when a snapshot covers them, because hooks can't be called conditionally.
 */
import { EMPTY_CART_TOTAL, type OpportunityCartTotal } from "@/campaigns/opportunities/cart-totals";
import { isSalesOpportunity } from "@/campaigns/opportunities/opportunity-presentation";
import type { ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import { classNames } from "@/design-system/class-names";
import { Text } from "@/design-system/text/Text";
import { InfoNote } from "@/design-system/tooltip/InfoNote";
import { formatMoney } from "@/foundation/format/format-money";
import { formatNumber } from "@/foundation/format/numbers";
import { useLiveCount, useOpportunityFigures } from "../opportunity-figures-context";
import type { PeakSnapshot } from "../opportunity-notification-store";
import { OpportunityPanelStrings as strings } from "../opportunity-panel-strings";
import styles from "./summary.module.css";

/**
 * A limit on what is displayed: a total of 150,000 shows as 99,999.99, with nothing to mark the
 * cut.
 */
const MAX_REVENUE = 99_999.99;

interface MetricProps {
  opportunityCardId: ShoppingOpportunityId;
}

/**
 * The label tests for undefined and not for a falsy value, so a snapshot count of 0 would still be
 * labelled as a snapshot.
 */
function CustomersMatched({ opportunityCardId: id, snapshotCount }: MetricProps & { snapshotCount?: number }) {
  const liveCount = useLiveCount(id);
  const liveLabel = isSalesOpportunity(id) ? strings.matchLabel : strings.matchLeadLabel;
  const { ariaLabel, boldPrefix, suffix } = strings.peakTooltip;
  return (
    <div>
      <div className={styles.figure}>{formatNumber(snapshotCount ?? liveCount)}</div>
      <Text as="div" size="sm" className={styles.label}>
        {snapshotCount === undefined ? liveLabel : strings.matchSnapshotLabel}
        {snapshotCount !== undefined && (
          <InfoNote text={ariaLabel}>
            <div>
              <b>{boldPrefix}</b> {suffix}
            </div>
          </InfoNote>
        )}
      </Text>
    </div>
  );
}

function OpportunityRevenue({
  opportunityCardId,
  snapshotRevenue,
  isEnabled,
}: MetricProps & { snapshotRevenue?: OpportunityCartTotal; isEnabled: boolean }) {
  const liveTotal = useOpportunityFigures().opportunityCartTotals.get(opportunityCardId);
  // The snapshot wins as a whole. If its value is 0, the revenue is hidden and the live total
  // isn't used instead.
  const { totalValue, currency } = snapshotRevenue ?? liveTotal ?? EMPTY_CART_TOTAL;
  if (totalValue === 0) return null;
  // A snapshot decides before `isEnabled` does. Only "potential", live figures with the campaign
  // on, avoids the negative style.
  const kind = snapshotRevenue ? "peakAtStake" : isEnabled ? "potential" : "atStake";
  return (
    <div>
      <div className={classNames(styles.figure, kind !== "potential" && styles["figure--negative"])}>
        {formatMoney(Math.min(totalValue, MAX_REVENUE), currency)}
      </div>
      <Text as="div" size="sm" className={styles.label}>
        {strings.revenue[kind]}
      </Text>
    </div>
  );
}

/** An opportunity's live figures, or those of `snapshot`. */
export function OpportunityMetrics({
  opportunityCardId,
  snapshot,
  isEnabled,
}: MetricProps & { snapshot?: PeakSnapshot; isEnabled: boolean }) {
  // `PeakSnapshot` extends the cart total, so the same object serves as the revenue and supplies
  // the count.
  return (
    <div className={styles.metrics}>
      {isSalesOpportunity(opportunityCardId) && (
        <OpportunityRevenue {...{ opportunityCardId, isEnabled }} snapshotRevenue={snapshot} />
      )}
      <CustomersMatched opportunityCardId={opportunityCardId} snapshotCount={snapshot?.customerCount} />
    </div>
  );
}
