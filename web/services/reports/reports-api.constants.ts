import { MS_PER_MINUTE } from "@/foundation/format/milliseconds";

/** First element of the cache key of every report. */
export const REPORTS_API = "reports-api";

/** No push updates a report, so one that is opened again after this time is fetched again. */
export const REPORT_STALE_TIME = MS_PER_MINUTE;
