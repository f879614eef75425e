import { Card } from "@/design-system/card/Card";
import { GridColumn } from "@/design-system/grid/GridColumn";
import { Heading } from "@/design-system/heading/Heading";
import { Text } from "@/design-system/text/Text";
import { Trend } from "../../targets/Trend";
import styles from "./ChatForms.module.css";
import type { FormsSummary } from "./form-figures";
import { formatCount, formatRate, PLACEHOLDER } from "./form-format";

interface Tile {
  label: string;
  value: string;
  trend?: number | null;
  unit?: "percentage";
}

interface FormsSummaryTilesProps {
  summary: FormsSummary;
  showCompletionRate: boolean;
  showTrends: boolean;
}

export function FormsSummaryTiles({ summary, showCompletionRate, showTrends }: FormsSummaryTilesProps) {
  const { forms, responses, impressions, completionRate, deltas } = summary;
  const tiles: Tile[] = [
    { label: "Forms", value: formatCount(forms) },
    { label: "Responses", value: formatCount(responses), trend: deltas.responses },
    { label: "Displays", value: formatCount(impressions), trend: deltas.impressions },
  ];
  if (showCompletionRate) {
    const value = formatRate(completionRate);
    tiles.push({ label: "Completion rate", value, trend: deltas.completionRate, unit: "percentage" });
  }
  return tiles.map(({ label, value, trend, unit }) => (
    <GridColumn key={label} sm={12} md={6} lg={12 / tiles.length}>
      <Card role="group" aria-label={label}>
        <Text as="div" bold>
          {label}
        </Text>
        <div className={styles.tile__figures}>
          <Heading as="div" size="md" className={value === PLACEHOLDER ? styles.muted : undefined}>
            {value}
          </Heading>
          {showTrends && typeof trend === "number" && <Trend filled bold value={trend} unit={unit} />}
        </div>
      </Card>
    </GridColumn>
  ));
}
