/*
 * Lays out a report's body, and draws the loading state in that same layout. `ReportGrid` wraps
 * the design system's grid in a wide container and sets its default spacing.
 * `ReportSkeletonLoader` puts two full-width placeholder cards into it, one with room for a total
 * and a tall chart, one with a lower block.
 */
import type { ComponentProps, ReactNode } from "react";
import { Card } from "@/design-system/card/Card";
import { Grid } from "@/design-system/grid/Grid";
import { GridColumn } from "@/design-system/grid/GridColumn";
import { GridContainer } from "@/design-system/grid/GridContainer";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { SkeletonWrapper } from "@/design-system/skeleton/SkeletonWrapper";
import { LayoutToken } from "@/design-system/tokens/design-tokens";
import styles from "./ChartCard.module.css";

/**
 * The grid of a report's body. A card takes the full width, unless a `GridColumn` gives it less. The frame has the
 * margins.
 */
export function ReportGrid({ gutter, margin, ...others }: ComponentProps<typeof Grid>) {
  // The caller's `gutter` and `margin` are spread after the defaults, so passing just `md` keeps
  // the `sm` value, and passing `sm` replaces it.
  return (
    <GridContainer maxWidth={LayoutToken.Wide}>
      <Grid {...others} gutter={{ sm: "var(--spacing-5)", ...gutter }} margin={{ sm: "0", ...margin }} />
    </GridContainer>
  );
}

/** `figures` replaces the placeholder of the total above the chart. */
export function ReportSkeletonLoader({ figures }: { figures?: ReactNode }) {
  // `figures` falls back on null and undefined alone: passing `false` leaves the total's place
  // empty.
  return (
    <ReportGrid role="status" aria-label="Loading report">
      <GridColumn sm={12}>
        <Card className={styles.card}>
          <SkeletonWrapper animated variant="vertical" className={styles.skeleton}>
            <SkeletonText width={224} height={16} />
            {figures ?? <SkeletonText width={134} height={32} />}
            <SkeletonText width="100%" height={280} />
          </SkeletonWrapper>
        </Card>
      </GridColumn>
      <GridColumn sm={12}>
        <Card className={styles.card}>
          <SkeletonWrapper animated variant="vertical" className={styles.skeleton}>
            <SkeletonText width={224} height={16} />
            <SkeletonText width="100%" height={120} />
          </SkeletonWrapper>
        </Card>
      </GridColumn>
    </ReportGrid>
  );
}
