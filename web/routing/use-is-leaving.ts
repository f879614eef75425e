import { useCallback, useContext } from "react";
import { UNSAFE_DataRouterContext, useLocation } from "react-router";

/**
 * Returns a function that says whether a navigation away from the rendered location has begun. Ask it before
 * navigating automatically, which would cancel that navigation. `useNavigation` can't say: it is updated in a
 * transition, so it lags behind the router.
 */
export function useIsLeaving(): () => boolean {
  const router = useContext(UNSAFE_DataRouterContext)?.router;
  const { key } = useLocation();
  return useCallback(
    () => router !== undefined && (router.state.navigation.state !== "idle" || router.state.location.key !== key),
    [router, key],
  );
}
