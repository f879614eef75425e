import { StorageKeys } from "@/foundation/storage/json";

/** Creates a logger that is active only while attribution debugging is on for this browser session. */
export function createDebugLog(prefix: string): (message: string, ...details: unknown[]) => void {
  return (message, ...details) => {
    if (sessionStorage.getItem(StorageKeys.DEBUG.DEVTOOLS) === "true") console.info(`${prefix} ${message}`, ...details);
  };
}
