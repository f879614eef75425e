/*
 * Keeps a small map of texts in the storage that it is given, here the session's, so that one page
 * can leave them for a later one. Saving replaces the whole map, and reading checks its shape
 * again, because stored text can be anything.
 */
import { singleton } from "@/foundation/config/singleton";
import { parseJsonSafe, StorageKeys } from "@/foundation/storage/json";

type HandoffParams = Record<string, string>;

const { HANDOFF_PARAMS } = StorageKeys.AUTH;

export function createHandoffParamsStorage({ ephemeralStorage }: { ephemeralStorage: Storage }) {
  const clearHandoffParams = () => ephemeralStorage.removeItem(HANDOFF_PARAMS);

  function getHandoffParams(): HandoffParams | undefined {
    const stored = parseJsonSafe<unknown>(ephemeralStorage.getItem(HANDOFF_PARAMS));
    if (typeof stored !== "object" || stored === null || Array.isArray(stored)) return;
    // Entries that are not texts are dropped one by one: { a: "x", b: 1 } gives { a: "x" }, and {
    // b: 1 } gives undefined.
    const texts = Object.entries(stored).filter(([, value]) => typeof value === "string");
    return texts.length > 0 ? Object.fromEntries(texts) : undefined;
  }

  return {
    saveHandoffParams: (params: HandoffParams) => ephemeralStorage.setItem(HANDOFF_PARAMS, JSON.stringify(params)),
    getHandoffParams,
    getAndClearHandoffParams(): HandoffParams | undefined {
      const params = getHandoffParams();
      // Clears even when nothing usable was found.
      clearHandoffParams();
      return params;
    },
    clearHandoffParams,
  };
}

/** What the accounts service passes on from the sign-up, such as the skill that the owner chose before it. */
export const handoffParamsStorage = singleton(() => createHandoffParamsStorage({ ephemeralStorage: sessionStorage }));
