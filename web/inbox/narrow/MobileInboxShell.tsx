import { type ReactNode, useMemo } from "react";
import { InboxMobileContext } from "./inbox-mobile-context";
import { MobileInboxPanels } from "./MobileInboxPanels";
import { useNarrowLayout } from "./use-narrow-layout";

interface MobileInboxShellProps {
  hasSelection: boolean;
  onBackToList: () => void;
  listNode: ReactNode;
  feedNode: ReactNode;
  detailsNode?: ReactNode;
  /** Shows the conversation panel even without a conversation, for its empty state. */
  forceFeedPanel?: boolean;
  /** Rendered in both the wide and the narrow layout. */
  persistentNode?: ReactNode;
  /** The columns of a wide window. */
  children: ReactNode;
}

/** Turns the columns of the inbox into one panel at a time while the window is narrow. */
export function MobileInboxShell({
  hasSelection,
  onBackToList,
  listNode,
  feedNode,
  detailsNode,
  forceFeedPanel = false,
  persistentNode,
  children,
}: MobileInboxShellProps) {
  const { isMobile, activePanel, goToList, goToDetails, goToFeed } = useNarrowLayout({ hasSelection, onBackToList });
  const state = useMemo(
    () => ({ isMobile, goToList, goToDetails, goToFeed }),
    [isMobile, goToList, goToDetails, goToFeed],
  );
  return (
    <InboxMobileContext value={state}>
      {isMobile ? (
        <MobileInboxPanels
          activePanel={forceFeedPanel ? "feed" : activePanel}
          listNode={listNode}
          feedNode={feedNode}
          detailsNode={detailsNode}
          keepListMounted={forceFeedPanel}
        />
      ) : (
        children
      )}
      {persistentNode}
    </InboxMobileContext>
  );
}
