import type { ChatEngagementResult } from "./chat-reports.types";
import { createReportCall } from "./create-report-call";
import { createReportQuery } from "./create-report-query";
import type { ReportQuery } from "./reports.types";
import { withRecordDefaults } from "./reports-api.helpers";

/** Who started the chats. */
export const chatEngagementQuery = createReportQuery(
  "chat-engagement",
  withRecordDefaults(createReportCall<ReportQuery, ChatEngagementResult>("chats/chat_engagement"), {
    started_by_customer_from_greeting: 0,
    started_by_customer_without_greeting: 0,
    started_by_agent: 0,
  }),
);
