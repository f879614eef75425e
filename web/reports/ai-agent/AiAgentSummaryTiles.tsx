/*
 * Shows the key figures of the AI agents as tiles, with their previous period, their change and a
 * link to the report behind them. The figures arrive finished in data; the filters are used here
 * only to build the links, so that the chats and ratings reports open with the same agents and
 * tag. The sales tile is the exception: it computes its change itself, links without filters and
 * appears only with an ecommerce integration.
 */
import { BASENAME } from "@/foundation/links/strip-basename";
import { useAllAiAgentsFilter } from "../directories/use-directory-list";
import { writeFilterParams } from "../filters/filter-params";
import type { ReportFiltersPatch } from "../filters/report-filters.types";
import { useReportLinkBuilder } from "../links/use-report-link-builder";
import { AI_AGENT_SALES_TEXTS } from "../overview/catalogue/ai-agent-tiles";
import { MetricPlain } from "../overview/tiles/MetricPlain";
import { getReportPath, ReportName, type RoutedReportName } from "../report-names";
import styles from "./AiAgentReport.module.css";
import type { AiAgentReportData } from "./use-ai-agent-report-data";

interface AiAgentSummaryTilesProps {
  data: AiAgentReportData;
  /** The filters that narrow the figures. */
  filters: Pick<ReportFiltersPatch, "aiAgent" | "tag">;
}

export function AiAgentSummaryTiles({ data, filters: { aiAgent, tag } }: AiAgentSummaryTilesProps) {
  const { aiAgentTotalChats: chats, aiAgentCsatScore: csat, aiAgentSales: sales, transferredChats: transfers } = data;
  const buildLink = useReportLinkBuilder();
  const allAiAgents = useAllAiAgentsFilter();
  // No selection and an empty list both have the length 0 or none, and fall back to allAiAgents.
  // The link then names the agents explicitly, where an absent filter would leave the report open
  // to other chats.
  const chatFilters = { aiAgent: aiAgent?.value?.length ? aiAgent : allAiAgents, tag };
  // Joins the report's path with the filters as a query and passes it through buildLink. If that
  // gives no link, the result is undefined and the tile gets no valueLink. BASENAME is put in
  // front because href is a complete path, while the built link lacks that prefix.
  function linkTo(report: RoutedReportName, ariaLabel: string, filters: ReportFiltersPatch = {}) {
    const link = buildLink(`${getReportPath(report)}?${writeFilterParams(new URLSearchParams(), filters)}`);
    return link ? { href: BASENAME + link, ariaLabel } : undefined;
  }
  // The change in sales is an amount and not a share: 120 after 100 gives 20. Transferred chats
  // open the same report as the chats tile, narrowed further by the automation level "assisted".
  return (
    <div className={styles.tiles}>
      <MetricPlain
        title="AI Agent chats"
        description={"Total number of chats handled\u00a0by\u00a0the AI Agent."}
        units="numbers"
        currentPeriodValue={chats.currentRange}
        previousPeriodValue={chats.compareRange}
        differenceValue={chats.differenceValue}
        valueLink={linkTo(ReportName.TotalChats, "Open AI Agent chats report", chatFilters)}
      />
      <MetricPlain
        title="AI Agent CSAT score"
        description={"Percentage of positive ratings in\u00a0chats\u00a0handled by AI Agent."}
        units="percentage"
        currentPeriodValue={csat.currentRangeCsat}
        previousPeriodValue={csat.compareRangeCsat}
        differenceValue={csat.differenceValue}
        valueLink={linkTo(ReportName.ChatSatisfaction, "Open AI Agent CSAT score report", chatFilters)}
      />
      {data.hasEcommerceIntegrationConfigured && (
        <MetricPlain
          {...AI_AGENT_SALES_TEXTS}
          units="money"
          currentPeriodValue={sales.currentValue}
          previousPeriodValue={sales.previousValue}
          differenceValue={sales.currentValue - sales.previousValue}
          valueLink={linkTo(ReportName.AiAgentSales, "Open AI Agent sales report")}
        />
      )}
      <MetricPlain
        title="Transferred chats"
        description="Percentage of chats AI Agent transferred to human agents."
        units="percentage"
        invertedTrend
        currentPeriodValue={transfers.currentRange}
        previousPeriodValue={transfers.compareRange}
        differenceValue={transfers.differenceValue}
        valueLink={linkTo(ReportName.TotalChats, "Open transferred chats report", {
          ...chatFilters,
          automationLevel: { value: "assisted" },
        })}
      />
    </div>
  );
}
