import { useSectionNavigationStore } from "@/stores/section-navigation";
import type { NavigationSection } from "@/stores/section-navigation.constants";

/** The page that a section is being opened on. */
let opening: string | undefined;

/** A page is on screen, or the user has chosen where to go. */
export function endOpening(): void {
  opening = undefined;
}

/**
 * The page to open the section on, which may take long or fail while a service is down. It stays remembered unless it
 * turns out to lead back to the section's bare path, as it would do forever. Don't call this for a prefetch.
 */
export function getLastPage(section: NavigationSection, { signal }: Request): string | undefined {
  // The second click of a double click has already replaced this navigation.
  if (signal.aborted) return;
  const { lastPathnameBySection, clearLastPathname } = useSectionNavigationStore.getState();
  const last = lastPathnameBySection[section];
  if (last === undefined || last !== opening) {
    opening = last;
    return last;
  }
  clearLastPathname(section);
  endOpening();
}
