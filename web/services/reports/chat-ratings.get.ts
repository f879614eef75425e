import { singleton } from "@/foundation/config/singleton";
import { createReportClient } from "./create-report-client";
import { createReportQuery } from "./create-report-query";
import type { ChatRatingsResult, ReportQuery } from "./reports.types";

const chatRatingsClient = singleton(() => createReportClient<ReportQuery, ChatRatingsResult>("chats/ratings"));

/** How customers have rated their chats. */
export const chatRatingsQuery = createReportQuery("chat-ratings", (request: ReportQuery) =>
  chatRatingsClient().get(request),
);
