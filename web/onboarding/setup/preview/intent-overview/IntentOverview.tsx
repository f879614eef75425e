/*
 * Shows a goal's figure growing as two customers join it. `useGoalPhases` supplies two counters:
 * one merges the customers' pictures into the card, the other picks the total and its change from
 * the metrics of the intent. The counters don't go back to 0 by themselves, so a new run depends
 * on the key that remounts the card.
 */
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { useLeavingItems } from "@/design-system/motion/use-leaving-items";
import { Text } from "@/design-system/text/Text";
import { DesignToken, DurationToken } from "@/design-system/tokens/design-tokens";
import { cssVar } from "@/foundation/react/css-var";
import { ArrowUpward } from "@/icons/lib/ArrowUpward";
import type { OnboardingIntent } from "@/services/onboarding/onboarding.types";
import type { IntentOverviewPreview } from "../../setup-store";
import styles from "./IntentOverview.module.css";
import { getGoalCustomers, INTENT_METRICS } from "./intent-metrics";
import { useGoalPhases } from "./use-goal-phases";

/** A figure that slides out when the next one slides in. */
function RollingValue({ value }: { value: string }) {
  // The text is its own id, so a change from "$9,870" to "$11,280" counts as one item leaving and
  // another arriving. The same text again changes nothing. The leaving figure is hidden from
  // screen readers, which would otherwise find two values.
  const present = useLeavingItems([{ id: value }], DurationToken.Moderate1);
  return (
    <span className={styles.value}>
      {present.map(({ item: { id }, isLeaving }) => (
        <span key={id} aria-hidden={isLeaving} className={isLeaving ? styles.value__old : styles.value__new}>
          {id}
        </span>
      ))}
    </span>
  );
}

function GoalCard({ intent, hasSelection }: { intent: OnboardingIntent; hasSelection: boolean }) {
  const { label, previousPeriodTotal, phaseTotals, phaseDeltas } = INTENT_METRICS[intent];
  const customers = getGoalCustomers();
  // The pictures merge at 500 and 1700 ms, and the figure follows at 800 and 2000 ms. For sales it
  // goes from $9,870 to $11,280 and then $13,160. Without a selection both phases start at 0 and
  // no timers are set; with reduced motion a selected goal shows phase 2 at once.
  const { mergePhase, totalPhase } = useGoalPhases(hasSelection);
  // The first customer is the lower picture and the second the upper one. Comparing with `>=`
  // keeps the first merged when the second joins.
  return (
    <div className={classNames(styles.goal, !hasSelection && styles["goal--unselected"])}>
      <img
        src={customers.second}
        alt=""
        className={classNames(styles.bubble, styles["bubble--top"], mergePhase >= 2 && styles["bubble--merged"])}
      />
      <div className={styles.card}>
        <Text size="lg" semiBold>
          {label}
        </Text>
        <div className={styles.figures}>
          <RollingValue value={phaseTotals[totalPhase]} />
          <Text semiBold customColor={cssVar(DesignToken.ContentBasicPositive)} className={styles.change}>
            <Icon source={ArrowUpward} size="small" />
            {phaseDeltas[totalPhase]}
          </Text>
        </div>
        <Text customColor={cssVar(DesignToken.ContentBasicSecondary)}>
          vs {previousPeriodTotal} for previous period
        </Text>
      </div>
      <img
        src={customers.first}
        alt=""
        className={classNames(styles.bubble, styles["bubble--bottom"], mergePhase >= 1 && styles["bubble--merged"])}
      />
    </div>
  );
}

/** How the business gets closer to the chosen goal. A new run starts from the beginning. */
export const IntentOverview = ({ intent, runId, hasSelection }: Omit<IntentOverviewPreview, "type">) => (
  <GoalCard key={`${intent}-${runId}`} {...{ intent, hasSelection }} />
);
