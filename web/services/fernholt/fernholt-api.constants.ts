/** First element of every cache key of the help desk. */
export const FERNHOLT_API = "fernholt-api";
