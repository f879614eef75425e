/** First element of every cache key of the customer-data service. */
export const CDP_API = "cdp-api";
