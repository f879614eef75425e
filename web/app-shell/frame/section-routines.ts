import type { RouterState } from "react-router";
import { stripBasename } from "@/foundation/links/strip-basename";
import { isTeamSectionPath } from "@/foundation/paths/ai-agent-paths";
import { endOpening } from "@/routing/sections/last-page";
import { useSectionNavigationStore } from "@/stores/section-navigation";
import { type NavigationSection, SECTION_PATHS } from "@/stores/section-navigation.constants";

/** Whether the path lies in the section, by whole segments. Both come without the base of the application. */
export function isActiveSection(pathname: string, path: string): boolean {
  const [base = path] = path.split("?");
  // The bots of the AI agents section have paths of the older team section.
  if (isTeamSectionPath(base)) return isTeamSectionPath(pathname);
  return pathname === base || pathname.startsWith(`${base}/`);
}

/** Whether the section is open or being opened, so that its entry is highlighted on click. */
export const isPendingSection = ({ location, navigation }: RouterState, path: string): boolean =>
  isActiveSection(stripBasename((navigation.location ?? location).pathname), path);

interface SectionTarget {
  to: string;
  /** The section is open already: a click leaves the user where they are. */
  shouldStayOnSubpage: boolean;
}

export function resolveSectionTarget({ location }: Pick<RouterState, "location">, path: string): SectionTarget {
  const pathname = stripBasename(location.pathname);
  const { isPageMissing } = useSectionNavigationStore.getState();
  if (isActiveSection(pathname, path) && !isPageMissing)
    return { to: pathname + location.search, shouldStayOnSubpage: true };
  return { to: path, shouldStayOnSubpage: false };
}

function getSection(path: string): NavigationSection | undefined {
  const names = Object.keys(SECTION_PATHS) as NavigationSection[];
  return names.find((name) => isActiveSection(SECTION_PATHS[name], path));
}

/** Forgets a remembered page that is no longer in the section, which then opens at its first page. */
export function onSectionNavigate(path: string): void {
  endOpening();
  const section = getSection(path);
  const { lastPathnameBySection, clearLastPathname } = useSectionNavigationStore.getState();
  const last = section && lastPathnameBySection[section];
  if (section && last && !isActiveSection(last, path)) clearLastPathname(section);
}
