import type { TeammateRankingResult } from "./chat-reports.types";
import { createReportCall } from "./create-report-call";
import { createReportQuery } from "./create-report-query";
import type { ReportQuery } from "./reports.types";
import { withRecordDefaults } from "./reports-api.helpers";

/** The ratings of each teammate. Only for those who may see teammate reports. */
export const teammateRankingQuery = createReportQuery(
  "teammate-ranking",
  withRecordDefaults(createReportCall<ReportQuery, TeammateRankingResult>("chats/teammate_ranking"), {
    good: 0,
    bad: 0,
    total: 0,
  }),
);
