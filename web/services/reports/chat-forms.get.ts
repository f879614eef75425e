import type { ChatFormsQuery, ChatFormsResult } from "./chat-reports.types";
import { createReportCall } from "./create-report-call";
import { createReportQuery } from "./create-report-query";

/** How customers filled in the pre-chat or post-chat forms. */
export const chatFormsQuery = createReportQuery(
  "chat-forms",
  createReportCall<ChatFormsQuery, ChatFormsResult>("chats/chat_forms"),
);
