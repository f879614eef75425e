import { useEffect } from "react";
import { useSearchParams } from "react-router";
import { showToast } from "@/design-system/toast/toasts";
import { useSearchParamsWriter } from "@/routing/search-params/use-search-params-writer";

/** The store's consent page adds this parameter to the page that it returns to. */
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
    writeSearchParams({ [STORE_RECONNECTED_PARAM]: null });
  }, [hasReturned, hasFailed, writeSearchParams]);
  return null;
}
