import { redirect } from "react-router";
import { stripBasename } from "@/foundation/links/strip-basename";
import { type NavigationSection, SECTION_PATHS } from "@/stores/section-navigation.constants";
import { getLastPage } from "./last-page";

const toAppPath = (pathname: string) => stripBasename(pathname).replace(/\/+$/, "");

/** Creates the loader of a section's bare path, which leads back to the page last open there. */
export function createSectionRedirectLoader(section: Exclude<NavigationSection, "team">) {
  const base = SECTION_PATHS[section];
  const isInside = (path: string) => path.startsWith(`${base}/`);
  return ({ request }: { request: Request }): Response | null => {
    if (toAppPath(new URL(request.url).pathname) !== base) return null;
    // During a navigation the window still shows the page that is being left.
    if (isInside(toAppPath(location.pathname))) return null;
    const remembered = getLastPage(section, request);
    return remembered && isInside(remembered) ? redirect(remembered) : null;
  };
}
