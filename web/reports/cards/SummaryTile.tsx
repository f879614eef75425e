import type { ReactNode } from "react";
import { Card } from "@/design-system/card/Card";
import { Display } from "@/design-system/display/Display";
import { GridColumn } from "@/design-system/grid/GridColumn";
import { Text } from "@/design-system/text/Text";
import { ChartCardTooltip } from "./ChartCard";
import styles from "./SummaryTile.module.css";

interface SummaryTileProps {
  label: string;
  tooltip?: string;
  /** Undefined shows a dash, and nothing beside it. */
  value: ReactNode;
  /** The grid columns that it takes on a large screen, of 12. */
  span: number;
  /** The same on a small screen. */
  smallSpan?: number;
  /** Stands beside the value. */
  children?: ReactNode;
}

/** One figure in the row of tiles at the top of a report. */
export function SummaryTile({ label, tooltip, value, span, smallSpan = 12, children }: SummaryTileProps) {
  return (
    <GridColumn sm={smallSpan} md={6} lg={span}>
      <Card role="group" aria-label={label} className={styles.tile}>
        <Text as="div" bold className={styles.label}>
          {label}
          <ChartCardTooltip label={`About ${label}`} placement="top">
            {tooltip}
          </ChartCardTooltip>
        </Text>
        <div className={styles.figures}>
          <Display as="div" size="md" bold={false} className={value === undefined ? styles.muted : undefined}>
            {value ?? "–"}
          </Display>
          {value !== undefined && children}
        </div>
      </Card>
    </GridColumn>
  );
}
