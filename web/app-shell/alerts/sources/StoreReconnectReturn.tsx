import { useEffect } from "react";
import { useSearchParams } from "react-router";
import { showToast } from "@/design-system/toast/toasts";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";

/** Marks the page that the store's consent page returns to, which adds `uuid` and, after a failure, `error`. */
export const STORE_RECONNECTED_PARAM = "storeReconnected";

/** Reports the outcome when the user returns from reconnecting a store. */
export function StoreReconnectReturn() {
  const [searchParams] = useSearchParams();
  const writeSearchParams = useSearchParamsWriter();
  const hasReturned = searchParams.get(STORE_RECONNECTED_PARAM) === "true";
  const hasFailed = searchParams.has("error");
  useEffect(() => {
    if (!hasReturned) return;
    if (!hasFailed) showToast({ kind: "success", content: "Store reconnected" });
    writeSearchParams({ [STORE_RECONNECTED_PARAM]: null, uuid: null, error: null });
  }, [hasReturned, hasFailed, writeSearchParams]);
  return null;
}
