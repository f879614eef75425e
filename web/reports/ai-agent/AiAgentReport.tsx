/*
 * Lays out the AI agent report from one set of filters and one data result. The filters and the
 * timezone go into useAiAgentReportData, and its result feeds the report body, the tiles and the
 * chart card, so they show the same period. Above the figures come a promo banner and an alert,
 * which depends on the agents selected in the filter.
 */
import { useNavigate } from "react-router";
import { Alert } from "@/design-system/alert/Alert";
import { BannerRenderer } from "@/design-system/banner/BannerRenderer";
import { getAiAgentPaths } from "@/services/ai-agents/agents/get-ai-agent-paths";
import { useCanManageAiAgents } from "@/services/ai-agents/agents/use-can-manage-ai-agents";
import { trackBannerAction, useTrackBannerDisplayed } from "../banners/banner-tracking";
import { ReportBody } from "../cards/ReportBody";
import { useReportAiAgents } from "../directories/use-directory-list";
import { useAiAgentReportFilters } from "../filters/report-filters-hooks";
import { useReportTimezone } from "../filters/report-preferences";
import styles from "./AiAgentReport.module.css";
import { AiAgentSummaryTiles } from "./AiAgentSummaryTiles";
import { AiResolutionCard } from "./AiResolutionCard";
import { getAiAgentAlert } from "./ai-agent-alert";
import { useConfigureAiAgentPromoBanner } from "./ConfigureAiAgentPromoBanner";
import { useAiAgentReportData } from "./use-ai-agent-report-data";

const ALERT_NAME = "enable_ai_agent_alert_ai_agent_report";

function EnableAiAgentAlert({ selectedIds }: { selectedIds?: string[] }) {
  const navigate = useNavigate();
  const canManage = useCanManageAiAgents();
  // The list of agents may not be there yet, and then counts as empty. Without a message there is
  // no alert.
  const { message, buttonLabel } = getAiAgentAlert(useReportAiAgents() ?? [], selectedIds);
  // Called in every render with a flag, as a hook can't be put behind the check for a message.
  useTrackBannerDisplayed(ALERT_NAME, message !== undefined);
  function openAiAgents() {
    void navigate(getAiAgentPaths().section);
    trackBannerAction(ALERT_NAME, "enable_ai_agent");
  }
  // Those who can't manage AI agents still see the message, but get no button, as it leads to the
  // section where agents are managed.
  return (
    message && (
      <Alert
        kind="error"
        className={styles.alert}
        primaryButton={canManage ? { children: buttonLabel, kind: "primary", onClick: openAiAgents } : undefined}
      >
        {message}
      </Alert>
    )
  );
}

export function AiAgentReport() {
  const [filters] = useAiAgentReportFilters();
  const [timezone] = useReportTimezone();
  const data = useAiAgentReportData(filters, timezone);
  const banner = useConfigureAiAgentPromoBanner();
  // The card waits for its chart data, while the tiles get the result as it is.
  return (
    <ReportBody queries={[data]}>
      <BannerRenderer banners={[banner]} />
      <EnableAiAgentAlert selectedIds={filters.aiAgent?.value} />
      <AiAgentSummaryTiles data={data} filters={filters} />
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
