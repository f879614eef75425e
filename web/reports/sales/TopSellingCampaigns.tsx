/*
 * Ranks campaigns by the sales their chats led to and links each one to those chats. It renders
 * nothing until there is a result with at least one selling campaign.
 */
import { Text } from "@/design-system/text/Text";
import { formatMoney } from "@/foundation/format/format-money";
import { SaleStatus } from "@/inbox/chats/archive/filters/archive-filters";
import type { CampaignConversionResult } from "@/services/reports/reports.types";
import { ChartCard } from "../cards/ChartCard";
import styles from "../cards/sales/Sales.module.css";
import { CampaignChatsLink } from "../links/CampaignChatsLink";
import { useCampaignBreakdownRows } from "../query/campaign-breakdown";

const LIMIT = 5;
/**
 * Kept outside the component so that the hook gets the same array on each render.
 */
const ALL_TYPES: never[] = [];

export function TopSellingCampaigns({ results }: { results: CampaignConversionResult[] | undefined }) {
  const { rows } = useCampaignBreakdownRows(results, ALL_TYPES);
  // The filter makes a new array, so the sort that follows can't reorder the rows the hook
  // returned. Totals of 0, 30 and 80 become 80 and 30.
  const campaigns = rows
    .filter(({ totalSales }) => totalSales > 0)
    .sort((a, b) => b.totalSales - a.totalSales)
    .slice(0, LIMIT);
  const result = results?.[0];
  if (!result || campaigns.length === 0) return null;

  const items = campaigns.map(({ id, campaignName, totalSales }) => (
    <li key={id} className={styles.orders__order}>
      <Text>{campaignName}</Text>
      <Text bold className={styles.orders__total}>
        {formatMoney(totalSales, result.currency)}
      </Text>
      <CampaignChatsLink campaignId={id} request={result.request} saleStatus={SaleStatus.WITH_SALE} />
    </li>
  ));
  return (
    <ChartCard
      title="Top campaigns"
      tooltip="The campaigns whose chats sold the most. Only the dates and the team filter apply here."
      chart={<ol className={styles.orders}>{items}</ol>}
    />
  );
}
