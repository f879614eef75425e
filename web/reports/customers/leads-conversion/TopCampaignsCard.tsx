/*
 * Lists the report's top campaigns with their conversion, chats and leads, and links to the full
 * campaign report. The figures arrive as a prop, but the names come from the greetings, which are
 * fetched separately and matched by id, so a row can show before its name is known. An empty state
 * replaces the table when the whole report is empty or when there are no campaigns.
 */
import { useGreetings } from "@/campaigns/data/use-campaigns";
import { Table } from "@/design-system/table/Table";
import type { TableColumn } from "@/design-system/table/table.types";
import { DesignToken } from "@/design-system/tokens/design-tokens";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import type { LeadsConversionResult } from "@/services/reports/leads-conversion.get";
import { ChartCard } from "../../cards/ChartCard";
import type { NoDataEmptyStateVariant } from "../../cards/empty/empty-state-variants";
import { NoDataEmptyState } from "../../cards/empty/NoDataEmptyState";
import { toFigureColumn } from "../../cards/metrics/FiguresTableCard";
import { ReportLinkButton } from "../../links/ReportLinkButton";
import { REPORT_SECTIONS } from "../../navigation/report-sections";
import { ReportName } from "../../report-names";
import { CampaignNameCell } from "../CampaignNameCell";

/**
 * Derived from the response type so that the two can't drift apart; NonNullable is needed because
 * the list is optional there.
 */
type TopCampaign = NonNullable<LeadsConversionResult["top_campaigns"]>[number];

interface TopCampaignsCardProps {
  campaigns: TopCampaign[] | undefined;
  emptyVariant: NoDataEmptyStateVariant | undefined;
}

/**
 * The default covers a report without campaigns as well as one that has no result, and both end in
 * the empty state.
 */
export function TopCampaignsCard({ campaigns = [], emptyVariant }: TopCampaignsCardProps) {
  const greetings = useGreetings();
  // Below this width the full-size columns would push the leads out of view.
  const isNarrow = useMediaQuery("(width < 1400px)");
  // On narrow screens the four columns shrink from 320, 280, 200 and 180 to 160, 140, 100 and 90,
  // which takes their sum from 980 to 490.
  const getSize = (size: number) => (isNarrow ? size / 2 : size);
  // No greeting is found while they load or when the campaign isn't among them. Campaign 7 then
  // reads "Campaign #7", and the cell must cope with an undefined greeting.
  function renderName({ id }: TopCampaign) {
    const greeting = greetings?.find((one) => one.id === id);
    return <CampaignNameCell name={greeting?.name ?? `Campaign #${id}`} greeting={greeting} />;
  }
  // The key of the first column is repeated in pinnedColumns below, so the two must change
  // together.
  const columns: TableColumn<TopCampaign>[] = [
    { key: "campaign", header: "Campaign", size: getSize(320), fullWidth: true, renderCell: renderName },
    toFigureColumn({
      exportLabel: "conversionRate",
      label: isNarrow ? "Conversion" : "Campaign to lead conversion",
      // The rate is taken as delivered, not worked out from the chats and leads beside it.
      getValue: ({ conversion }) => conversion,
      units: "percent",
      percentageOptions: { decimals: 2 },
      size: getSize(280),
    }),
    toFigureColumn({ exportLabel: "chats", label: "Chats", getValue: ({ chats }) => chats, size: getSize(200) }),
    toFigureColumn({ exportLabel: "leads", label: "Leads", getValue: ({ leads }) => leads, size: getSize(180) }),
  ];
  const { pathname } = REPORT_SECTIONS.LEADS.children.CAMPAIGNS_CONVERSION;
  // The report's own variant goes before the one about campaigns, so a period without visits is
  // explained as such. It hides the table even if campaigns were passed.
  return (
    <ChartCard
      title="Top 5 campaigns"
      headerMargin={false}
      headerRight={<ReportLinkButton to={pathname}>Campaign report</ReportLinkButton>}
      chart={
        emptyVariant || campaigns.length === 0 ? (
          <NoDataEmptyState
            hideAction
            variant={emptyVariant ?? "leadsConversionCampaigns"}
            reportName={ReportName.LeadsConversion}
          />
        ) : (
          <Table
            backgroundColor={DesignToken.SurfacePrimaryDefault}
            data={campaigns}
            columns={columns}
            getRowId={({ id }) => id}
            pinnedColumns={["campaign"]}
          />
        )
      }
    />
  );
}
