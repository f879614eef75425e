/*
 * Shows an opportunity's heading and description for one of three states. The caller decides the
 * flags, and the card turns them into a key for the matching texts.
 */
import { opportunityPresentation } from "@/campaigns/opportunities/opportunity-presentation";
import type { ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import { Icon } from "@/design-system/icon/Icon";
import { StatusBadge } from "@/design-system/status-badge/StatusBadge";
import { Text } from "@/design-system/text/Text";
import { getOpportunityStrings } from "../opportunity-panel-strings";
import styles from "./summary.module.css";

interface CardProps {
  opportunityCardId: ShoppingOpportunityId;
  isEnabled: boolean;
  isEmptyInactive: boolean;
  showIcon?: boolean;
}

export function CurrentOpportunityCard({
  opportunityCardId: id,
  isEnabled,
  isEmptyInactive,
  showIcon = true,
}: CardProps) {
  // `isEmptyInactive` is checked first and wins over `isEnabled`. The state is also the React key
  // of the text block, so a change of state mounts that block anew instead of updating it.
  const state = isEmptyInactive ? "emptyInactive" : isEnabled ? "active" : "inactive";
  const { header, description } = getOpportunityStrings(id)[state];
  return (
    <div className={styles.card}>
      {showIcon && <Icon source={opportunityPresentation[id].icon} className={styles.card__icon} />}
      <div key={state} className={styles.card__text}>
        <Text as="h3" semiBold className={styles.card__heading}>
          {header}
        </Text>
        <Text as="div" size="sm" className={styles.label}>
          {state === "active" && <StatusBadge kind="accept" size="XS" />}
          {description}
        </Text>
      </div>
    </div>
  );
}
