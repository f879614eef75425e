/*
 * Shows how many visitors a campaign could match, as a total beside a daily graph. The status
 * picks exactly one body under a heading that stays in place: a skeleton, a short notice or the
 * figures.
 */
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { InfoNote } from "@/design-system/tooltip/InfoNote";
import { formatNumber } from "@/foundation/format/numbers";
import { ReachGraph } from "../opportunities/ReachGraph";
import type { OpportunityReach } from "../opportunities/use-opportunity-reach";
import styles from "./smart.module.css";
import { SmartCampaignStrings } from "./smart-strings";

const strings = SmartCampaignStrings.reach;

/**
 * The reach is read only in the "ready" branch, so the other states need no numbers. A new status
 * would leave the card with its heading alone until it gets a branch here.
 */
export function SmartReachBlock({ status, reach, days }: OpportunityReach) {
  return (
    <section aria-label={strings.potentialReach} className={styles.card}>
      <div className={styles.row}>
        <Text as="h3" size="sm" semiBold>
          {strings.potentialReach}
        </Text>
        <InfoNote text={strings.tooltip} />
      </div>
      {status === "loading" && <SkeletonText width="100%" height={72} animated />}
      {status === "unavailable" && (
        <Text as="div" size="sm" className={styles.secondary}>
          {strings.unavailable}
        </Text>
      )}
      {status === "ready" && (
        <div className={styles.reach}>
          <div>
            <div className={styles.figure}>{formatNumber(reach.total)}</div>
            <Text as="div" size="sm" className={styles.secondary}>
              {strings.matchesInLast7Days}
            </Text>
          </div>
          <div className={styles.reach__graph}>
            <ReachGraph daily={reach.daily} days={days} hasLabels />
          </div>
        </div>
      )}
    </section>
  );
}
