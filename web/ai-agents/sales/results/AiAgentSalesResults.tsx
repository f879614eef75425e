/*
 * Shows the sales figures of an agent that has orders, and campaign suggestions for one that has
 * none. The agent's record supplies two ids: the bot id selects the sales report, and the website
 * id selects the store that the campaigns are for. The status of the report's result then picks
 * one of four views.
 */
import { RouteButton } from "@/design-system/button/RouteButton";
import { ContentBoundary } from "@/design-system/content-boundary/ContentBoundary";
import { Heading } from "@/design-system/heading/Heading";
import { SkeletonText } from "@/design-system/skeleton/SkeletonText";
import { Text } from "@/design-system/text/Text";
import { formatAverageDuration } from "@/foundation/format/format-duration";
import { formatMoney } from "@/foundation/format/format-money";
import { formatNumber } from "@/foundation/format/numbers";
import { aiAgentQuery } from "@/services/ai-agents/agents/agents.get";
import type { SalesResult } from "@/services/reports/reports.types";
import styles from "./Results.module.css";
import { SalesCampaignOpportunities } from "./SalesCampaignOpportunities";
import { useAiAgentSalesResult } from "./use-ai-agent-sales-result";

/**
 * The same fields as the "has-orders" result, which is spread into them.
 */
interface SalesSummaryProps {
  summary: SalesResult["summary"];
  currency: string;
  reportLink: string;
}

function SalesSummary({ summary, currency, reportLink }: SalesSummaryProps) {
  // Pairs of label and formatted value. The label is also the React key, so no two may be equal.
  const figures = [
    ["Total sales", formatMoney(summary.total, currency)],
    ["Orders", formatNumber(summary.count)],
    ["Avg. time to order", formatAverageDuration(summary.average_time_to_order)],
  ];
  return (
    <section aria-label="Sales results" className={styles.section}>
      <div className={styles.heading}>
        <div>
          <Heading as="h2" size="xs">
            Sales results
          </Heading>
          <Text as="div" size="sm" className={styles.secondary}>
            Last 12 months
          </Text>
        </div>
        <RouteButton size="sm" to={reportLink}>
          View full report
        </RouteButton>
      </div>
      <dl className={styles.figures}>
        {figures.map(([label, value]) => (
          <div key={label}>
            <dt className={styles.secondary}>{label}</dt>
            <dd>{value}</dd>
          </div>
        ))}
      </dl>
    </section>
  );
}

/** What an AI agent has sold, or what helps it to its first sale. */
export function AiAgentSalesResults({ agentId }: { agentId: string }) {
  const { platform_bot_id: botId, website_uuid: websiteUuid } = aiAgentQuery.useSuspenseQuery(agentId).data;
  // The report filters by the bot id, not by the `agentId` of the route.
  const result = useAiAgentSalesResult(botId);
  switch (result.status) {
    case "pending":
      return <SkeletonText animated width="100%" height={120} />;
    // A failed report leaves its section out, and the rest of the sales page stays as it is.
    case "error":
      return null;
    // Without a website there is no store to suggest campaigns for, so nothing is shown. The
    // suggestions load the website with a suspending query, hence a boundary of their own, which
    // takes the website's id as its reset key.
    case "no-orders":
      return (
        websiteUuid && (
          <ContentBoundary resetKeys={[websiteUuid]}>
            <SalesCampaignOpportunities websiteUuid={websiteUuid} />
          </ContentBoundary>
        )
      );
    case "has-orders":
      // The switch has narrowed the result, so the summary, currency and link are all present
      // here.
      return <SalesSummary {...result} />;
  }
}
