/** First element of every cache key of this service. */
export const CONFIGURATION_API = "configuration-api";

/** Actions of all resources but those that need a newer version. */
export const CONFIGURATION_PREFIX = "/v3.5/configuration/action";

/** Actions of greetings and bans. */
export const CONFIGURATION_PREFIX_3_6 = "/v3.6/configuration/action";

/** Actions of chat forms and widget texts. */
export const CONFIGURATION_PREFIX_3_7 = "/v3.7/configuration/action";
