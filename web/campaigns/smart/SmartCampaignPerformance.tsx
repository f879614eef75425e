/*
 * Shows displays, interactions and the conversion rate for a set of campaigns, either in a titled
 * card or bare inside another one. The conversion state comes from the caller, so nothing is
 * fetched here. Pending and failed states are answered first, then the counts for the given ids
 * are looked up, and only campaigns that were displayed get figures and a link to the full report.
 */
import { Link, useLocation } from "react-router";
import { classNames } from "@/design-system/class-names";
import { Icon } from "@/design-system/icon/Icon";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { formatPercentage } from "@/foundation/format/format-percentage";
import { formatNumber } from "@/foundation/format/numbers";
import { AppPaths } from "@/foundation/paths/location-paths";
import { AlertCircle } from "@/icons/lib/AlertCircle";
import { track } from "@/services/analytics/analytics.instance";
import type { CampaignConversionCounts } from "@/services/reports/reports.types";
import { CampaignAnalyticsElement } from "../campaign-analytics";
import { campaignTotalsForIds, sumCampaignInteractions } from "../data/campaign-conversion";
import type { ConversionWindow } from "../data/use-last-seven-days";
import styles from "./smart.module.css";
import { SmartCampaignStrings } from "./smart-strings";
import type { SmartCampaignConversion } from "./use-smart-campaign-conversion";

const strings = SmartCampaignStrings.performance;

interface PerformanceProps {
  campaignIds: number[];
  conversion: SmartCampaignConversion;
  variant?: "card" | "instance";
}

/**
 * The conversion union is replaced by the fields of its success case, which PerformanceContent
 * spreads into the props once it has ruled out the other two.
 */
interface StatsProps extends Omit<PerformanceProps, "conversion"> {
  counts: CampaignConversionCounts;
  conversionWindow: ConversionWindow;
  hasSalesTracking: boolean;
}

/**
 * Each id becomes a `greeting` parameter of its own: 4 and 7 end the query with
 * `greeting=4&greeting=7`. The window is the one that came with the counts, so the report covers
 * the same period as the figures.
 */
function getReportPath(campaignIds: number[], { from, to }: ConversionWindow): string {
  const params = new URLSearchParams({ from: from.toString(), to: to.toString(), greeting_mode: "any" });
  for (const id of campaignIds) params.append("greeting", String(id));
  return `${AppPaths.reports.engagement.campaignConversion}?${params}`;
}

function SmartCampaignPerformanceStats({
  campaignIds,
  counts,
  conversionWindow,
  hasSalesTracking,
  variant,
}: StatsProps) {
  const { pathname: path } = useLocation();
  // Also the numerator of the rate: 30 interactions in 120 displays pass 0.25 to formatPercentage.
  const interactions = sumCampaignInteractions(counts);
  // Keyed by label, so two figures must not share one, or the later would replace the earlier. A
  // false condition spreads to nothing, which leaves the order count out; with sales tracking on,
  // a missing count shows as 0.
  const figures = {
    [strings.displays]: counts.displayed,
    [strings.interactions]: interactions,
    ...(hasSalesTracking && variant === "card" && { [strings.orderCount]: counts.order_count ?? 0 }),
  };
  return (
    <>
      <dl className={styles.stats}>
        {Object.entries(figures).map(([label, value]) => (
          <div key={label}>
            <Text as="dt" size="sm" className={styles.secondary}>
              {label}
            </Text>
            <dd className={styles.figure}>{formatNumber(value)}</dd>
          </div>
        ))}
      </dl>
      <Text
        as="div"
        size="sm"
        className={classNames(styles.footer, variant === "instance" && styles["footer--stacked"])}
      >
        <span>
          {strings.conversionRate} <b>{formatPercentage(interactions / counts.displayed, "N/A", { decimals: 2 })}</b>
        </span>
        <Link
          to={getReportPath(campaignIds, conversionWindow)}
          state={{ referring_location: path }}
          className={styles.link}
          onClick={() =>
            track().campaignsActionCompleted({ action: CampaignAnalyticsElement.SeeFullReport, campaignIds, path })
          }
        >
          {strings.seeFullReport}
        </Link>
      </Text>
    </>
  );
}

function PerformanceContent({ conversion, ...props }: PerformanceProps) {
  if (conversion.status === "pending") return <SkeletonText width="100%" height={72} animated />;
  if (conversion.status === "error") {
    return (
      <Text as="div" size="sm" role="alert" className={classNames(styles.row, styles.secondary)}>
        <Icon source={AlertCircle} size="small" />
        {strings.unavailableTitle}
      </Text>
    );
  }
  const counts = campaignTotalsForIds(conversion.totalsByCampaignId, props.campaignIds);
  // Missing counts and zero displays both fall through to the waiting text, so the rate is never
  // divided by zero.
  if (counts?.displayed) return <SmartCampaignPerformanceStats {...props} {...conversion} counts={counts} />;
  return (
    <Text as="div" size="sm">
      {strings.waitingTitle}
      <div className={styles.secondary}>{strings.waitingDescription}</div>
    </Text>
  );
}

/**
 * Taking variant out for its default removes it from the rest props, so it has to be passed on by
 * hand. Without that, a card would reach the stats with an undefined variant and lose its order
 * count.
 */
export function SmartCampaignPerformance({ variant = "card", ...props }: PerformanceProps) {
  const content = <PerformanceContent {...props} variant={variant} />;
  if (variant === "instance") return content;
  return (
    <section aria-label={strings.title} className={styles.card}>
      <Text as="h3" size="sm" semiBold>
        {strings.title}
      </Text>
      {content}
    </section>
  );
}
