import { type ReactNode, useCallback, useState } from "react";
import { detailsColumnWidths } from "@/design-system/details-column/details-column-context";
import { useMediaQuery } from "@/foundation/react/use-media-query";
import { DetailsColumnProvider } from "@/routing/details-column/DetailsColumnProvider";
import { useReservedWidth } from "@/routing/details-column/use-persisted-panel-width";
import { type DetailsColumnSection, useInboxNavigationStore } from "@/stores/inbox-navigation";

/** The main navigation and the narrowest usable conversation. */
const CONVERSATION_WIDTH = 460;
const LIST_WIDTH = 280;

/** Whether the window lacks the room for the details column beside the rest of the layout. */
export function useIsDetailsColumnCramped(layoutReservedWidth: number): boolean {
  return useMediaQuery(`(max-width: ${layoutReservedWidth + detailsColumnWidths.min - 1}px)`);
}

interface DetailsPanelNarrowGateProps {
  section: DetailsColumnSection;
  /** One of `detailsPanelIds`. */
  panelId: string;
  /** False on a page that shows a single conversation. */
  hasList?: boolean;
  children: ReactNode;
}

/**
 * Wraps an inbox page that has an `InboxDetailsColumn`. Where the column doesn't fit it starts collapsed, and opening
 * it there leaves the agent's stored choice for wide windows alone.
 */
export function DetailsPanelNarrowGate({ section, panelId, hasList = true, children }: DetailsPanelNarrowGateProps) {
  const layoutReservedWidth = CONVERSATION_WIDTH + (hasList ? LIST_WIDTH : 0);
  const isCramped = useIsDetailsColumnCramped(useReservedWidth(layoutReservedWidth));
  const [selectedTab, setSelectedTab] = useState(panelId);
  const [isOverlayOpen, setIsOverlayOpen] = useState(false);
  if (isOverlayOpen && !isCramped) setIsOverlayOpen(false);
  const isStoredOpen = useInboxNavigationStore((store) => store.detailsPanelExpanded[section] ?? true);
  const setIsStoredOpen = useCallback(
    (isOpen: boolean) => useInboxNavigationStore.getState().setDetailsPanelExpanded(section, isOpen),
    [section],
  );
  return (
    <DetailsColumnProvider
      panelId={panelId}
      isExpanded={isCramped ? isOverlayOpen : isStoredOpen}
      setIsExpanded={isCramped ? setIsOverlayOpen : setIsStoredOpen}
      selectedTab={selectedTab}
      setSelectedTab={setSelectedTab}
      customResizeConfig={{ layoutReservedWidth }}
    >
      {children}
    </DetailsColumnProvider>
  );
}
