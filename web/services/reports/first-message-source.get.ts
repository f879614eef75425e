import { createReportCall } from "./create-report-call";
import { createReportQuery } from "./create-report-query";
import type { FirstMessageSourceResult, ReportQuery } from "./reports.types";

/** Where in the chat widget customers started their chats. */
export const firstMessageSourceQuery = createReportQuery(
  "first-message-source",
  createReportCall<ReportQuery, FirstMessageSourceResult>("chats/first_message_source"),
);
