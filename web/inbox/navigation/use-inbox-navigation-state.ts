import { mapValues } from "es-toolkit";
import { useState } from "react";
import { useLocation, useNavigation } from "react-router";
import { AppPaths } from "@/foundation/paths/location-paths";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import type { InboxSection } from "@/stores/inbox-sections-order";

/** Where the paths of each group begin. */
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

/** The groups of the inbox navigation: which are open, and which holds the place the agent is at or on the way to. */
export function useInboxNavigationState() {
  const { pathname } = useLocation();
  const { location: pending } = useNavigation();
  const unfoldState = useInboxNavigationStore((state) => state.sectionsUnfoldState);
  const path = pending?.pathname ?? pathname;
  const sectionsHasActiveChild = getActiveSections(path);

  // What the agent does to a group holds until they go elsewhere, also against the rule that shows the active entry.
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
