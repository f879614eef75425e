/*
 * Tells whether the user is at the checklist or below it, and opens it through the router.
 */
import { stripBasename } from "@/foundation/links/strip-basename";
import { onboardingPaths } from "@/foundation/paths/onboarding-paths";
import { useIsAtOrBelow } from "@/routing/use-is-at-or-below";
import { useRouter } from "@/routing/use-router";

export function useChecklistOpener() {
  const router = useRouter();
  const isActive = useIsAtOrBelow(onboardingPaths.list);
  function openChecklist(): void {
    const { pathname, search } = router.state.location;
    // A second click must not add to the history.
    const replace = stripBasename(pathname) + search === onboardingPaths.list;
    // From /onboarding/list itself the entry is replaced; with a query string, or from a screen
    // below, a new one is added.
    void router.navigate(onboardingPaths.list, { replace });
  }
  return { isActive, openChecklist };
}
