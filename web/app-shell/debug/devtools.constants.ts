import { StorageKeys } from "@/foundation/storage/json";

export const DEVTOOLS_KEY = StorageKeys.DEBUG.DEVTOOLS;
/** Notifies the page that the session flag has changed. */
export const DEVTOOLS_CHANGE_EVENT = "ruxo-devtools-change";
export const LOG_PREFIX = "[__RUXO_DEBUG__]";
/** In a URL it switches the inspector on for the browser session. */
export const DEBUG_PARAM = "ruxo-debug";
