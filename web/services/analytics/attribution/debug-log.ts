import { StorageKeys } from "@/foundation/storage/json";

/** Explains in the console what attribution does, while this browser session is being debugged. */
export function createDebugLog(prefix: string): (message: string, ...details: unknown[]) => void {
  return (message, ...details) => {
    if (sessionStorage.getItem(StorageKeys.DEBUG.DEVTOOLS) === "true") console.info(`${prefix} ${message}`, ...details);
  };
}
