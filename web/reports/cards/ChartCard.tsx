/*
 * Lays out a report card: a header with title, tooltip, legend and controls, then the chart, then
 * an optional breakdown. `ChartCard` passes its header props down through `ChartCardHeader` to
 * `ChartCardTitle`, each taking out what it renders itself. The smaller parts are exported too,
 * for cards that need another arrangement.
 */
import { type ComponentProps, type ReactNode, useId } from "react";
import { Card } from "@/design-system/card/Card";
import { classNames } from "@/design-system/class-names";
import { Heading } from "@/design-system/heading/Heading";
import { Icon } from "@/design-system/icon/Icon";
import { Loader } from "@/design-system/loader/Loader";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { Info } from "@/icons/lib/Info";
import styles from "./ChartCard.module.css";

interface ChartCardTooltipProps {
  children?: ReactNode;
  label?: string;
  placement?: "top" | "bottom-start";
}

/** An information icon that explains a title or a label. */
export function ChartCardTooltip(props: ChartCardTooltipProps) {
  const { children, label = "More information", placement = "bottom-start" } = props;
  // Lets callers pass an optional tooltip straight through, without an icon that opens nothing.
  if (!children) return null;
  const trigger = (
    <button type="button" aria-label={label} className={styles.info}>
      <Icon source={Info} />
    </button>
  );
  return (
    <Tooltip portal kind="invert" placement={placement} triggerRenderer={trigger}>
      {children}
    </Tooltip>
  );
}

/**
 * The class comes after the spread, so a caller's class is added to the section's own instead of
 * replacing it.
 */
export function ChartCardSection({ className, ...others }: ComponentProps<"div">) {
  return <div {...others} className={classNames(styles.section, className)} />;
}

interface ChartCardTitleProps {
  title: ReactNode;
  titleId?: string;
  tooltip?: ReactNode;
  /** The data on screen is being replaced. */
  loading?: boolean;
}

export function ChartCardTitle({ title, titleId, tooltip, loading }: ChartCardTitleProps) {
  return (
    <div className={styles.title}>
      <Heading as="h2" size="xs" id={titleId}>
        {title}
      </Heading>
      <ChartCardTooltip>{tooltip}</ChartCardTooltip>
      {loading && <Loader size="sm" data-testid="chart-card-loader" />}
    </div>
  );
}

interface ChartCardHeaderProps extends ChartCardTitleProps {
  subtitle?: ReactNode;
  legend?: ReactNode;
  headerRight?: ReactNode;
  /**
   * On unless it is explicitly false.
   */
  headerMargin?: boolean;
  headerClassName?: string;
}

export function ChartCardHeader(props: ChartCardHeaderProps) {
  // Whatever isn't named here goes to the title, so a new header prop has to be taken out on this
  // line or it ends up there.
  const { subtitle, legend, headerRight, headerMargin = true, headerClassName, ...title } = props;
  return (
    <div className={classNames(styles.header, headerMargin && styles["header--margin"], headerClassName)}>
      <div className={styles.header__left}>
        <ChartCardTitle {...title} />
        {subtitle}
        {legend && <div className={styles.header__legend}>{legend}</div>}
      </div>
      {headerRight && <div>{headerRight}</div>}
    </div>
  );
}

/**
 * `titleId` is left out because the card generates its own to label the region.
 */
export interface ChartCardProps extends Omit<ChartCardHeaderProps, "titleId"> {
  aboveChart?: ReactNode;
  /** The chart, or an empty state. */
  chart?: ReactNode;
  /**
   * Sits outside the padded section, and gets a dividing line only when there is a chart above it.
   */
  breakdown?: ReactNode;
  /**
   * When undefined, no inline style is set and the stylesheet decides.
   */
  padding?: number | string;
  className?: string;
  sectionClassName?: string;
}

export function ChartCard({
  aboveChart,
  chart,
  breakdown,
  padding,
  className,
  sectionClassName,
  ...header
}: ChartCardProps) {
  // Unique per card, so several cards on one page can each point to their own heading.
  const titleId = useId();
  return (
    <Card role="region" aria-labelledby={titleId} className={classNames(styles.card, className)}>
      <ChartCardSection className={sectionClassName} style={{ padding }}>
        <ChartCardHeader {...header} titleId={titleId} />
        {aboveChart}
        {chart}
      </ChartCardSection>
      {breakdown && <div className={chart ? styles["breakdown--divided"] : undefined}>{breakdown}</div>}
    </Card>
  );
}
