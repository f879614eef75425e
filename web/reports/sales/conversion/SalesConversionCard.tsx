/*
 * Shows the conversion rate of one kind of visit, with the sales and visits behind it and, where
 * it can be worked out, the rise or fall against visits without a chat. The dataset's id picks the
 * explanation and the link to a related report. Hovering or focusing the card is reported to the
 * parent, which highlights the matching bar in the totals chart.
 */
import { Display } from "@/design-system/display/Display";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { formatNumber } from "@/foundation/format/numbers";
import { useHoverFocus } from "@/foundation/react/use-hover-focus";
import type { SalesConversionFigures } from "@/services/reports/reports.types";
import { ChartCardTooltip } from "../../cards/ChartCard";
import { getChats, getRise, getSales, type SalesConversionDataset } from "../../charts/sales-conversion-datasets";
import { ReportLinkButton } from "../../links/ReportLinkButton";
import { REPORT_SECTIONS } from "../../navigation/report-sections";
import { Trend } from "../../targets/Trend";
import styles from "./SalesConversion.module.css";
import { formatConversion } from "./sales-conversion";

const { AI_AGENT_SALES, ALL_SALES } = REPORT_SECTIONS.SALES.children;

/**
 * Keyed by dataset id, so a new dataset needs an entry here. Visits without a chat are the
 * baseline and have no report to link to.
 */
const DETAILS = {
  ai_agent: {
    link: { label: "AI sales", to: AI_AGENT_SALES.pathname },
    explanation: "How much more or less often visits with an AI Agent chat end in a sale than visits without a chat.",
  },
  human_agent: {
    link: { label: "All sales", to: ALL_SALES.pathname },
    explanation: "How much more or less often visits with a teammate's chat end in a sale than visits without a chat.",
  },
  no_chat: { link: undefined, explanation: "Visits without any chat. The other two are compared with these." },
};

interface SalesConversionCardProps {
  dataset: SalesConversionDataset;
  /**
   * Undefined until the first result arrives. The card is rendered even then, and its rate reads
   * N/A.
   */
  summary: SalesConversionFigures | undefined;
  onHighlight: (isActive: boolean) => void;
}

export function SalesConversionCard({ dataset, summary, onHighlight }: SalesConversionCardProps) {
  const { link, explanation } = DETAILS[dataset.id];
  const rise = getRise(dataset, summary);
  const visits = getChats(dataset, summary);
  // A trend needs a baseline and something to compare with it. If visits without a chat led to 0
  // sales there is nothing to measure a rise against, and with 0 visits of this kind there is no
  // rate, so in both cases the trend is left out.
  const hasRise = rise !== undefined && Boolean(summary?.no_chat_sales) && visits > 0;
  return (
    <section aria-label={dataset.label} className={styles.card} {...useHoverFocus(onHighlight)}>
      <div className={styles.line}>
        <span className={styles.dot} style={{ background: dataset.swatch }} />
        <Text bold className={styles.card__label}>
          {dataset.label}
        </Text>
        {link && <ReportLinkButton to={link.to}>{link.label}</ReportLinkButton>}
      </div>
      <div className={styles.line}>
        <Display size="md" bold={false}>
          {formatConversion(dataset, summary)}
        </Display>
        {rise === undefined && <ChartCardTooltip>{explanation}</ChartCardTooltip>}
        {hasRise && (
          <Tooltip
            portal
            kind="invert"
            triggerRenderer={
              <button type="button" className={styles.card__rise}>
                <Trend filled bold unit="percent" decimals={0} value={rise} />
              </button>
            }
          >
            {explanation}
          </Tooltip>
        )}
      </div>
      <Text size="sm" className={styles.secondary}>
        {formatNumber(getSales(dataset, summary))} sales from {formatNumber(visits)} visits
      </Text>
    </section>
  );
}
