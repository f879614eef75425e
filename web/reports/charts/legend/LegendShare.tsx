import { Text } from "@/design-system/text/Text";
import { formatPercentage } from "@/foundation/format/format-percentage";

/** The share of a legend's total in a whole, as its `totalDetail`. Of nothing it is "N/A". */
export function LegendShare({ part, whole }: { part: number; whole: number }) {
  return (
    <Text size="lg" customColor="var(--content-basic-secondary)">
      ({formatPercentage(whole > 0 ? part / whole : undefined)})
    </Text>
  );
}
