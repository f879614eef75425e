import { createReportCall } from "./create-report-call";
import { createAssociatedReportQuery } from "./create-report-query";
import type { ChatRatingsResult, ReportQuery } from "./reports.types";
import { withRecordDefaults } from "./reports-api.helpers";

/** How customers have rated their chats. */
export const chatRatingsQuery = createAssociatedReportQuery(
  "chat-ratings",
  withRecordDefaults(createReportCall<ReportQuery, ChatRatingsResult>("chats/ratings"), { good: 0, bad: 0 }),
);
