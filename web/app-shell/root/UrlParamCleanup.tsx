/*
 * Removes the parameters once two conditions hold: the user is on another page than the first, and
 * ten seconds have passed since that was seen. Each change of location cancels the timer and
 * starts one for the time that remains.
 */
import { useEffect, useRef } from "react";
import { useLocation, useNavigate } from "react-router";
import { onboardingPaths } from "@/foundation/paths/onboarding-paths";
import { TrackingParam } from "@/services/analytics/attribution/tracking-params";

/** Trackers load late, and read the parameters of the first page. */
const MINIMUM_TIME = 10_000;
const PARAMS = Object.values(TrackingParam);

/** Removes the tracking parameters from the address, once, after the user has left the first page. */
export function UrlParamCleanup() {
  const { pathname, search, hash, state } = useLocation();
  const navigate = useNavigate();
  const first = useRef<{ page: string; seenAt: number }>(undefined);
  const isDone = useRef(false);

  useEffect(() => {
    // Setup pages don't count, so a visit that begins there has its first page only afterwards.
    if (isDone.current || pathname.startsWith(onboardingPaths.setup)) return;
    const page = pathname + search;
    first.current ??= { page, seenAt: Date.now() };
    if (first.current.page === page) return;
    // Leaving after 4 seconds waits 6 more; leaving after 15 waits 0.
    const timer = setTimeout(
      () => {
        // Set before the comparison below, so a page without tracking parameters also ends the
        // work for good.
        isDone.current = true;
        const params = new URLSearchParams(search);
        for (const name of PARAMS) params.delete(name);
        if (params.size === new URLSearchParams(search).size) return;
        void navigate({ pathname, search: params.toString(), hash }, { replace: true, state });
      },
      Math.max(0, first.current.seenAt + MINIMUM_TIME - Date.now()),
    );
    return () => clearTimeout(timer);
  }, [pathname, search, hash, state, navigate]);

  return null;
}
