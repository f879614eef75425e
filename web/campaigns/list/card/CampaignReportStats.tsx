/*
 * Turns a campaign's conversion, displays and interactions into a link to the report filtered by
 * that campaign. If the report failed or all three figures are zero, a short text takes their
 * place, but the link stays.
 */
import { Link } from "react-router";
import { classNames } from "@/design-system/class-names";
import { formatPercentage } from "@/foundation/format/format-percentage";
import { formatNumber } from "@/foundation/format/numbers";
import { AppPaths } from "@/foundation/paths/location-paths";
import { Chart } from "@/icons/lib/Chart";
import type { CampaignListRow } from "../../data/use-campaigns";
import styles from "./CampaignCard.module.css";

interface CampaignReportStatsProps {
  campaign: CampaignListRow;
  isReportUnavailable: boolean;
}

/** A campaign's figures of the last seven days, which lead to its report. */
export function CampaignReportStats({ campaign, isReportUnavailable }: CampaignReportStatsProps) {
  // Figures may be missing from a campaign, and then count as zero.
  const { id, conversionValue = 0, displayedCount = 0, acceptedCount = 0 } = campaign;
  const isEmpty = isReportUnavailable || !(conversionValue || displayedCount || acceptedCount);
  // The keys are the visible labels, and their order is used twice: for the figures on the card
  // and for the description, which reads like "Displays 40 Interactions 3".
  const figures = {
    Conversion: formatPercentage(conversionValue, "-", { decimals: 1 }),
    Displays: formatNumber(displayedCount),
    Interactions: formatNumber(acceptedCount),
  };
  const emptyText = isReportUnavailable ? "Data unavailable right now" : "No data recorded yet";
  return (
    <Link
      role="button"
      to={`${AppPaths.reports.engagement.campaignConversion}?greeting_mode=any&greeting=${id}`}
      aria-label="View campaign report"
      aria-description={isEmpty ? emptyText : Object.entries(figures).flat().join(" ")}
      title="Last 7 days"
      className={classNames(styles.stats, isEmpty && styles["stats--empty"])}
      onKeyDown={(event) => {
        // A native link reacts to Enter but not to Space, which the button role promises. The
        // default is prevented so that the page doesn't scroll.
        if (event.key !== " ") return;
        event.preventDefault();
        event.currentTarget.click();
      }}
    >
      {isEmpty ? (
        <>
          <Chart width={26} height={26} aria-hidden />
          {emptyText}
        </>
      ) : (
        Object.entries(figures).map(([label, value]) => (
          <span key={label} className={styles.figure}>
            {label}
            <span className={styles.figure__value}>{value}</span>
          </span>
        ))
      )}
    </Link>
  );
}
