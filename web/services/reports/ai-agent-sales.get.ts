import { createAssociatedReportQuery } from "./create-report-query";
import { getAiAgentSales } from "./sales.instance";

/** The sales that AI agents had a part in. */
export const aiAgentSalesQuery = createAssociatedReportQuery("ai-agent-sales", getAiAgentSales);
