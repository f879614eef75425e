import { mapValues } from "es-toolkit";
import { useState } from "react";
import { useLocation, useNavigation } from "react-router";
import { AppPaths } from "@/foundation/paths/location-paths";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import type { InboxSection } from "@/stores/inbox-sections-order";

/** The path prefixes of each section. */
const SECTION_PATHS: Record<InboxSection, string> = {
  chats: AppPaths.chats.chats,
  tickets: "/inbox/tickets",
  "ai-agents": AppPaths.aiAgents.base,
  views: AppPaths.chats.views,
};

const isUnder = (path: string, base: string) => path === base || path.startsWith(`${base}/`);

function getActiveSections(path: string): Record<InboxSection, boolean> {
  const isView = isUnder(path, SECTION_PATHS.views);
  return { ...mapValues(SECTION_PATHS, (base) => isUnder(path, base) && !isView), views: isView };
}

/**
 * The state of the inbox navigation: which sections are expanded, and which contains the current or pending location.
 */
export function useInboxNavigationState() {
  const { pathname } = useLocation();
  const { location: pending } = useNavigation();
  const unfoldState = useInboxNavigationStore((state) => state.sectionsUnfoldState);
  const path = pending?.pathname ?? pathname;
  const sectionsHasActiveChild = getActiveSections(path);

  // A manual toggle overrides the auto-expansion of the active section until the next navigation.
  const [choice, setChoice] = useState<{ pathname: string; states: Partial<Record<InboxSection, boolean>> }>();
  const choices = choice?.pathname === pathname ? choice.states : {};
  const sectionsUnfoldState = mapValues(
    sectionsHasActiveChild,
    (isActive, section) => choices[section] ?? (isActive || unfoldState[section] === true),
  );

  function setUnfolded(section: InboxSection, isUnfolded: boolean): void {
    setChoice({ pathname, states: { ...choices, [section]: isUnfolded } });
    const { sectionsUnfoldState: stored, setSectionsUnfoldState } = useInboxNavigationStore.getState();
    setSectionsUnfoldState({ ...stored, [section]: isUnfolded });
  }

  return {
    sectionsHasActiveChild,
    sectionsUnfoldState,
    isChatsPageActive: (prefix: string) => sectionsHasActiveChild.chats && isUnder(path, prefix),
    handleUnfoldStateToggle: (section: InboxSection) => setUnfolded(section, !sectionsUnfoldState[section]),
    handleUnfoldStateOpen: (section: InboxSection) => setUnfolded(section, true),
  };
}
