/*
 * Assembles the AI agent report's route from its filters, body and prefetching, and hands the
 * parts to the router as module exports. The same filters hook and prefetch state feed the cache
 * that the body reads.
 */
import { aiAgentsQuery } from "@/services/ai-agents/agents/agents.list";
import { AiAgentFilter } from "../filters/definitions/AiAgentFilter";
import { TagFilter } from "../filters/definitions/TagFilter";
import { useAiAgentReportFilters } from "../filters/report-filters-hooks";
import { createReportRoute } from "../frame/create-report-route";
import { ReportName } from "../report-names";
import { AiAgentReport } from "./AiAgentReport";
import { prefetchAiAgentReport } from "./use-ai-agent-report-data";

const route = createReportRoute({
  name: ReportName.AiAgentPerformance,
  title: "AI Agent performance",
  description: "See how many chats your AI Agents handle and resolve.",
  useFilters: useAiAgentReportFilters,
  availableFilters: [AiAgentFilter, TagFilter],
  // Neither request is awaited here, so a slow one doesn't hold up the function.
  prefetch(state) {
    // They decide on the banner above the report.
    void aiAgentsQuery.prefetch();
    prefetchAiAgentReport(state);
  },
  Body: AiAgentReport,
});

/**
 * The router looks these exports up by name.
 */
export const handle = route.handle;
export const loader = route.loader;
export const ErrorBoundary = route.ErrorBoundary;
export default route.Component;
