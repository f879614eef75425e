import { redirect } from "react-router";
import { stripBasename } from "@/foundation/links/strip-basename";
import { useSectionNavigationStore } from "@/stores/section-navigation";
import { type NavigationSection, SECTION_PATHS } from "@/stores/section-navigation.constants";

const toAppPath = (pathname: string) => stripBasename(pathname).replace(/\/+$/, "");

/**
 * Creates the loader of a section's bare path, which leads back to the page last open there. It forgets that page, so
 * it must not run for a prefetch; the section's layout remembers it again.
 */
export function createSectionRedirectLoader(section: Exclude<NavigationSection, "team">) {
  const base = SECTION_PATHS[section];
  const isInside = (path: string) => path.startsWith(`${base}/`);
  return ({ request }: { request: Request }): Response | null => {
    if (toAppPath(new URL(request.url).pathname) !== base) return null;
    // During a navigation the window still shows the page that is being left.
    if (isInside(toAppPath(location.pathname))) return null;
    const { lastPathnameBySection, clearLastPathname } = useSectionNavigationStore.getState();
    const remembered = lastPathnameBySection[section];
    if (!remembered || !isInside(remembered)) return null;
    clearLastPathname(section);
    return redirect(remembered);
  };
}
