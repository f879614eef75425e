/*
 * Lists the campaigns of a conversion report in a table, with sales and orders if they are to be
 * shown. useCampaignBreakdownRows makes the rows from the results and the chosen interaction
 * types, and supplies the greetings that the name cells look up by id. The column definitions come
 * mostly from getCampaignMetrics and get their widths here.
 */
import {
  CAMPAIGN_INTERACTION_TYPES,
  type CampaignInteractionType,
  getInteractionResultLabel,
} from "@/campaigns/data/campaign-interactions";
import { ROW_MENU_COLUMN } from "@/design-system/table/RowMenu";
import { Tooltip } from "@/design-system/tooltip/Tooltip";
import { formatNumber } from "@/foundation/format/numbers";
import type { CampaignConversionResult } from "@/services/reports/reports.types";
import { getExportFilename } from "../../cards/breakdown/breakdown-rows";
import { type FigureColumn, FiguresTableCard } from "../../cards/metrics/FiguresTableCard";
import { CampaignChatsLink } from "../../links/CampaignChatsLink";
import { type CampaignBreakdownRow, useCampaignBreakdownRows } from "../../query/campaign-breakdown";
import { ReportName } from "../../report-names";
import { CampaignNameCell } from "../CampaignNameCell";
import { getCampaignMetrics } from "./campaign-metrics";

/**
 * Wraps the formatted number in a tooltip that splits it by type. Types without interactions are
 * skipped, so counts of 3, 0 and 1 give two lines. If none is left, the text stays plain and no
 * empty tooltip can open.
 */
function renderInteractions(text: string, { interactionCounts: counts }: CampaignBreakdownRow) {
  const types = CAMPAIGN_INTERACTION_TYPES.filter((type) => counts[type] > 0);
  if (types.length === 0) return text;
  return (
    <Tooltip portal kind="invert" placement="top" focusableTrigger triggerRenderer={text}>
      {types.map((type) => (
        <div key={type}>
          <strong>{formatNumber(counts[type])}</strong> {getInteractionResultLabel(type, counts[type])}
        </div>
      ))}
    </Tooltip>
  );
}

interface CampaignBreakdownCardProps {
  results: CampaignConversionResult[] | undefined;
  types: CampaignInteractionType[];
  currency: string;
  showSales: boolean;
}

export function CampaignBreakdownCard({ results, types, currency, showSales }: CampaignBreakdownCardProps) {
  const { rows, greetingsById } = useCampaignBreakdownRows(results, types);
  const result = results?.[0];
  // Without rows the whole card disappears, instead of showing an empty table. The check comes
  // after the hook, which has to run on every render.
  if (!result || rows.length === 0) return null;

  const { conversionRate, impressions, interactions, totalSales } = getCampaignMetrics(currency);
  const orders: FigureColumn<CampaignBreakdownRow> = {
    label: "Orders",
    exportLabel: "orders",
    getValue: ({ orderCount }) => orderCount,
    size: 100,
  };
  // Total sales and orders hang on the same flag, so the two columns come and go together.
  const figures: FigureColumn<CampaignBreakdownRow>[] = [
    { ...conversionRate, size: 140 },
    { ...impressions, size: 110 },
    { ...interactions, size: 130, render: renderInteractions },
    ...(showSales ? [{ ...totalSales, size: 130 }, orders] : []),
  ];
  return (
    <FiguresTableCard
      title="Campaigns"
      reportName={ReportName.CampaignsConversion}
      filename={getExportFilename("campaigns", result)}
      nameLabel="Campaign"
      getName={({ campaignName }) => campaignName}
      renderName={({ id, campaignName }) => <CampaignNameCell name={campaignName} greeting={greetingsById[id]} />}
      lastColumn={{
        ...ROW_MENU_COLUMN,
        header: "Chats",
        size: 110,
        // The request of the first result goes along with the campaign's id, the same result that
        // names the export file.
        renderCell: ({ id }) => <CampaignChatsLink campaignId={id} request={result.request} />,
      }}
      {...{ rows, figures }}
    />
  );
}
