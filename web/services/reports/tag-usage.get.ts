import { unwrap } from "@/foundation/http/api-client";
import { createEntityQuery } from "@/foundation/query/resource";
import { createReportCall } from "./create-report-call";
import { REPORTS_API } from "./reports-api.constants";

export interface TagUsage {
  /** The number of threads by tag name. */
  summary: Record<string, number>;
}

const getTagUsage = createReportCall<object, TagUsage>("chats/tags_usage");

/** How often each chat tag has been used in the service's default period. */
export const tagUsageQuery = createEntityQuery<TagUsage, void>({
  getKey: () => [REPORTS_API, "tags-usage"],
  fetch: () => unwrap(getTagUsage({})),
});
