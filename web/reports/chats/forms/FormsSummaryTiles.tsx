/*
 * Turns the summary into a row of equally wide tiles, with trends against the previous period
 * where a difference exists.
 */
import { SummaryTile } from "../../cards/SummaryTile";
import { Trend } from "../../targets/Trend";
import type { FormsSummary } from "./form-figures";
import { formatCount, formatRate, PLACEHOLDER } from "./form-format";

interface Tile {
  label: string;
  value: string;
  /**
   * Left out for the number of forms, and null when either period has no completion rate. Neither
   * case renders a trend, while a difference of 0 does.
   */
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
  // The tiles share 12 columns: three of them span 4 each, four span 3. A placeholder rate is
  // passed on as undefined, not as a dash.
  return tiles.map(({ label, value, trend, unit }) => (
    <SummaryTile key={label} label={label} value={value === PLACEHOLDER ? undefined : value} span={12 / tiles.length}>
      {showTrends && typeof trend === "number" && <Trend filled bold value={trend} unit={unit} />}
    </SummaryTile>
  ));
}
