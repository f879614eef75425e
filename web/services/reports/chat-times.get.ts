import type {
  ChatAvailabilityResult,
  ChatDurationResult,
  FirstResponseTimeResult,
  ResponseTimeResult,
} from "./chat-reports.types";
import { createReportCall } from "./create-report-call";
import { createReportQuery } from "./create-report-query";
import type { ReportQuery } from "./reports.types";
import { withRecordDefaults } from "./reports-api.helpers";

/** How long chats lasted. */
export const chatDurationQuery = createReportQuery(
  "chat-duration",
  withRecordDefaults(createReportCall<ReportQuery, ChatDurationResult>("chats/duration"), {
    count: 0,
    duration: 0,
    agents_chatting_duration: 0,
    sum_duration: 0,
    sum_agents_chatting_duration: 0,
  }),
);

/** How long chats were accepted. */
export const chatAvailabilityQuery = createReportQuery(
  "chat-availability",
  withRecordDefaults(createReportCall<ReportQuery, ChatAvailabilityResult>("chats/chat_availability"), { hours: 0 }),
);

/** How long customers waited for any reply. */
export const responseTimeQuery = createReportQuery(
  "response-time",
  withRecordDefaults(createReportCall<ReportQuery, ResponseTimeResult>("chats/response_time"), {
    count: 0,
    response_time: 0,
  }),
);

/** How long customers waited for the first reply. */
export const firstResponseTimeQuery = createReportQuery(
  "first-response-time",
  withRecordDefaults(createReportCall<ReportQuery, FirstResponseTimeResult>("chats/first_response_time"), {
    count: 0,
    first_response_time: 0,
  }),
);
