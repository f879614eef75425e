import { useEffect, useEffectEvent, useState } from "react";
import { useLocation, useNavigate, useNavigation } from "react-router";
import { createBackoff } from "@/foundation/async/promise-utils";
import { isPassing } from "@/foundation/http/api-error";
import { queryClient } from "@/foundation/query/query-client.instance";

const findFailedQueries = (matches: (error: unknown) => boolean) =>
  queryClient()
    .getQueryCache()
    .findAll({ predicate: ({ state }) => state.status === "error" && matches(state.error) });

/**
 * Ends an error page once its cause is gone. After a network or server failure the failed requests are repeated with
 * back-off behind the page, and the route renders again when the one that caused it has succeeded.
 */
export function useErrorRecovery(error: unknown): void {
  const navigate = useNavigate();
  const { state, ...location } = useLocation();
  const isNavigating = useNavigation().state !== "idle";
  const [backoff] = useState(() => createBackoff({ min: 2000, max: 30_000 }));
  // Any navigation resets the router's error boundaries and runs the failed loaders again.
  const renderAgain = useEffectEvent(() => {
    const { pathname, search, hash } = location;
    if (!isNavigating) void navigate({ pathname, search, hash }, { replace: true, state });
  });

  useEffect(() => {
    if (!isPassing(error)) return;
    const causes = findFailedQueries((failure) => failure === error);
    let isMounted = true;
    let timer = setTimeout(retry, backoff.duration());

    async function retry(): Promise<void> {
      await Promise.allSettled(findFailedQueries(isPassing).map((query) => query.fetch()));
      if (!isMounted) return;
      clearTimeout(timer);
      timer = setTimeout(retry, backoff.duration());
      if (!causes.some((query) => isPassing(query.state.error))) renderAgain();
    }

    const retryNow = () => void retry();
    window.addEventListener("online", retryNow);
    return () => {
      isMounted = false;
      clearTimeout(timer);
      window.removeEventListener("online", retryNow);
    };
  }, [error, backoff]);
}
