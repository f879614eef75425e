import { useEffect, useLayoutEffect } from "react";
import { useLocation } from "react-router";
import { isInsideTeamSection } from "@/foundation/paths/ai-agent-paths";
import {
  EXTERNAL_ACCOUNT_PARAM,
  ONBOARDING_MODAL_PARAM,
  STORE_ACCOUNT_PARAM,
} from "@/foundation/paths/onboarding-paths";
import { useSectionNavigationStore } from "@/stores/section-navigation";
import { type NavigationSection, SECTION_PATHS } from "@/stores/section-navigation.constants";
import { endOpening } from "./last-page";

/** A section's first page isn't remembered, since its navigation entry leads there anyway. */
function isInside(section: NavigationSection, pathname: string): boolean {
  if (section === "team") return isInsideTeamSection(pathname);
  return pathname.replace(/\/+$/, "").startsWith(`${SECTION_PATHS[section]}/`);
}

/** What these parameters open or report belongs to one visit. */
const ONE_TIME_PARAMS = [ONBOARDING_MODAL_PARAM, STORE_ACCOUNT_PARAM, EXTERNAL_ACCOUNT_PARAM, "error"];

function getLastingSearch(search: string): string {
  const params = new URLSearchParams(search);
  if (!ONE_TIME_PARAMS.some((name) => params.has(name))) return search;
  for (const name of ONE_TIME_PARAMS) params.delete(name);
  return params.size > 0 ? `?${params}` : "";
}

interface TrackOptions {
  includeSearch?: boolean;
  skip?: boolean;
}

/** Remembers the page that is open in the section, so that the section opens there the next time. */
export function useTrackSectionNavigation(
  section: NavigationSection,
  { includeSearch = false, skip = false }: TrackOptions = {},
): void {
  const { pathname, search, hash } = useLocation();
  const setLastPathname = useSectionNavigationStore((state) => state.setLastPathname);

  // Before the effects of the page itself, which may turn out to be unavailable.
  useLayoutEffect(() => {
    endOpening();
    if (skip || !isInside(section, pathname)) return;
    const fragment = section === "team" ? hash : "";
    setLastPathname(section, includeSearch ? pathname + getLastingSearch(search) + fragment : pathname);
  }, [section, includeSearch, skip, pathname, search, hash, setLastPathname]);
}

/** For what is shown in place of a page that is gone or not for this agent: its section then opens elsewhere. */
export function useForgetPage(isUnavailable = true): void {
  const { pathname } = useLocation();
  useEffect(() => {
    if (!isUnavailable) return;
    useSectionNavigationStore.getState().forgetPage(pathname);
    useSectionNavigationStore.setState({ isPageMissing: true });
    return () => useSectionNavigationStore.setState({ isPageMissing: false });
  }, [isUnavailable, pathname]);
}
