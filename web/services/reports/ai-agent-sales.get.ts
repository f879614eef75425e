import { createReportQuery } from "./create-report-query";
import type { ReportQuery } from "./reports.types";
import { salesClient } from "./sales.instance";

/** The sales that AI agents had a part in. */
export const aiAgentSalesQuery = createReportQuery("ai-agent-sales", (request: ReportQuery) =>
  salesClient().getAiAgentSales(request),
);
