import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import type { TagsUsageResult } from "./chat-reports.types";
import { createReportCall } from "./create-report-call";
import { createReportQuery } from "./create-report-query";
import type { ReportQuery } from "./reports.types";
import { REPORTS_API } from "./reports-api.constants";

const getTagUsage = createReportCall<object, TagsUsageResult>("chats/tags_usage");

/** How often each chat tag has been used in the service's default period. */
export const tagUsageQuery = createEntityQuery<TagsUsageResult, void>({
  getKey: () => [REPORTS_API, "tags-usage"],
  fetch: () => unwrap(getTagUsage({})),
  freshness: "fixed",
});

/** How often each chat tag was used, over time. */
export const tagsUsageReportQuery = createReportQuery<TagsUsageResult, ReportQuery>("tags-usage-report", getTagUsage);
