/*
 * Renders a label above a horizontal bar, with the formatted value beside the bar.
 */
import type { ReactNode } from "react";
import { Text, type TextSize } from "@/design-system/text/Text";
import { formatMetricValueByUnit } from "@/foundation/format/format-metric-value-by-unit";
import styles from "./SmallCharts.module.css";

interface BarListRowProps {
  label: ReactNode;
  value: number;
  /**
   * The same number for all rows of a ranking, or their bars can't be compared.
   */
  maxValue: number;
  labelAddon?: ReactNode;
  valueSize?: TextSize;
}

/** An entry of a ranking, with a bar in proportion to the largest value. */
export function BarListRow({ label, value, maxValue, labelAddon, valueSize = "md" }: BarListRowProps) {
  // A maximum of 0 gives an empty bar instead of a division by zero, and a value above the maximum
  // stops at the full width. A value of 30 with a maximum of 120 gives 0.25, a bar of 25%.
  const share = maxValue > 0 ? Math.min(1, value / maxValue) : 0;
  return (
    <div>
      <Text as="div" className={styles["bar-row__label"]}>
        {label}
        {labelAddon}
      </Text>
      <div className={styles["bar-row__line"]}>
        <div className={styles["bar-row__track"]}>
          <div className={styles["bar-row__fill"]} style={{ width: `${share * 100}%` }} />
        </div>
        <Text size={valueSize} className={styles.secondary}>
          {formatMetricValueByUnit({ value })}
        </Text>
      </div>
    </div>
  );
}
