/*
 * Shows one conversion rate with its label and, below it, the counts it is made of. The sentence
 * with the counts is exported, so that the tooltips of the bars word it the same way.
 */
import { Display } from "@/design-system/display/Display";
import { Text } from "@/design-system/text/Text";
import { countOf } from "@/foundation/format/numbers";
import { SeriesColorSquare } from "../../charts/legend/SeriesColorSquare";
import styles from "./LeadsConversion.module.css";
import { type ConversionSegment, formatSegmentRate } from "./leads-figures";

/**
 * Cuts the last letter to get the singular that countOf needs, so "qualified leads" becomes
 * "qualified lead". The noun must therefore be a plural that just adds an s.
 */
export const describeSegment = ({ leads, engagedVisitors }: ConversionSegment, noun: string) =>
  `${countOf(leads, noun.slice(0, -1))} from ${countOf(engagedVisitors, "engaged visitor")}`;

interface ConversionEntryProps {
  label: string;
  color?: string;
  segment: ConversionSegment;
  /** What is counted, in the plural. */
  noun: string;
}

export function ConversionEntry({ label, color, segment, noun }: ConversionEntryProps) {
  return (
    <section aria-label={label} className={styles.entry}>
      <Text as="div" bold className={styles.entry__label}>
        {color && <SeriesColorSquare color={color} size="12px" />}
        {label}
      </Text>
      <Display size="md" bold={false}>
        {formatSegmentRate(segment)}
      </Display>
      <Text size="sm" className={styles.secondary}>
        {describeSegment(segment, noun)}
      </Text>
    </section>
  );
}
