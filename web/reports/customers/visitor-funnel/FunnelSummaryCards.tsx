/*
 * Shows a card for each conversion rate, with its change from the previous period and the counts
 * behind it. Current and previous figures go through the same measurement, which divides the
 * totals of two funnel steps. Missing results count as zero and lead to an absent rate, so the
 * cards can render before any data has arrived.
 */
import { Card } from "@/design-system/card/Card";
import { Display } from "@/design-system/display/Display";
import { GridColumn } from "@/design-system/grid/GridColumn";
import { Text } from "@/design-system/text/Text";
import { formatNumber } from "@/foundation/format/numbers";
import type { FunnelResult, FunnelStepId } from "@/services/reports/visitor-funnel.types";
import { Trend } from "../../targets/Trend";
import { formatShare } from "./funnel-steps";
import styles from "./VisitorFunnel.module.css";

/** Each rate is the visitors of `step` out of those of `base`. */
const ITEMS: { label: string; step: FunnelStepId; base: FunnelStepId; noun: string }[] = [
  { label: "Visit to chat", step: "chat", base: "visit", noun: "visitors" },
  { label: "Chat to lead", step: "lead", base: "chat", noun: "chats" },
  { label: "Cart to sale", step: "sale", base: "add_to_cart", noun: "carts" },
  { label: "Visit to sale", step: "sale", base: "visit", noun: "visitors" },
];

/**
 * The rate is null, not 0, when the base is empty, so that "no data" differs from "nobody
 * converted". 30 chats of 120 visits give 0.25, 0 of 120 give 0, and 0 of 0 give null.
 */
function measure(result: FunnelResult | undefined, { step, base }: (typeof ITEMS)[number]) {
  const count = (id: string) => result?.nodes.find((node) => node.id === id)?.total_value ?? 0;
  const [part, whole] = [count(step), count(base)];
  return { part, whole, rate: whole > 0 ? part / whole : null };
}

/**
 * Returns bare grid columns without a wrapper, so the caller has to place them inside a grid.
 */
export function FunnelSummaryCards({ current, previous }: Record<"current" | "previous", FunnelResult | undefined>) {
  return ITEMS.map((item) => {
    const { part, whole, rate } = measure(current, item);
    const before = measure(previous, item).rate;
    // The trend needs a rate on both sides; testing for null rather than falsiness keeps it for a
    // rate of 0. It is a difference in percentage points: going from 0.2 to 0.25 shows about 5,
    // not the relative growth of 25%.
    return (
      <GridColumn key={item.label} sm={12} md={6} lg={3}>
        <Card role="group" aria-label={item.label}>
          <div className={styles.summary}>
            <Text bold>{item.label}</Text>
            <div className={styles.summary__value}>
              <Display size="md" bold={false} className={rate === null ? styles.secondary : undefined}>
                {formatShare(rate)}
              </Display>
              {rate !== null && before !== null && (
                <Trend filled bold unit="percentage" value={(rate - before) * 100} />
              )}
            </div>
            <Text size="sm" className={styles.secondary}>
              {formatNumber(part)} of {formatNumber(whole)} {item.noun}
            </Text>
          </div>
        </Card>
      </GridColumn>
    );
  });
}
