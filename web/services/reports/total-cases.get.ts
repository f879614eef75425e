import type { TotalCasesResult } from "./chat-reports.types";
import { createReportCall } from "./create-report-call";
import { createReportQuery } from "./create-report-query";
import type { ReportQuery } from "./reports.types";
import { withRecordDefaults } from "./reports-api.helpers";

/** Chats and tickets together. The `agents` filter takes the ids of both products. */
export const totalCasesQuery = createReportQuery(
  "total-cases",
  withRecordDefaults(createReportCall<ReportQuery, TotalCasesResult>("data/total_cases"), {
    total: 0,
    chats: 0,
    tickets: 0,
  }),
);
