import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";

/** First element of the cache key of every report. */
export const REPORTS_API = "reports-api";

/** No push updates a report. It is fetched again when it is reopened, but doesn't change while somebody reads it. */
export const REPORT_FRESHNESS = { staleTime: MS_PER_MINUTE, refetchOnWindowFocus: false, refetchOnReconnect: false };
