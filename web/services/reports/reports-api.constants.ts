/** First element of the cache key of every report. */
export const REPORTS_API = "reports-api";
