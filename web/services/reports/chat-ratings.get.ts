import { createReportCall } from "./create-report-call";
import { createAssociatedReportQuery } from "./create-report-query";
import type { ChatRatingsResult, ReportQuery } from "./reports.types";

/** How customers have rated their chats. */
export const chatRatingsQuery = createAssociatedReportQuery(
  "chat-ratings",
  createReportCall<ReportQuery, ChatRatingsResult>("chats/ratings"),
);
