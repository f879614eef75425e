import { Alert } from "@/design-system/alert/Alert";
import { useTrackBannerDisplayed } from "../banners/banner-tracking";
import { ReportBody } from "../cards/ReportBody";
import { useReportAiAgents } from "../directories/use-directory-list";
import { useAiAgentReportFilters } from "../filters/report-filters-hooks";
import { useReportTimezone } from "../filters/report-preferences";
import styles from "./AiAgentReport.module.css";
import { AiAgentSummaryTiles } from "./AiAgentSummaryTiles";
import { AiResolutionCard } from "./AiResolutionCard";
import { getAiAgentAlertMessage } from "./ai-agent-alert-message";
import { useAiAgentReportData } from "./use-ai-agent-report-data";

function EnableAiAgentAlert({ selectedIds }: { selectedIds?: string[] }) {
  const message = getAiAgentAlertMessage(useReportAiAgents() ?? [], selectedIds);
  useTrackBannerDisplayed("enable_ai_agent_alert_ai_agent_report", message !== undefined);
  return (
    message && (
      <Alert kind="error" className={styles.alert}>
        {message}
      </Alert>
    )
  );
}

export function AiAgentReport() {
  const [filters] = useAiAgentReportFilters();
  const [timezone] = useReportTimezone();
  const data = useAiAgentReportData(filters, timezone);
  return (
    <ReportBody queries={[data]}>
      <EnableAiAgentAlert selectedIds={filters.aiAgent?.value} />
      <AiAgentSummaryTiles data={data} aiAgent={filters.aiAgent} />
      {data.aiAgentChartData && (
        <AiResolutionCard
          results={data.aiAgentChartData}
          rateDifference={data.aiResolutionRate.differenceValue}
          isFetching={data.isFetching}
        />
      )}
    </ReportBody>
  );
}
