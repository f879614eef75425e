/*
 * Shows how many customers match an opportunity now, and below that its reach over the last seven
 * days. The live count comes from the figures context and the reach from its own hook, so either
 * can arrive first. The layout depends on both: with nobody matching, the history becomes the main
 * content and gets space before it has loaded.
 */
import { useState } from "react";
import { ReachGraph } from "@/campaigns/opportunities/ReachGraph";
import type { ShoppingOpportunityId } from "@/campaigns/opportunities/shopping-opportunities";
import { useOpportunityReach } from "@/campaigns/opportunities/use-opportunity-reach";
import { classNames } from "@/design-system/class-names";
import { LiveDot } from "@/design-system/live-dot/LiveDot";
import { Text } from "@/design-system/text/Text";
import { InfoNote } from "@/design-system/tooltip/InfoNote";
import { formatNumber, plural } from "@/foundation/format/numbers";
import { useOpportunityFigures } from "../opportunity-figures-context";
import { getOpportunityStrings, OpportunityPanelStrings as strings } from "../opportunity-panel-strings";
import styles from "./pills.module.css";

export function LiveMatchingCount({
  shoppingOpportunityId: id,
  signal,
}: {
  shoppingOpportunityId: ShoppingOpportunityId;
  signal: string;
}) {
  // This needs the figures provider above it, since `useOpportunityFigures` throws without one.
  const { opportunityCounts, isLoading } = useOpportunityFigures();
  // Undefined means not known yet and shows as a dash. An opportunity missing from loaded counts
  // is a real 0.
  const count = isLoading ? undefined : (opportunityCounts.get(id) ?? 0);
  const { status, reach, days } = useOpportunityReach(id);
  const hasPotentialReach = Boolean(reach?.total);
  // With nobody here now but visits in the past week, the graph stands in for the count and gets
  // labels.
  const isStandalone = count === 0 && hasPotentialReach;
  // Space that was kept for the history stays when that fails, so that the button below doesn't jump.
  const [wasReserved, setWasReserved] = useState(false);
  // An unknown count reserves nothing. Example: at count 0 while the reach loads, space is
  // reserved, and it remains if the status then turns to "unavailable". Had the status been
  // "unavailable" before the count first was 0, no space would be kept.
  const isReserved = count === 0 && (wasReserved || status !== "unavailable");
  // Setting state while rendering makes React render again at once, before the children. The
  // `!wasReserved` check is what stops this from looping.
  if (isReserved && !wasReserved) setWasReserved(true);

  return (
    <Text as="div" size="sm" className={styles.matching}>
      <div className={styles.secondary}>{signal}</div>
      <div aria-live="polite" aria-atomic className={styles.row}>
        <LiveDot />
        <span>
          {strings.liveCountLabel} <b>{formatNumber(count, { fallback: strings.countUnavailable })}</b>{" "}
          {plural(count ?? 0, strings.customerMatching, strings.customersMatching)}
        </span>
      </div>
      <div className={classNames(styles.history, isReserved && styles["history--reserved"])}>
        {status === "ready" && (
          <>
            <div className={styles.row}>
              <span>
                <b>{formatNumber(reach.total)}</b> in the last 7 days
              </span>
              <InfoNote text={getOpportunityStrings(id).reachTooltip} />
            </div>
            <div className={classNames(styles.graph, isStandalone && styles["graph--standalone"])}>
              <ReachGraph daily={reach.daily} days={days} hasLabels={isStandalone} />
            </div>
          </>
        )}
      </div>
    </Text>
  );
}
