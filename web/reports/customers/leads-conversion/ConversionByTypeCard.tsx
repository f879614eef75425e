/*
 * Shows the conversion rates of leads or qualified leads, in total and by source, with a bar for
 * each source. The selected tab picks both the segments of the summary and the noun they are
 * described with. Entries and bars go through the same list of sources, so their order and colours
 * agree.
 */
import { useState } from "react";
import { Tabs } from "@/design-system/tabs/Tabs";
import { TabsContainer } from "@/design-system/tabs/TabsContainer";
import { Text } from "@/design-system/text/Text";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import type { LeadsConversionResult } from "@/services/reports/leads-conversion.get";
import { ChartCard } from "../../cards/ChartCard";
import { NoDataEmptyState } from "../../cards/empty/NoDataEmptyState";
import { ReportTooltip, ReportTooltipRow } from "../../charts/tooltips/ReportTooltip";
import { formatDateRangeLabel } from "../../report-dates";
import { ReportName } from "../../report-names";
import { ConversionEntry, describeSegment } from "./ConversionEntry";
import styles from "./LeadsConversion.module.css";
import {
  formatSegmentRate,
  getBarHeights,
  LEAD_SOURCES,
  LEAD_TYPES,
  type LeadsSummary,
  type LeadType,
  type SegmentSet,
} from "./leads-figures";

function SourceBars({ segments, noun, rangeLabel }: { segments: SegmentSet; noun: string; rangeLabel: string }) {
  // Heights are relative to the highest rate, not to 100%: rates of 20% and 10% fill the track
  // fully and by half. They come in the order of LEAD_SOURCES, which is why the index can look
  // them up.
  const heights = getBarHeights(segments);
  return (
    <div className={styles.bars}>
      {LEAD_SOURCES.map(({ id, label, color }, index) => {
        const rate = formatSegmentRate(segments[id]);
        // A button without an action, so that the bar can take the keyboard focus. Its label
        // speaks the rate, which the bar itself only draws.
        const bar = (
          <button type="button" aria-label={`${label}: ${rate}`} className={styles.bar}>
            <span className={styles.bar__track}>
              <span className={styles.bar__fill} style={{ height: `${heights[index]}%`, background: color }} />
            </span>
            <Text as="span" size="sm" className={styles.secondary}>
              {label}
            </Text>
          </button>
        );
        // The key belongs here, as the tooltip is the outermost element of each item.
        return (
          <Tooltip key={id} portal fullSpaceContent placement="left" triggerRenderer={bar}>
            <ReportTooltip header={rangeLabel}>
              <ReportTooltipRow color={color} value={rate}>
                {label}
              </ReportTooltipRow>
              <ReportTooltipRow>{describeSegment(segments[id], noun)}</ReportTooltipRow>
            </ReportTooltip>
          </Tooltip>
        );
      })}
    </div>
  );
}

interface ConversionByTypeCardProps {
  summary: LeadsSummary;
  hasQualification: boolean;
  /**
   * Comes with the result, so the dates in the tooltips are those the figures were counted for.
   */
  request: LeadsConversionResult["request"];
}

export function ConversionByTypeCard({ summary, hasQualification, request: { filters } }: ConversionByTypeCardProps) {
  // Kept in the card alone: the choice isn't in the URL and starts at leads again after a remount.
  const [type, setType] = useState<LeadType>("leads");
  const { noun } = LEAD_TYPES[type];
  const segments = summary[type];
  // The keys are literal types, as setType accepts nothing wider.
  const tabs = (["leads", "qualified"] as const).map((key) => ({
    key,
    label: LEAD_TYPES[key].label,
    selected: key === type,
    onClick: () => setType(key),
  }));
  // Only the qualified tab depends on a definition of qualified leads. Without one, the empty
  // state replaces the chart but not the tabs above it, so the user can still go back to leads.
  return (
    <ChartCard
      title="Conversion by type"
      headerMargin={false}
      aboveChart={
        <TabsContainer>
          <Tabs items={tabs} />
        </TabsContainer>
      }
      chart={
        type === "qualified" && !hasQualification ? (
          <NoDataEmptyState variant="leadsConversionNoQualification" reportName={ReportName.LeadsConversion} />
        ) : (
          <div className={styles.rates}>
            <ConversionEntry label="Total conversion" segment={segments.total} noun={noun} />
            <hr className={styles.divider} />
            <div className={styles.sources}>
              {LEAD_SOURCES.map(({ id, label, color }) => (
                <ConversionEntry key={id} {...{ label, color, noun }} segment={segments[id]} />
              ))}
            </div>
            <SourceBars
              {...{ segments, noun }}
              rangeLabel={formatDateRangeLabel(filters.from, filters.to, { alwaysDisplayYear: true })}
            />
          </div>
        )
      }
    />
  );
}
