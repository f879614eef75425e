import { useEffect } from "react";
import { showToast } from "./toasts";

interface LoadingQuery {
  data: unknown;
  isError: boolean;
  isFetchedAfterMount: boolean;
}

/**
 * Says that something couldn't be loaded: once, however often it is then tried again in vain. What is on screen already
 * may stay as it is.
 */
export function useLoadErrorToast({ data, isError, isFetchedAfterMount }: LoadingQuery, content: string): void {
  // Until there is data, every further attempt resets `isError`.
  const hasFailed = data === undefined && (isError || isFetchedAfterMount);
  useEffect(() => {
    if (hasFailed) showToast({ kind: "error", content });
  }, [hasFailed, content]);
}
