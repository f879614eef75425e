import { mapValues } from "es-toolkit";
import { createContext, useContext, useMemo, useState } from "react";
import { useLocation } from "react-router";
import { getChannelPromoPath, getChatPath } from "@/foundation/paths/chat-paths";
import { isAtOrBelow } from "@/foundation/paths/is-at-or-below";
import { AppPaths } from "@/foundation/paths/location-paths";
import { TICKETS_PATH } from "@/foundation/paths/ticket-paths";
import { useLatest } from "@/foundation/react/use-latest";
import { usePendingPathname } from "@/routing/sections/use-pending-pathname";
import { isChannel } from "@/services/agent-chat/chats/chat-channel";
import { useInboxNavigationStore } from "@/stores/inbox-navigation";
import type { InboxSection } from "@/stores/inbox-sections-order";
import { getTicketViewOfPath, isSystemTicketView, isTicketDetailsPath } from "./tickets/ticket-list-path";

const LIST_PATH = new RegExp(`^(?:${AppPaths.chats.chats}|${TICKETS_PATH}(?:/search)?)/[^/]+`);

/** No entry depends on the open chat or ticket, so going from one to the next needn't render the navigation. */
const withoutOpenItem = (path: string): string =>
  isAtOrBelow(path, AppPaths.chats.views) ? path : (LIST_PATH.exec(path)?.[0] ?? path);

function isChannelViewPath(path: string): boolean {
  const name = path.split("/").at(-1);
  return isChannel(name) && (path === getChatPath(name) || path === getChannelPromoPath(name));
}

function getActiveSections(path: string): Record<InboxSection, boolean> {
  const ticketView = getTicketViewOfPath(path);
  const views =
    isAtOrBelow(path, AppPaths.chats.views) ||
    isChannelViewPath(path) ||
    (ticketView !== undefined && !isSystemTicketView(ticketView));
  return {
    chats: !views && isAtOrBelow(path, AppPaths.chats.chats),
    tickets: !views && isAtOrBelow(path, TICKETS_PATH),
    "ai-agents": isAtOrBelow(path, AppPaths.aiAgents.base),
    views,
  };
}

/** Which sections of the inbox navigation are expanded, and which contains the current or pending location. */
export function useInboxNavigationState() {
  const { pathname } = useLocation();
  const path = withoutOpenItem(usePendingPathname());
  const unfoldState = useInboxNavigationStore((state) => state.sectionsUnfoldState);
  // All tabs share the remembered list, so it only counts on a ticket's own page, whose URL names no list.
  const listPath = useInboxNavigationStore((state) => (isTicketDetailsPath(path) && state.lastTicketPathname) || path);

  // A manual toggle overrides the auto-expansion of the active section until the next navigation.
  const [choice, setChoice] = useState<{ pathname: string; states: Partial<Record<InboxSection, boolean>> }>();
  if (choice && choice.pathname !== pathname) setChoice(undefined);
  const latestPathname = useLatest(pathname);

  return useMemo(() => {
    const sectionsHasActiveChild = getActiveSections(listPath);
    const sectionsUnfoldState = mapValues(
      sectionsHasActiveChild,
      (isActive, section) => choice?.states[section] ?? (isActive || unfoldState[section] === true),
    );

    function setUnfolded(section: InboxSection, isUnfolded: boolean): void {
      setChoice({ pathname: latestPathname.current, states: { ...choice?.states, [section]: isUnfolded } });
      const { sectionsUnfoldState: stored, setSectionsUnfoldState } = useInboxNavigationStore.getState();
      setSectionsUnfoldState({ ...stored, [section]: isUnfolded });
    }

    return {
      /** The current or pending path; on a ticket's own page, the list that it was opened from. */
      listPath,
      sectionsHasActiveChild,
      sectionsUnfoldState,
      isChatsPageActive: (prefix: string) => sectionsHasActiveChild.chats && isAtOrBelow(path, prefix),
      isAiAgentPageActive: (prefix: string) => sectionsHasActiveChild["ai-agents"] && isAtOrBelow(path, prefix),
      handleUnfoldStateToggle: (section: InboxSection) => setUnfolded(section, !sectionsUnfoldState[section]),
      handleUnfoldStateOpen: (section: InboxSection) => setUnfolded(section, true),
    };
  }, [path, listPath, choice, unfoldState, latestPathname]);
}

export const InboxNavigationContext = createContext<ReturnType<typeof useInboxNavigationState> | null>(null);

export function useInboxNavigation() {
  const navigation = useContext(InboxNavigationContext);
  if (!navigation) throw new Error("useInboxNavigation must be used within the InboxLayout");
  return navigation;
}
